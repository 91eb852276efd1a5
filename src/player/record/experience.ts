import type { ExpRow } from '#src/tables/server/index';
import type { UserExpInfo } from './ServerRecord';

/** Raises the level as far as the experience goes. */
export function raised(info: UserExpInfo, table: readonly ExpRow[] = []): UserExpInfo {
  // 0 past the last level
  const neededAt = (level: number): number => table.find(({ id }) => id === level)?.needExp ?? 0;
  let { needExp, userExp, userRating } = info;
  // A new player's record has no `needExp` yet and rises at once. Any other without one has reached the last level,
  // unless the table has grown.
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
