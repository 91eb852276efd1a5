import { use } from '#engine';
import { propWindow } from '#src/features/runs/propWindow';
import { UsePropCard } from '#src/features/runs/UsePropCard';

export default propWindow('道具', use(UsePropCard), '免费获取');
