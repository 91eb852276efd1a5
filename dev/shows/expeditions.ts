import { missionLayers } from '#content/modes/missions';
import { pageOf } from '#localserver/market/pages';
import { toRent, toReserve } from '#localserver/market/people';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { HOUR } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

const now = Date.now();
const gold = [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.GOLD, rewardNum: 240 }];

/** Five missions: at work, full, not begun yet, and closed. */
export const missions = opened(PanelConfigs.dispatch, undefined, {
  'dispatchNew/getConfigV1': { dispatchNewConfig: missionLayers },
  'dispatchNew/homePageV1': {
    hangUpStartTimeMap: { 1: now - 3 * HOUR, 2: now - 13 * HOUR, 3: now - 5 * HOUR },
    layersMap: { 1: 1, 2: 6, 3: 4 },
    rewardMap: { 1: gold, 2: gold, 3: gold },
    dispatchPlantIdMap: { 1: [2, 7, 11, 13, 34], 2: [9], 3: [12, 14, 33] },
    unlockNum: 4,
    maxHangUpHour: 12,
    fastCount: 0,
    maxFastCount: 3,
  },
});

export const missionPlants = opened(PanelConfigs.dispatchSelectPlant, { type: 1 });

const query = { pageNum: 1, sortType: 4 };
const page = (offers: ReturnType<typeof toRent>) => ({ data: pageOf(offers, query) });

export const market = opened(PanelConfigs.GageMarket, undefined, {
  'bossChallengeLease/homePageV1': {
    data: {
      dailyLeaseCount: 0,
      canLeaseTime: 0,
      userBookedCards: [],
      dailyCanLeaseBook: true,
      rentalCardInfo: null,
      lastIncome: 0,
      nextUpdateBookTime: now + 2 * HOUR,
      refunded: 0,
    },
  },
  'bossChallengeLease/getRentalStoreInfoPage': page(toRent(now)),
  'bossChallengeLease/getBookStoreInfoPage': page(toReserve(now)),
});
