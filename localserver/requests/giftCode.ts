import { giftCodes } from '#content/giftCodes';
import { toServerReward } from '#src/framework/data/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { CODE_USED } from '#src/network/messages/requests/giftCode';
import { withoutDoubles } from '../accounts/doubles';
import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

/** Midnight in local time. A date without a time would mean midnight in Greenwich. */
const midnight = (day: string): number => new Date(`${day}T00:00`).getTime();

export const giftCode: Requests = {
  'giftCode/getGiftCodeRewardV1': ({ account, now }, { code: typed }) => {
    // Players may type small letters: the keyboards of phones begin with them.
    const code = typed.toUpperCase();
    const gift = giftCodes.get(code);
    const [first, last] = gift?.days ?? [];
    const isValid = (!first || now >= midnight(first)) && (!last || now < midnight(last) + DAY);
    // The answer is the same for unknown codes and for those of other days, so it doesn't reveal which codes exist.
    if (!gift || !isValid) throw new Refusal(REFUSED, '请输入正确礼包码');
    if (account.secrets.giftCodes.includes(code)) throw new Refusal(CODE_USED, '该礼包码已经使用过了');
    account.secrets.giftCodes.push(code);
    const rewards = withoutDoubles(account, gift.rewards.map(toServerReward));
    grantRewards(account, rewards);
    if (!gift.box) return { rewardType: 0, rewards };
    return { rewardType: 1, rewards, giftDrawColor: gift.box, giftDrawSpecial: gift.isDraw ? 1 : 0 };
  },
};
