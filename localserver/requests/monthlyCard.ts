import { GoodsId } from '#src/enums/GoodsId';
import { cards } from '../accounts/cards';
import { grant } from '../accounts/rewards';
import { goodsOf } from '../accounts/sales';
import { notNow } from './Refusal';
import { type Requests, reads } from './Requests';

export const monthlyCard: Requests = {
  'monthlyCard/getStateV1': reads(({ account }) => {
    const { goldenMCState, lifeTimeCardState, meleeBookPayState, normalMCState } = account.monthlyCardState;
    const { [GoodsId.goldenCard]: goldenMonthlyCardOpenTime, [GoodsId.normalCard]: monthlyCardOpenTime } =
      account.secrets.cardTimes;
    return {
      goldenMCState,
      normalMCState,
      lifeTimeCardState,
      meleeBookPayState,
      monthlyCardOpenTime,
      goldenMonthlyCardOpenTime,
    };
  }),

  // Without a `goodsId`, gives the rewards of both monthly cards, but not of the lifetime card.
  'monthlyCard/getDailyRewardV1': (call, { goodsId }) => {
    const { monthlyCardState: states } = call.account;
    const due = (goodsId ? [goodsId] : [GoodsId.normalCard, GoodsId.goldenCard]).filter((id) => {
      const card = cards[id];
      return card && states[card.owned] === 1 && states[card.taken] !== 1;
    });
    if (due.length === 0) notNow();
    for (const id of due) states[cards[id]!.taken] = 1;
    const rewards = due.flatMap((id) => goodsOf(id).daily[0] ?? []);
    grant(call.account, rewards);
    return { rewards };
  },
};
