import { randomNum } from '#src/framework/data/random';
import { gg } from '#src/framework/gg';
import type { Rank } from '#src/network/requests/ranks';

/** A place on the trophy leaderboard, as stored for the next result page. */
export interface CupPlace {
  score: number;
  /** From 0. */
  ranking: number;
  avatar: string;
  headBox: number;
}

/** From this place on nobody is counted. */
export const UNCOUNTED = 1000;
const NEIGHBOURS = 2;

/** The leaderboard: the player's own place, and the listed ones. */
export interface Listed {
  own: Rank;
  rows: readonly Rank[];
}

export interface CupMove {
  /** 1 when the player has climbed, -1 after a fall. */
  way: 1 | 0 | -1;
  before: CupPlace;
  after: CupPlace;
}

const segmentOf = ({ score }: CupPlace): number => gg.gameMgr.getPveRankSegment(score);

const placeOf = ({ avatar, headBox, ranking, score }: Rank): CupPlace => ({
  score,
  avatar,
  headBox,
  ranking: ranking ?? UNCOUNTED,
});

/** How a run has moved the player; without an earlier place, the climb starts a little below the new one. */
export function moveOf({ own, rows }: Listed, last: CupPlace | null, isWon: boolean, isContest = false): CupMove {
  const after = placeOf(own);
  if (!last) {
    const ranking = after.ranking + randomNum(2, 21);
    const score = rows[ranking]?.score ?? Math.max(0, after.score - randomNum(10, 29));
    return { way: 1, before: { ...after, ranking, score }, after };
  }
  // Each part of the trophy road ranks its own players: one who climbs into a part had no place there before, one who
  // falls loses the old place. In the newcomers' contest, all parts share one board.
  const climbed = isContest ? 0 : segmentOf(after) - segmentOf(last);
  if (climbed > 0) return { way: 1, before: { ...last, ranking: UNCOUNTED }, after };
  if (climbed < 0) return { way: -1, before: last, after: { ...after, ranking: UNCOUNTED } };
  if (after.ranking >= UNCOUNTED) return { way: isWon ? 1 : -1, before: last, after };
  return { way: Math.sign(last.ranking - after.ranking) as CupMove['way'], before: last, after };
}

/** The neighbours of a place: the two above it, or the two below, the best first. */
export function neighboursOf(place: CupPlace, { own, rows }: Listed, above: boolean): CupPlace[] {
  const rivals = rows.filter(({ ranking }) => ranking !== own.ranking);
  const step = above ? -1 : 1;
  const found: CupPlace[] = [];
  let { score } = place;
  for (let i = 1; i <= NEIGHBOURS; i++) {
    const ranking = place.ranking + i * step;
    if (ranking < 0) break;
    // `rivals` doesn't include the player, so everybody below comes one place earlier in it.
    const rival = rivals[above ? ranking : ranking - 1];
    score = rival?.score ?? Math.max(0, score - step * randomNum(1, 5));
    found.push({ score, ranking, avatar: rival?.avatar ?? '', headBox: rival?.headBox ?? 0 });
  }
  return above ? found.reverse() : found;
}
