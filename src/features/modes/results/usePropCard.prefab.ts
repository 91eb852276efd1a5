import { use } from '#engine';
import { propWindow } from './propWindow';
import { UsePropCard } from './UsePropCard';

export default propWindow('道具', use(UsePropCard), '免费获取');
