import { summed } from '#src/framework/data/summed';
import { withoutDoubles } from '../accounts/doubles';
import { openMailbox } from '../accounts/mailbox';
import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

export const mail: Requests = {
  'mail/mailHomeV1': reads((call) => ({ mailMap: openMailbox(call) })),

  'mail/receiveMailV1': (call, { mailId }) => {
    const { account } = call;
    const mail = openMailbox(call).find((one) => one.mailId === mailId);
    if (!mail) throw new Refusal(REFUSED, '该邮件已过期');
    account.secrets.mails = account.secrets.mails.filter((one) => one !== mail);
    // The player may have got some of these rewards elsewhere since.
    const rewards = summed(withoutDoubles(account, mail.rewardInfoBeans));
    grantRewards(account, rewards);
    return { rewards };
  },
};
