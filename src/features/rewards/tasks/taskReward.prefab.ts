import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { popup } from '#src/ui/kit/windows';
import { TaskReward } from './TaskReward';

export default popup('领 取 奖 励', { size: [560, 360], panel: use(TaskReward) }, [
  icon('_icon', '', { size: [110, 110], at: [0, 50] }),
  text('_num', '', { font: 34, outlined: true, at: [44, 4] }),
  calling(greenButton('btnTake$', '领取', { at: [-130, -112] }), TaskReward, 'onClickReward'),
  calling(
    yellowButton('btnDouble$', '双倍领取', { at: [130, -112], size: [220, 66], icon: 'resComm/textures/symbol/video' }),
    TaskReward,
    'onClickDoubleReward',
  ),
]);
