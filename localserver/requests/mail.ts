import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

export const mail: Requests = {
  'mail/mailHomeV1': reads(({ account, now }) => ({
    mailMap: account.secrets.mails.filter(({ expiryTime = 0 }) => expiryTime > now),
  })),

  'mail/receiveMailV1': ({ account, now }, { mailId }) => {
    const { secrets } = account;
    const mail = secrets.mails.find((one) => one.mailId === mailId);
    if (!mail || (mail.expiryTime ?? 0) <= now) throw new Refusal(REFUSED, '该邮件已过期');
    secrets.mails = secrets.mails.filter((one) => one !== mail);
    grantRewards(account, mail.rewardInfoBeans);
    return { rewards: mail.rewardInfoBeans };
  },
};
