import { grantRewards } from '../accounts/rewards';
import { REFUSED, Refusal } from './Refusal';
import type { Requests } from './Requests';

export const mails: Requests = {
  'mail/mailHomeV1': ({ account, now }) => ({
    mailMap: account.secrets.mails.filter(({ expiryTime = 0 }) => expiryTime > now),
  }),

  'mail/receiveMailV1': ({ account, now }, { mailId }) => {
    const { secrets } = account;
    const mail = secrets.mails.find((one) => one.mailId === mailId);
    if (!mail || (mail.expiryTime ?? 0) <= now) throw new Refusal(REFUSED, '该邮件已过期');
    secrets.mails = secrets.mails.filter((one) => one !== mail);
    grantRewards(account, mail.rewardInfoBeans);
    return { rewards: mail.rewardInfoBeans };
  },

  'headBox/homePageV1': ({ account, now }) => {
    const { headBoxEnds, userWearHeadBoxId } = account;
    account.headBoxes = account.headBoxes.filter((id) => (headBoxEnds[id] ?? Number.POSITIVE_INFINITY) > now);
    return { userHeadBoxSet: account.headBoxes, userHeadBoxExpireTimeMap: headBoxEnds, userWearHeadBoxId };
  },

  'headBox/wearV1': ({ account }, { id }) => {
    if (!account.headBoxes.includes(String(id))) throw new Refusal(REFUSED, '还没有这个头像框');
    account.userWearHeadBoxId = id;
    return { userWearHeadBoxId: id };
  },
};
