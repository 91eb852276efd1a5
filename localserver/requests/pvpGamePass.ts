import { asTexts, chooseForPass, chosenOn, claimedOn, claimPass, type Pass, passOf } from '../standings/passes';
import { type Requests, reads } from './Requests';

const PASS = 'rooms';
const PAID = 2;

const claimedOf = ({ free, pay }: Pass) => ({
  pvpGamePassFreeLevelMap: claimedOn(free),
  pvpGamePassPayLevelMap: claimedOn(pay),
});

const chosenOf = ({ free, pay }: Pass) => ({
  pvpGamePassFreeChooseMap: chosenOn(free),
  pvpGamePassPayChooseMap: chosenOn(pay),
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
