import { heroPlants, heroWords } from '#content/rewards/activities/heroes';
import { slotsRows } from '#content/rewards/activities/slots';
import { treasurePlants } from '#content/rewards/activities/treasure';
import { serverTables } from '#content/serverTables';
import { EAwardType } from '#src/enums/EAwardType';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { spend } from '../accounts/holdings';
import { owns } from '../accounts/plants';
import { isRafflePaid, raffleState, takeRaffleReward } from '../accounts/raffle';
import { grantRewards, item } from '../accounts/rewards';
import { isBoughtToday, rowOf, TIERS } from '../activities/fiveDays';
import { type ActivityName, endOf, recordOf } from '../activities/index';
import { winOf } from '../activities/slots';
import { impossible, notNow } from './Refusal';
import { type Requests, reads } from './Requests';

const { RoadGrowth, ContinuousRecharge, ShipmasterTreasure, TigerSlots } = ActivityLimitId;

/** Which activity each page shows. The ids keep the order of the hub's tabs. */
const hub: Readonly<Record<ActivityLimitId, ActivityName>> = {
  [ContinuousRecharge]: 'fiveDays',
  [TigerSlots]: 'slots',
  [RoadGrowth]: 'heroes',
  [ShipmasterTreasure]: 'treasure',
};
const pages = Object.entries(hub).map(([id, name]) => ({ id: Number(id) as ActivityLimitId, name }));

export const commercialActivity: Requests = {
  'commercialActivity/getConfigV1': reads(() => ({
    activityTimeConfig: pages.map(({ id }) => ({
      id,
      ...(id === RoadGrowth && { cardIdArray: heroPlants, message: heroWords }),
      ...(id === ShipmasterTreasure && { cardIdArray: treasurePlants }),
    })),
    xsDiamondConfig: slotsRows,
  })),

  'commercialActivity/xsActivityHomePageV1': reads((call) => {
    const ends = pages.map(({ id, name }) => [id, endOf(call, name)] as const);
    return {
      activityCloseTime: Object.fromEntries(ends),
      userActivityOpenStateMap: Object.fromEntries(ends.map(([id, end]) => [id, end > 0 ? 1 : 0])),
    };
  }),

  'commercialActivity/flRaffleTicketHomePageV1': reads(({ account }) => ({
    ...raffleState(account),
    flRaffleTicketActivityPayState: isRafflePaid(account) ? 1 : 0,
  })),

  'commercialActivity/getFlRaffleTicketRewardV1': ({ account }, { id }) => {
    const reward = takeRaffleReward(account, id) ?? notNow();
    grantRewards(account, [reward]);
    return { reward, ...raffleState(account) };
  },

  'commercialActivity/xsFiveDayActivityHomePageV1': reads(({ account }) => {
    const record = recordOf(account, 'fiveDays');
    const today = TIERS.map((tier) => [tier, isBoughtToday(account, record, tier) ? 1 : 0]);
    return {
      fiveDayDailyPurchasedStateMap: Object.fromEntries(today),
      fiveDayActivityDayPurchasedMap: record.days,
      fiveDayActivityPlayerState: record.isVeteran,
      fiveDayActivitySelfCardMap: record.chosen,
    };
  }),

  'commercialActivity/xsActivitySyncSelfCardIdV1': ({ account }, { giftPackId, cardId }) => {
    const record = recordOf(account, 'fiveDays');
    const isThere = TIERS.some((tier) => rowOf(record, tier).some(({ id }) => id === giftPackId));
    const goods = isThere ? findGoods(serverTables, giftPackId) : undefined;
    const option = goods?.options.find(({ configId }) => configId === cardId) ?? impossible();
    if (option.isOwnOnly && !owns(account, cardId)) notNow();
    record.chosen[giftPackId] = cardId;
    return {};
  },

  'commercialActivity/xsDiamondsDrawHomePageV1': reads(({ account }) => {
    const { drawn, earned, last } = recordOf(account, 'slots');
    return {
      configTotalDrawNum: slotsRows.length,
      userDrawNum: drawn,
      remainingNum: earned - drawn,
      lastDrawNum: last,
    };
  }),

  'commercialActivity/xsDiamondsDrawDiamondsV1': ({ account }) => {
    const record = recordOf(account, 'slots');
    const row = slotsRows[record.drawn];
    if (!row || record.drawn >= record.earned) return notNow();
    spend(account, EAwardType.JEWEL, row.spendItemNum);
    record.drawn++;
    record.last = winOf(row);
    const reward = item(EAwardType.JEWEL, record.last);
    grantRewards(account, [reward]);
    return { reward };
  },

  'commercialActivity/xsBoxHomePageV1': reads(({ account }) => {
    const { bought, isVeteran, plants } = recordOf(account, 'treasure');
    return { xsBoxPlayerState: isVeteran, xsBoxBuyPackId: bought, xsBoxCardIdArrayIndexArray: plants };
  }),
};
