import { newYearExchanges, newYearSigns } from '#content/rewards/activities/newYear';
import { isOwned } from '#src/player/record/isOwned';
import { choosePlant } from '../accounts/choosing';
import { grantRewards } from '../accounts/rewards';
import { recordOf, spanOf } from '../activities/index';
import { isSignDue } from '../activities/newYear';
import { lastMoment } from '../calendar';
import { notNow, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const closed = {
  newYearActivityOpenState: false,
  newYearActivityOpenTime: 0,
  newYearActivityCloseTime: 0,
  newYearSignInDay: 0,
  newYearSignInRewardStateMap: {},
  userNewYearExchangeNumMap: {},
  userLimitGoodsBuyNumMap: {},
  userRedLantern: 0,
};

export const newYear: Requests = {
  'newYear/getConfigV1': reads(() => ({
    newYearSignInConfig: newYearSigns,
    newYearShopConfig: newYearExchanges,
  })),

  'newYear/homePageV1': reads((call) => {
    const round = spanOf(call, 'newYear');
    if (!round) return closed;
    const record = recordOf(call.account, 'newYear');
    return {
      newYearActivityOpenState: true,
      newYearActivityOpenTime: round.begin,
      newYearActivityCloseTime: lastMoment(round),
      newYearSignInDay: record.days,
      newYearSignInRewardStateMap: record.signs,
      userNewYearExchangeNumMap: record.exchanged,
      userLimitGoodsBuyNumMap: record.packs,
      userRedLantern: record.bags,
    };
  }),

  'newYear/getSignInRewardV1': ({ account }, { id, cardId }) => {
    const record = recordOf(account, 'newYear');
    const row = newYearSigns.find((sign) => sign.id === id);
    if (!row || !isSignDue(record, row)) return notNow();
    const rewards = row.rewardInfoBean.map((reward) => choosePlant(account, reward, cardId));
    record.signs[id] = 1;
    grantRewards(account, rewards);
    return { rewards, newYearSignInRewardStateMap: record.signs, signInDay: record.days };
  },

  'newYear/exchangeShopV1': ({ account }, { id, cardId }) => {
    const record = recordOf(account, 'newYear');
    const row = newYearExchanges.find((one) => one.id === id);
    const times = record.exchanged[id] ?? 0;
    if (!row || times >= row.totalNum) throw new Refusal(REFUSED, '奖励已兑完');
    if (isOwned(account, row.reward)) throw new Refusal(REFUSED, '已拥有');
    if (record.bags < row.spendNum) throw new Refusal(REFUSED, '新春福袋不足');
    const rewards = [choosePlant(account, row.reward, cardId)];
    record.bags -= row.spendNum;
    record.exchanged[id] = times + 1;
    grantRewards(account, rewards);
    return { rewards, userNewYearExchangeNumMap: record.exchanged, itemNum: record.bags };
  },
};
