import { use } from '#engine';
import { propWindow } from '#src/features/modes/results/propWindow';
import { UseAdCard } from '#src/features/modes/results/UseAdCard';

export default propWindow('免广告卡', use(UseAdCard), '看视频');
