import { mapShopConfig } from '#content/collection/maps';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import type { ScoreBandRow } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { choosePlant } from '../accounts/choosing';
import { grantRewards } from '../accounts/rewards';
import type { Call } from '../requests/Call';
import { impossible, notNow } from '../requests/Refusal';
import { type Divided, type DividedMode, divided } from './modes';
import type { Standing } from './Standing';
import { standingOf } from './Standing';

const isOpen = ({ best, steps }: Standing, { level, levelaward }: ScoreBandRow): boolean =>
  best >= levelaward && steps[level] === undefined;

/** Levels of the steps whose rewards wait. */
export const openSteps = (mode: DividedMode, standing: Standing): number[] => {
  const { steps }: Divided = divided[mode];
  return steps.filter((step) => isOpen(standing, step)).map(({ level }) => level);
};

/** The player's progress on a mode's road of scores, in the form that its page reads. */
export function roadOf(call: Call, mode: DividedMode) {
  const { best, score, steps } = standingOf(call, mode);
  return {
    score,
    maxScore: best,
    getRewards: Object.keys(steps),
    selectCard: steps,
    arenaCoin: call.account.arenaCoin,
  };
}

/** The ground that comes with a step. */
function groundOf({ mapId }: ScoreBandRow): ServerReward[] {
  const ground = mapShopConfig.find(({ goodsId }) => goodsId === mapId)?.mapSkinId;
  return ground ? [{ rewardType: ERewardTypes.mapSkin, detailRewardType: ground, rewardNum: 1 }] : [];
}

/**
 * Rewards that weren't claimed when the season ends. The first step is open to everybody, but a player who has never
 * played hasn't earned it.
 */
export function leftOnRoad({ userMapSkin }: Account, mode: DividedMode, standing: Standing): ServerReward[] {
  if (standing.best === 0 && standing.played === 0) return [];
  const { steps }: Divided = divided[mode];
  const own = userMapSkin.map(Number);
  return steps
    .filter((step) => isOpen(standing, step))
    .flatMap((step) => [
      ...step.rewards,
      ...groundOf(step).filter(({ detailRewardType }) => !own.includes(detailRewardType)),
    ]);
}

/** Takes the rewards of a step, and the ground that comes with it. */
export function claimStep(call: Call, mode: DividedMode, level: number, plant = 0) {
  const { account } = call;
  const { steps }: Divided = divided[mode];
  const step = steps.find((each) => each.level === level) ?? impossible();
  const standing = standingOf(call, mode);
  if (!isOpen(standing, step)) notNow();
  const rewards = step.rewards.map((reward): ServerReward => choosePlant(account, reward, plant));
  const ground = groundOf(step);
  grantRewards(account, [...rewards, ...ground]);
  standing.steps[level] = plant;
  return { rewards, mapId: ground[0]?.detailRewardType };
}
