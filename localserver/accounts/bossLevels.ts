import { bossLevelSheet } from '#content/battle/bosses/index';
import { bossBook } from '#content/shop/bossBook';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { formartReward, type ServerReward } from '#src/framework/data/rewards';
import { isMainLevel } from '#src/tables/rows/bosses';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { booked } from '../activities/index';
import { report } from '../ladders/index';
import type { LadderName } from '../ladders/table';
import type { Call } from '../requests/Call';
import { impossible, notNow } from '../requests/Refusal';
import { passOf } from '../standings/passes';
import type { Account } from './Account';
import { enter } from './entries';
import { grantRewards } from './rewards';

/** The ladder for each difficulty of the boss challenge. */
export const ladders: Readonly<Record<number, LadderName>> = { 1: 'easyBosses', 2: 'normalBosses', 3: 'hardBosses' };

const isPassed = ({ bossChallengeLevelRecordMap }: Account, { ID }: LevelRobotRow): boolean =>
  Number(bossChallengeLevelRecordMap[ID] ?? 0) > 0;

const road = bossLevelSheet.toSorted((a, b) => a.challenge - b.challenge || a.belong - b.belong);
/** Returns the id of the level that a player with this many stars has reached, if they skipped none. */
export const levelAt = (stars: number): number | undefined => road[Math.min(stars, road.length) - 1]?.ID;

/** The player's stars in the boss challenge: one for each level passed. */
export const starsOf = (account: Account): number => bossLevelSheet.filter((level) => isPassed(account, level)).length;

const levelOf = (id: number): LevelRobotRow => bossLevelSheet.find(({ ID }) => ID === id) ?? impossible();

/** Main levels open one after the other, a side level once the main level that it belongs to is passed. */
function isOpen(account: Account, level: LevelRobotRow): boolean {
  const passed = bossLevelSheet
    .filter((other) => isMainLevel(other) && other.challenge === level.challenge && isPassed(account, other))
    .map(({ belong }) => belong);
  return Math.max(0, ...passed) >= (isMainLevel(level) ? level.belong - 1 : level.belong);
}

/** Books a victory over a level's boss. Only the first one counts. */
export function passLevel(call: Call, id: number): void {
  const { account } = call;
  const level = levelOf(id);
  if (!isOpen(account, level)) impossible();
  if (isPassed(account, level)) return;
  enter(call, GlobalSetting.bossChallenge);
  account.bossChallengeLevelRecordMap = { ...account.bossChallengeLevelRecordMap, [id]: 1 };
  booked(account, 'bossBeaten');
  const stars = starsOf(account);
  passOf(account, 'bosses').level = bossBook.findLast(({ energy }) => energy <= stars)?.level ?? 0;
  const furthest = road.findLast((one) => isMainLevel(one) && isPassed(account, one));
  report(call, 'bossStars', stars, undefined, { level: furthest?.ID });
  if (isMainLevel(level)) report(call, ladders[level.challenge]!, level.belong);
}

export function claimLevel({ account }: Call, id: number): ServerReward[] {
  const level = levelOf(id);
  if (!isPassed(account, level) || account.bossChallengeRewardRecordMap[id]) notNow();
  const rewards = formartReward(level.reward);
  account.bossChallengeRewardRecordMap = { ...account.bossChallengeRewardRecordMap, [id]: 1 };
  grantRewards(account, rewards);
  return rewards;
}
