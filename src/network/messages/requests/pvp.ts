import type { ServerReward } from '#src/framework/data/rewards';
import { list, map, number, object, optional } from '../fields';
import type { DivisionBand, RankRecord } from '../ranks';
import type { Area } from './Area';

/** How often each row of the ranked shop was exchanged. */
const exchanges = { exchangeDailyNumMap: map<number>(), exchangeSeasonNumMap: map<number>() };

export const pvp = {
  'pvp/pvpShopHomePageV1': { reply: { ...exchanges, arenaCoin: number } },
  'pvp/exchangeShopV1': {
    once: true,
    body: { id: number, cardId: optional(number) },
    reply: {
      ...exchanges,
      /** Arena coins left. */
      itemNum: number,
      rewards: list<ServerReward>(),
    },
  },
  'pvp/getPvpChooseGiftRewardV1': { once: true, body: { id: number } },
  'pvp/getPvpRankV1': {
    reply: {
      seasonData: optional(object<{ pvpSeasonRank?: readonly RankRecord[]; userRankInfo?: RankRecord }>()),
      segmentData: optional(list<DivisionBand>()),
    },
  },
} satisfies Area<'pvp'>;
