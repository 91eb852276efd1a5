import { groupOf } from '#localserver/ladders/groups';
import { peopleOf } from '#localserver/ladders/people';
import type { Rank } from '#src/network/requests/ranks';
import { platform } from '#src/platform/records/current';

const climb = (score: number) =>
  peopleOf(groupOf('cups', score, Date.now()), Date.now())
    .sort((a, b) => b.score - a.score)
    .map((person, ranking) => ({ ...person, ranking, change: ((ranking * 7) % 5) - 2 }));

/** The players on the same part of the trophy road as this score, best first. */
export const climbers = (score: number): Rank[] =>
  climb(score).map(({ avatar, row, ...person }) => ({
    ...person,
    row,
    plant: row[0]!,
    helper: null,
    levelId: 0,
    avatar: `${platform.cdnHeadIconUrl}${avatar}.png`,
  }));

/** The same players in the form of the server's reply. */
export function boardOfCups(score: number) {
  const cupRankInfo = climb(score).map(({ avatar, headBox, name, ranking, change, row, score: cups }) => ({
    avatar,
    headBox,
    name,
    ranking,
    change,
    score: cups,
    plantIds: JSON.stringify(row),
  }));
  return { cupRankInfo, userRankInfo: cupRankInfo[41]! };
}
