import { use } from '#engine';
import { text } from '#src/ui/kit/basic';
import { blueButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { color, textSize } from '#src/ui/kit/look';
import { ownRankRow, podium, rankRow } from '#src/ui/kit/ranking';
import { popup } from '#src/ui/kit/windows';
import { GageRank } from './GageRank';

const LIST = 226;
/** Where the podium stands, and the x of its steps from there, from the first place to the third. */
const PODIUM = [-322, -238] as const;
const STEPS = [0, -149, 149];

export default popup('猎星排行榜', { size: [1130, 590], panel: use(GageRank) }, [
  podium('_podium', { at: PODIUM }),
  ...STEPS.map((x, i) =>
    text(`_progress${i + 1}`, '', {
      font: textSize.small,
      color: color.softInk,
      at: [PODIUM[0] + x, PODIUM[1] - 24],
      box: [146, 28],
    }),
  ),
  list('_list', { row: rankRow(), size: [626, 400], gap: 6, at: [LIST, 46] }),
  text('_note', '', { font: textSize.big, color: color.faintInk, at: [LIST, 46] }),
  blueButton('_btAgain$', '重新加载', { font: textSize.normal, at: [LIST, 46], active: false }),
  ownRankRow('_own', { at: [LIST, -216] }),
]);
