import type { Node, NodeSpec } from '#engine';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { nameOf } from '#src/ui/cells/LeaderboardItem';
import { headIcon } from '#src/ui/kit/badges';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { setText } from '#src/ui/kit/fill';
import { boxes, color } from '#src/ui/kit/look';
import type { WorldBossMgr } from '../WorldBossMgr';

const SHOWN = 3;
const WIDTH = 208;
const STEP = 34;

const striker = (i: number): NodeSpec =>
  group(`rank${i + 1}`, { at: [0, 22 - i * STEP], active: false }, [
    headIcon('headIcon', { side: 28, at: [-84, 0] }),
    text('playerName', '', { font: 16, align: 'left', color: color.white, box: [92, 24], at: [-64, 0] }),
    text('harm', '', { font: 17, align: 'right', color: 0xffe27a, box: [62, 24], at: [94, 0] }),
  ]);

/** Who has struck the boss hardest, and what the player has done. */
export const strikers: NodeSpec = box(
  'strikers',
  { ...boxes.pill, radius: 18 },
  { size: [WIDTH, 174], at: [524, 190], extra: [atEdge({ right: 12, top: 76 })] },
  [
    text('title', '伤害排名', { font: 18, color: color.cream, align: 'left', at: [-92, 66] }),
    symbolButton('_btRank$', 'resComm/textures/symbol/medal1', 'blue', { size: [44, 34], at: [76, 66] }),
    ...Array.from({ length: SHOWN }, (_, i) => striker(i)),
    text('own', '', { font: 17, color: color.cream, box: [WIDTH - 20, 24], at: [0, -72] }),
  ],
);

export function showStrikers(node: Node, { worldBossInfo, worldBossRank }: WorldBossMgr): void {
  for (let i = 0; i < SHOWN; i++) {
    const rank = worldBossRank[i];
    const row = node.need(`rank${i + 1}`);
    row.active = !!rank;
    if (!rank) continue;
    setText(row.need('playerName'), nameOf(rank, {}));
    setText(row.need('harm'), rank.score);
    void row.need('headIcon').needComponent(HeadIcon).setData(rank.avatar, rank.headBox);
  }
  setText(node.need('own'), `当前伤害: ${worldBossInfo.myHarm}`);
}
