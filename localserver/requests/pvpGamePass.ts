import { chooseForPass, claimPass, type Pass, passOf } from '../standings/passes';
import { type Requests, reads } from './Requests';

const PASS = 'rooms';
const PAID = 2;

const asTexts = (values: Record<string, number>) =>
  Object.fromEntries(Object.entries(values).map(([id, value]) => [id, String(value)]));

const claimedOf = ({ free, pay }: Pass) => {
  const marked = (ids: readonly number[]) => Object.fromEntries(ids.map((id) => [id, '1']));
  return { pvpGamePassFreeLevelMap: marked(free.claimed), pvpGamePassPayLevelMap: marked(pay.claimed) };
};

const chosenOf = ({ free, pay }: Pass) => ({
  pvpGamePassFreeChooseMap: asTexts(free.chosen),
  pvpGamePassPayChooseMap: asTexts(pay.chosen),
});

/** The pass of the ranked rooms. */
export const pvpGamePass: Requests = {
  'pvpGamePass/homepageV1': reads(({ account }) => {
    const pass = passOf(account, PASS);
    return {
      ...claimedOf(pass),
      ...chosenOf(pass),
      pvpGamePassLevel: pass.level,
      pvpGamePassPayState: pass.paid,
      pvpGamePassLevelDailyReward: pass.today,
      levelDailyBuyNumMap: asTexts(account.secrets.boughtToday),
    };
  }),

  'pvpGamePass/chooseCardV1': (call, { cardId, rewardId, type }) => {
    chooseForPass(call, PASS, type === PAID, rewardId, cardId);
    return chosenOf(passOf(call.account, PASS));
  },

  'pvpGamePass/getRewardsV1': (call) => {
    const rewards = claimPass(call, PASS);
    return { ...claimedOf(passOf(call.account, PASS)), rewards };
  },
};
