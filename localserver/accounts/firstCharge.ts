import type { Goods } from '#src/features/shop/buying/findGoods';
import { toGoods, toServerReward } from '#src/framework/data/rewards';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import type { GoodsReward } from '#src/tables/server/index';
import type { Call } from '../requests/Call';
import { notNow } from '../requests/Refusal';
import { choosePlant } from './choosing';
import { grant } from './rewards';

/** Gives a pack's next daily reward; one can be taken each day. */
export function takeChargeDay({ account, now }: Call, { daily, id }: Goods, configId: number): readonly GoodsReward[] {
  const states = account.monthlyCardState;
  const days = (states.firstChargeGiftPackRewardNumMap ??= {});
  const times = (states.firstChargeGiftPackDailyRewardTimeMap ??= {});
  const taken = Number(days[id] ?? 0);
  const day = daily[taken];
  if (!states.firstChargeGiftPackOpenTimeMap?.[id] || !day) notNow();
  if (TimeUtils.IsSameDay(Number(times[id] ?? 0), now)) notNow();
  const rewards = day.map((reward) => toGoods(choosePlant(account, toServerReward(reward), configId)));
  grant(account, rewards);
  days[id] = String(taken + 1);
  times[id] = String(now);
  return rewards;
}
