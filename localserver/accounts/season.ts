import { rewardOfPlace, weekMail, weekRewards } from '#content/rewards/ranks';
import { pveScoreConfig } from '#content/rewards/trophies';
import { seasonAt, weekAt } from '../calendar';
import { type Result, settle, type Visitor } from '../ladders/index';
import type { LadderName } from '../ladders/table';
import { rewardSeason } from '../standings/seasonRewards';
import { catchUpContest, wasContestOver } from './contest';
import { sendLetter } from './mailbox';
import { catchUpTower, rewardTower } from './tower';

/** The part of the trophy road that a player with so many trophies has reached, from 1. */
export const partOf = (trophies: number): number =>
  pveScoreConfig.filter(({ levelAward, whether }) => whether === 1 && levelAward <= trophies).length;

/** Gives the reward for the player's final place on a ladder. */
const rewards: Partial<Record<LadderName, (visitor: Visitor, result: Result) => void>> = {
  cups: (visitor, { end, ranking, score }) => {
    // Until the newcomers' contest is over, the player competes there instead.
    if (!wasContestOver(visitor.account.secrets.contest, end)) return;
    const reward = rewardOfPlace(weekRewards(partOf(score)), ranking + 1);
    sendLetter(visitor, weekMail(end, ranking + 1, reward));
  },
  rooms: (visitor, result) => rewardSeason('rooms', visitor, result),
  arena: (visitor, result) => rewardSeason('arena', visitor, result),
  tower: rewardTower,
};

/** Ends weeks, seasons and phases of the contest that have run out, with their rewards. */
export function catchUpSeason(visitor: Visitor): void {
  const { account, now } = visitor;
  const { secrets } = account;
  for (const result of settle(visitor)) rewards[result.name]?.(visitor, result);
  catchUpContest(visitor);
  catchUpTower(visitor);
  if (now >= secrets.weekEnd) {
    secrets.weekEnd = weekAt(now).end;
    secrets.boughtThisWeek = {};
  }
  if (now < secrets.seasonEnd) return;
  secrets.seasonEnd = seasonAt(now).end;
  const start = pveScoreConfig.findLast(({ isReset, levelAward }) => isReset && levelAward <= account.userCupNum);
  account.userCupNum = start?.levelAward ?? account.userCupNum;
}
