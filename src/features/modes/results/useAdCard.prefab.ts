import { use } from '#engine';
import { propWindow } from './propWindow';
import { UseAdCard } from './UseAdCard';

export default propWindow('免广告卡', use(UseAdCard), '看视频');
