import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { ScoreBandRow } from '#src/tables/server/index';
import { choosePlant } from '../accounts/choosing';
import { grantRewards } from '../accounts/rewards';
import type { Call } from '../requests/Call';
import { notNow, Refusal } from '../requests/Refusal';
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

/** As its page tells it. */
export function roadOf(call: Call, mode: DividedMode) {
  const { best, score, steps } = standingOf(call, mode);
  return {
    ...{ score, maxScore: best, getRewards: Object.keys(steps), selectCard: steps },
    arenaCoin: call.account.arenaCoin,
  };
}

/** A step's rewards, with its ground. */
export function claimStep(call: Call, mode: DividedMode, level: number, plant = 0) {
  const { account, tables } = call;
  const { steps }: Divided = divided[mode];
  const step = steps.find((each) => each.level === level);
  if (!step) throw new Refusal(ResCode.PARAM_ERROR);
  const standing = standingOf(call, mode);
  if (!isOpen(standing, step)) notNow();
  const rewards = step.rewards.map((reward): ServerReward => choosePlant(call, reward, plant));
  grantRewards(account, rewards);
  const ground = tables.mapShopConfig.find(({ goodsId }) => goodsId === step.mapId)?.mapSkinId;
  if (ground) grantRewards(account, [{ rewardType: ERewardTypes.mapSkin, detailRewardType: ground, rewardNum: 1 }]);
  standing.steps[level] = plant;
  return { rewards, mapId: ground };
}
