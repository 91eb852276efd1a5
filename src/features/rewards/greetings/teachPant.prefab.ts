import { use } from '#engine';
import { group, text } from '#src/ui/kit/basic';
import { yellowButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { teachPant } from './teachPant';

export default popup('精灵教学', { size: [600, 460], panel: use(teachPant) }, [
  group('_spirit', { at: [0, -34], scale: 0.9 }),
  text('question', '对手的阵容很厉害？来看看它的用法吧！', { box: [520, 40], at: [0, -76] }),
  yellowButton('_btVideo$', '观看教学', { size: [240, 72], icon: 'resComm/textures/symbol/video', at: [0, -156] }),
]);
