import { use } from '#engine';
import { box, text } from '#src/ui/kit/basic';
import { list } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { ownRankRow, rankRow } from '#src/ui/kit/ranking';
import { dusk, garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { WorldBossRank } from './WorldBossRank';

export default page('伤害排名', { panel: use(WorldBossRank), ground: garden({ light: dusk }) }, [
  box('window', boxes.window, { size: [800, 590], at: [0, -40] }),
  list('_list', { row: rankRow({ plants: true }), size: [752, 456], gap: 6, at: [0, 12] }),
  text('_note', '', { font: textSize.big, color: color.faintInk, at: [0, 20] }),
  ownRankRow('_own', { plants: true, wider: 30, at: [0, -278] }),
]);
