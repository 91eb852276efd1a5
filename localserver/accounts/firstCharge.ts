import { type Goods, optionsOf } from '#src/features/shop/buying/findGoods';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { GoodsReward } from '#src/tables/server/index';
import type { Call } from '../requests/Call';
import { notNow, Refusal } from '../requests/Refusal';
import { levelOf } from './plants';
import { grant } from './rewards';

/** Gives a pack's next daily reward; one can be taken each day. */
export function takeChargeDay(
  { account, now, tables }: Call,
  { daily, id }: Goods,
  configId: number,
): readonly GoodsReward[] {
  const states = account.monthlyCardState;
  const days = (states.firstChargeGiftPackRewardNumMap ??= {});
  const times = (states.firstChargeGiftPackDailyRewardTimeMap ??= {});
  const taken = Number(days[id] ?? 0);
  const day = daily[taken];
  if (!states.firstChargeGiftPackOpenTimeMap?.[id] || !day) notNow();
  if (TimeUtils.IsSameDay(Number(times[id] ?? 0), now)) notNow();
  const rewards = day.map((reward) => {
    const options = optionsOf(tables.cardConfig, reward);
    if (!options) return reward;
    const option = options.find((each) => each.configId === configId);
    if (!option || (option.isOwnOnly && levelOf(account, configId) === 0)) throw new Refusal(ResCode.PARAM_ERROR);
    return option.reward;
  });
  grant(account, rewards);
  days[id] = String(taken + 1);
  times[id] = String(now);
  return rewards;
}
