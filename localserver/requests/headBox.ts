import { showLooks } from '../ladders/index';
import { REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

export const headBox: Requests = {
  'headBox/homePageV1': reads(({ account, now }) => {
    const { headBoxEnds, userWearHeadBoxId } = account;
    account.headBoxes = account.headBoxes.filter((id) => (headBoxEnds[id] ?? Number.POSITIVE_INFINITY) > now);
    return { userHeadBoxSet: account.headBoxes, userHeadBoxExpireTimeMap: headBoxEnds, userWearHeadBoxId };
  }),

  'headBox/wearV1': (call, { id }) => {
    const { account } = call;
    if (!account.headBoxes.includes(String(id))) throw new Refusal(REFUSED, '还没有这个头像框');
    account.userWearHeadBoxId = id;
    showLooks(call);
    return { userWearHeadBoxId: id };
  },
};
