import { bossBook } from '#content/shop/bossBook';
import { starsOf } from '../accounts/bossLevels';
import { chooseForPass, chosenOn, claimPass, passOf, type Track } from '../standings/passes';
import { type Requests, reads } from './Requests';

const BOOK = 'bosses';
const PAID = 2;

const claimedOn = ({ claimed }: Track) => Object.fromEntries(claimed.map((id) => [id, 1]));

/** The pass book of the boss challenge. */
export const bossChallengePass: Requests = {
  'bossChallengePass/getConfigV1': reads(() => ({ bossPassConfig: bossBook })),

  'bossChallengePass/homePageV1': reads(({ account }) => {
    const { free, paid, pay } = passOf(account, BOOK);
    return {
      bossChallengeStarNum: starsOf(account),
      bossChallengePayState: paid,
      bossPassFreeLevelMap: claimedOn(free),
      bossPassPayLevelMap: claimedOn(pay),
      bossPassFreeChooseMap: chosenOn(free),
      bossPassPayChooseMap: chosenOn(pay),
    };
  }),

  'bossChallengePass/chooseCardV1': ({ account }, { cardId, rewardId, type }) => {
    chooseForPass(account, BOOK, type === PAID, rewardId, cardId);
    return {};
  },

  'bossChallengePass/getRewardsV1': ({ account }) => ({ rewards: claimPass(account, BOOK) }),
};
