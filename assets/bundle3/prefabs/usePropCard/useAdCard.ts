import { use } from '#engine';
import { propWindow } from '#src/features/runs/propWindow';
import { UseAdCard } from '#src/features/runs/UseAdCard';

export default propWindow('免广告卡', use(UseAdCard), '看视频');
