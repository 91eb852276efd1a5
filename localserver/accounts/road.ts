import { randomInt } from 'node:crypto';
import { mapShopConfig } from '#content/collection/maps';
import { pveScoreConfig } from '#content/rewards/trophies';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes, RoadWay } from '#src/enums/rewards';
import { freeRewards, guideRewards } from '#src/features/rewards/trophies/steps';
import type { ServerReward } from '#src/framework/data/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { PveScoreRow } from '#src/tables/server/index';
import { impossible, REFUSED, Refusal } from '../requests/Refusal';
import type { Account } from './Account';
import { choosePlant } from './choosing';
import { withoutDoubles } from './doubles';
import { drawPlant } from './draws';
import { copies, grantRewards } from './rewards';

export const hasGuide = ({ secrets }: Account): boolean => !!secrets.bought[GoodsId.trophyGuide];

const rewardsOf = (step: PveScoreRow, wanted: RoadWay): ServerReward[] =>
  [...freeRewards(step), ...guideRewards(step)]
    .filter(({ way }) => way === wanted)
    .map(({ way: _, ...reward }) => reward);

const rarities: Partial<Record<ERewardTypes, PlantRareType>> = {
  [ERewardTypes.randomCardNumOrdinary]: PlantRareType.ordinary,
  [ERewardTypes.randomCardNumRare]: PlantRareType.rare,
  [ERewardTypes.randomCardNumSuperRare]: PlantRareType.superRare,
};

/** Draws random plants, and puts the chosen plant in place of a reward that leaves the choice to the player. */
function resolve(reward: ServerReward, account: Account, plantId: number): ServerReward {
  const { detailRewardType: detail, rewardNum, rewardType } = reward;
  const rarity = rarities[rewardType as ERewardTypes];
  if (!rarity) return choosePlant(account, reward, plantId);
  return copies(drawPlant(account, { rarity }), randomInt(detail, rewardNum + 1));
}

const isReached = ({ userCupNum, userMaxCupNum }: Account, { levelAward }: PveScoreRow): boolean =>
  Math.max(userCupNum, userMaxCupNum) >= levelAward;

/** The ways in which a step's rewards were taken. */
const takenWays = ({ secrets }: Account, { buyShopId, level }: PveScoreRow): RoadWay[] => [
  ...(secrets.road[level] ?? []),
  ...(buyShopId && secrets.bought[buyShopId] ? [RoadWay.shop] : []),
];

const isOpen = (account: Account, step: PveScoreRow, way: RoadWay): boolean =>
  isReached(account, step) &&
  rewardsOf(step, way).length > 0 &&
  !takenWays(account, step).includes(way) &&
  (way !== RoadWay.guide || hasGuide(account));

/** Takes all rewards that a step gives in one way; `plantId` is the player's choice. */
export function takeStep(account: Account, level: number, way: RoadWay, plantId = 0): readonly ServerReward[] {
  const step = pveScoreConfig.find((row) => row.level === level);
  if (!step || way === RoadWay.shop) impossible();
  if (!isOpen(account, step, way)) throw new Refusal(REFUSED, '暂时不能领取');
  const rewards = withoutDoubles(
    account,
    rewardsOf(step, way).map((reward) => resolve(reward, account, plantId)),
  );
  grantRewards(account, rewards);
  const map = mapShopConfig.find(({ goodsId }) => goodsId === step.mapId);
  if (map) grantRewards(account, [{ rewardType: ERewardTypes.mapSkin, detailRewardType: map.mapSkinId, rewardNum: 1 }]);
  account.secrets.road[level] = [...(account.secrets.road[level] ?? []), way];
  return rewards;
}

/** For each step, the ways in which its rewards were taken, as JSON text: the road's panel reads them so. */
export function roadStates(account: Account): Record<string, string> {
  const taken = pveScoreConfig.map((step) => [step.level, takenWays(account, step)] as const);
  return Object.fromEntries(
    taken.filter(([, ways]) => ways.length > 0).map(([level, ways]) => [level, JSON.stringify(ways)]),
  );
}

/** Is there something to take, without a payment? */
export const hasRoadReward = (account: Account): boolean =>
  pveScoreConfig.some((step) => [RoadWay.free, RoadWay.video, RoadWay.guide].some((way) => isOpen(account, step, way)));

/** A step's goods are sold once the step is reached; other goods have nothing to do with the road. */
export function mayBuyOnRoad(account: Account, goodsId: number): boolean {
  const step = pveScoreConfig.find(({ buyShopId }) => buyShopId === goodsId);
  return !step || isOpen(account, step, RoadWay.shop);
}
