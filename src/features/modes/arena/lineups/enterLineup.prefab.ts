import { type BoxStyle, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { text } from '#src/ui/kit/basic';
import { greenButton, yellowButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { list } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { popup } from '#src/ui/kit/windows';
import { EnterLineup } from './EnterLineup';
import { lineupRow } from './lineupCells';

const grounds: readonly BoxStyle[] = [
  boxes.row,
  { ...boxes.row, fill: [0xfff3b8, 0xffdc7a], edge: { color: color.gold, width: 5 } },
];

const lineup = plate('row', grounds, { size: [880, 140], extra: [use(BaseClass)] }, [
  text('_name', '', { font: 28, at: [-368, 0] }),
  lineupRow('_row', { at: [-44, 0] }),
  greenButton('_btChoose$', '选择', { size: [142, 54], font: 24, at: [344, 31] }),
  yellowButton('_btChallenge$', '挑战', { size: [142, 54], font: 24, at: [344, -31] }),
]);

export default popup('参赛阵容', { size: [950, 540], panel: use(EnterLineup) }, [
  list('_list', { row: lineup, size: [890, 456], gap: 14, at: [0, -14] }),
]);
