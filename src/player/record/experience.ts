import type { ExpRow } from '#src/tables/server/index';
import type { UserExpInfo } from './ServerRecord';

/** The level that the experience reaches. */
export function raised(info: UserExpInfo, table: readonly ExpRow[] = []): UserExpInfo {
  // 0 past the last level
  const neededAt = (level: number): number => table.find(({ id }) => id === level)?.needExp ?? 0;
  let { needExp, userExp, userRating } = info;
  // A new player's record needs nothing yet and rises at once; any other without a need has reached the last level.
  if (needExp <= 0 && userRating > 1) needExp = neededAt(userRating);
  let canRise = needExp > 0 || userRating <= 1;
  while (canRise && userExp >= needExp) {
    userRating++;
    userExp -= needExp;
    needExp = neededAt(userRating);
    canRise = needExp > 0;
  }
  return { userRating, userExp, needExp };
}
