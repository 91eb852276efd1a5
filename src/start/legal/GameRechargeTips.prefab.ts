import { use, WayOut } from '#engine';
import { text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { GameRechargeTips } from './GameRechargeTips';

export default popup('游戏健康提醒', { size: [620, 340], panel: use(GameRechargeTips), close: false }, [
  text('_hintText', '', { box: [520, 110], at: [0, 40], lineHeight: 38 }),
  greenButton('_btConfirm$', '确 定', { size: [220, 72], at: [0, -100], extra: [use(WayOut)] }),
]);
