import { use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { group, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { emptyNote } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { unitSlots } from '../../results/unitSlots';
import { PeakBattleList } from './PeakBattleList';

const SIZE = [830, 104] as const;

const entry = row({ size: SIZE, bare: true }, [
  plate('_place', [boxes.row, boxes.ownRow], { size: SIZE }),
  headIcon('_head', { side: 72, at: [-362, 0] }),
  text('_name', '', { align: 'left', at: [-310, 0], box: [220, 36] }),
  group('units', { at: [172, 0], scale: 0.72 }, unitSlots([0, 0], { hasSchool: true })),
]);

export default popup('参赛名单', { size: [900, 580], panel: use(PeakBattleList) }, [
  list('_list', { row: entry, size: [840, 490], at: [0, -18] }),
  emptyNote('_note', 'sunFlower'),
]);
