import type { ServerReward } from '#src/framework/data/rewards';
import type { CountById, Exchange, TextById } from './Exchange';
import type { PassClaim } from './passBook';

export interface RankedPassHome {
  pvpGamePassLevel: number;
  /** 0 none, 1 gold, 2 luxury. */
  pvpGamePassPayState: number;
  /** "1" by reward. */
  pvpGamePassFreeLevelMap: TextById;
  pvpGamePassPayLevelMap: TextById;
  /** The chosen plant by reward; "0" holds that of the gold pass itself. */
  pvpGamePassFreeChooseMap: TextById;
  pvpGamePassPayChooseMap: TextById;
  /** Points earned today. */
  pvpGamePassLevelDailyReward?: number;
  levelDailyBuyNumMap?: TextById;
}

type Maps<K extends keyof RankedPassHome> = Pick<RankedPassHome, K>;

export interface RankedShopHome {
  /** How often each row was exchanged. */
  exchangeDailyNumMap: CountById;
  exchangeSeasonNumMap: CountById;
  arenaCoin: number;
}

export interface RankedShopExchange {
  exchangeDailyNumMap: CountById;
  exchangeSeasonNumMap: CountById;
  /** Arena coins left. */
  itemNum: number;
  rewards: readonly ServerReward[];
}

export interface PvpRequests {
  'pvpGamePass/homepageV1': Exchange<object, RankedPassHome>;
  /** Type 2 with reward 0 chooses the plant of the pass itself. */
  'pvpGamePass/chooseCardV1': Exchange<
    { type: number; rewardId: number; cardId: number },
    Maps<'pvpGamePassFreeChooseMap' | 'pvpGamePassPayChooseMap'>
  >;
  'pvpGamePass/getRewardsV1': Exchange<
    PassClaim,
    Maps<'pvpGamePassFreeLevelMap' | 'pvpGamePassPayLevelMap'> & { rewards: readonly ServerReward[] }
  >;
  'pvpScore/homepageV1': Exchange<object, { arenaCoin: number }>;
  'pvpScore/getRewardV1': Exchange<
    { id: number; cardId?: number },
    { pvpScoreGetList: readonly unknown[]; arenaCoin: number; rewards: readonly ServerReward[]; mapId?: number }
  >;
  'pvp/pvpShopHomePageV1': Exchange<object, RankedShopHome>;
  'pvp/exchangeShopV1': Exchange<{ id: number; cardId?: number }, RankedShopExchange>;
  'pvp/getPvpChooseGiftRewardV1': Exchange<{ id: number }, Readonly<Record<string, unknown>>>;
}
