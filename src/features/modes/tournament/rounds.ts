/** Titles of the rounds, by `PeakBattleRoundsType`. The first ones name the players who are left after the round. */
export const PeakBattleRoundTitle: readonly string[] = ['64强', '32强', '16强', '8强', '4强', '半决赛', '决赛'];
/** What the winners of a round have reached. */
export const PeakBattleRoundPromoteTitle: readonly string[] = ['64强', '32强', '16强', '8强', '半决赛', '决赛', '决赛'];

const medals = ['', '冠军', '亚军', '季军', '季军'];
const fields = [4, 8, 16, 32, 64];

/** Returns the name of a final rank, which counts from 1; empty beyond the last 64. */
export function getPowerhouseRank(rank: number): string {
  const field = fields.find((size) => rank <= size);
  return medals[rank] || (field ? `${field}强` : '');
}
