import { use } from '#engine';
import { group } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { MeleeWeekGifts } from './MeleeWeekGifts';
import { packRow } from './packRow';
import { askAgain } from './seasonWindow';

export default group('page', { size: [896, 576], extra: [use(MeleeWeekGifts)] }, [
  list('_list', { row: packRow, size: [872, 486], gap: 5, at: [0, -30] }),
  askAgain(),
]);
