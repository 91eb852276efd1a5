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
const WIDTH = 236;
const STEP = 30;
/** Height of the empty list, and what its title adds once somebody is in it. */
const LEAST = 44;
const CAPTION = 26;

const striker = (i: number): NodeSpec =>
  group(`rank${i + 1}`, { at: [0, -LEAST - CAPTION - 10 - i * STEP], active: false }, [
    headIcon('headIcon', { side: 26, at: [-98, 0] }),
    text('playerName', '', { font: 17, align: 'left', color: color.white, box: [118, 24], at: [-78, 0] }),
    text('harm', '', { font: 17, align: 'right', color: 0xffe27a, box: [62, 24], at: [108, 0] }),
  ]);

/** The damage that the player has done to the boss, and the players who have done the most. */
export const strikers: NodeSpec = box(
  'strikers',
  { ...boxes.pill, radius: 18 },
  { size: [WIDTH, LEAST], at: [510, 254], anchor: [0.5, 1], extra: [atEdge({ right: 12, top: 106 })] },
  [
    text('own', '', { font: 17, color: color.cream, align: 'left', box: [166, 24], at: [-106, -LEAST / 2] }),
    symbolButton('_btRank$', 'resComm/textures/symbol/medal1', 'blue', {
      size: [44, 34],
      at: [90, -LEAST / 2],
      active: false,
    }),
    text('title', '伤害排名', { font: 17, color: color.cream, align: 'left', at: [-106, -LEAST - 8], active: false }),
    ...Array.from({ length: SHOWN }, (_, i) => striker(i)),
  ],
);

export function showStrikers(node: Node, { worldBossInfo, worldBossRank }: WorldBossMgr): void {
  const shown = Math.min(SHOWN, worldBossRank.length);
  for (const name of ['title', '_btRank']) node.need(name).active = shown > 0;
  node.height = LEAST + (shown > 0 ? CAPTION + shown * STEP : 0);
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
