import { use, WayOut } from '#engine';
import { richText } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { GameHealthAlerts } from './GameHealthAlerts';

const notice =
  '您的账号已被纳入防沉迷系统，属于<color=#F26F00>未成年人账号</c>。根据国家关于未成年人与网络游戏的规定，仅可在周五、周六、周日和法定节假日的20时至21时向未成年人提供服务，每日60分钟。<color=#F26F00>当前不在可游戏时间</c>，请合理安排作息。';

export default popup('游戏健康提醒', { size: [700, 430], panel: use(GameHealthAlerts), close: false }, [
  richText('notice', notice, { width: 626, at: [0, 54], align: 'left', anchor: [0.5, 0.5] }),
  greenButton('_btQuit$', '退出游戏', { size: [260, 76], at: [0, -134], extra: [use(WayOut)] }),
]);
