import { use } from '#engine';
import { popup } from '#src/ui/kit/windows';
import { gameGroupWindow } from './gameGroupWindow';
import { groupCodes } from './groups';

export default popup('玩家群', { size: [700, 480], panel: use(gameGroupWindow) }, groupCodes(40));
