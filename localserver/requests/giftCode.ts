import { giftCodes } from '#content/giftCodes';
import { toServerReward } from '#src/framework/data/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { withoutDoubles } from '../accounts/doubles';
import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

const USED = 12;
/** Not as the date alone, which would be midnight in Greenwich. */
const midnight = (day: string): number => new Date(`${day}T00:00`).getTime();

export const giftCode: Requests = {
  'giftCode/getGiftCodeRewardV1': ({ account, now }, { code }) => {
    const gift = giftCodes.get(code);
    const [first, last] = gift?.days ?? [];
    const isValid = (!first || now >= midnight(first)) && (!last || now < midnight(last) + DAY);
    // Nobody learns which codes there will be, or have been.
    if (!gift || !isValid) throw new Refusal(REFUSED, '请输入正确礼包码');
    if (account.secrets.giftCodes.includes(code)) throw new Refusal(USED, '该礼包码已经使用过了');
    account.secrets.giftCodes.push(code);
    const rewards = withoutDoubles(account, gift.rewards.map(toServerReward));
    grantRewards(account, rewards);
    if (!gift.box) return { rewardType: 0, rewards };
    return { rewardType: 1, rewards, giftDrawColor: gift.box, giftDrawSpecial: gift.isDraw ? 1 : 0 };
  },
};
