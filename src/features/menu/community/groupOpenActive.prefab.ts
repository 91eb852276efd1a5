import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { groupOpenActive } from './groupOpenActive';

export default popup('游戏圈活动', { size: [560, 380], panel: use(groupOpenActive) }, [
  icon('club', 'resMainUI/textures/button/gameGroup', { size: [120, 120], at: [0, 60] }),
  text('words', '游戏圈里正有活动，快去看看吧！', { at: [0, -34] }),
  blueButton('_btNo$', '再想想', { size: [190, 64], at: [-115, -116] }),
  greenButton('_btGo$', '前往', { size: [190, 64], at: [115, -116] }),
]);
