import type { ServerReward } from '#src/framework/data/rewards';
import type { Exchange, TextById } from './Exchange';

/** True where something waits for the player. */
export interface RedPointData {
  cupFreeRewardsNotReceived?: boolean;
  fiveDayContinuousRechargeRedPointState?: boolean;
  flRaffleTicketActivityRedPointState?: boolean;
  growthRoadRewardsNotReceived?: boolean;
  levelPackageRewardsNotReceived?: boolean;
  randomShopFreeGoodsState?: boolean;
  sevenDayActivityRedPointState?: boolean;
  signInRedPointState?: boolean;
  soloGamePassRewardsNotReceived?: boolean;
  towerDayFreeNotReceived?: boolean;
  towerPassRewardsNotReceived?: boolean;
  towerPassTaskRewardsNotReceived?: boolean;
  userHaveRemainingDrawNum?: boolean;
  xsHeroesRoadRedPointState?: boolean;
}

export interface LevelPackageHome {
  userlevel: number;
  /** 1 once bought. */
  payState: number;
  /** "1" by level. */
  receivedFreeLevelMap?: TextById;
  receivedPayLevelMap?: TextById;
}

export interface TrophyRoadClaim {
  pveScoreRewardStateMap: Readonly<Record<string, unknown>>;
  cupFreeRewardsNotReceived: boolean;
  rewards: readonly ServerReward[];
  runeList?: readonly unknown[];
}

export interface LobbyRequests {
  'userInfo/getRedPointDataV1': Exchange<object, { data: RedPointData }>;
  'levelPackage/homepageV1': Exchange<object, LevelPackageHome>;
  /** Amounts by item id. */
  'levelPackage/getRewardsV1': Exchange<object, { rewards: Readonly<Record<string, number>> }>;
  /** The trophy road keeps the reply whole. */
  'cup/homePageV1': Exchange<object, Readonly<Record<string, unknown>>>;
  'cup/getCupFreeRewardV2': Exchange<{ id: number; rewardId: number; plantId?: number }, TrophyRoadClaim>;
  'cup/cupRewardHomPageV1': Exchange;
  'cup/getCupFreeRewardV1': Exchange<{ rewardId: number }>;
}
