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

  'pvpGamePass/chooseCardV1': ({ account }, { cardId, rewardId, type }) => {
    chooseForPass(account, PASS, type === PAID, rewardId, cardId);
    return chosenOf(passOf(account, PASS));
  },

  'pvpGamePass/getRewardsV1': ({ account }) => {
    const rewards = claimPass(account, PASS);
    return { ...claimedOf(passOf(account, PASS)), rewards };
  },
};
