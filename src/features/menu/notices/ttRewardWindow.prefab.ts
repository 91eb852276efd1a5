import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { ttRewardWindow } from './ttRewardWindow';

const place = { size: [240, 72], at: [0, -140] } as const;

export default popup('侧边栏奖励', { size: [620, 440], panel: use(ttRewardWindow) }, [
  icon('present', 'resComm/textures/scene/present', { size: [150, 150], at: [0, 76] }),
  text('how', '从侧边栏进入游戏，即可领取奖励！', { box: [540, 40], at: [0, -46] }),
  yellowButton('_btJump$', '进入侧边栏', place),
  greenButton('_btGet$', '领取奖励', { ...place, active: false }),
]);
