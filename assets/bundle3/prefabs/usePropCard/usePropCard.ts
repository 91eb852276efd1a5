import { use } from '#engine';
import { propWindow } from '#src/features/modes/results/propWindow';
import { UsePropCard } from '#src/features/modes/results/UsePropCard';

export default propWindow('道具', use(UsePropCard), '免费获取');
