import { chooseForPass, chosenOn, claimedOn, claimPass, type Pass, passOf } from '../standings/passes';
import { type Requests, reads } from './Requests';

const PASS = 'arena';
const PAID = 2;
/** The season with which the lists of the pass's goods begin; see `catchUpStandings`. */
const FIRST_SEASON = 1;

const claimedOf = ({ free, pay }: Pass) => ({
  soloGamePassFreeLevelMap: claimedOn(free),
  soloGamePassPayLevelMap: claimedOn(pay),
});

const chosenOf = ({ free, pay }: Pass) => ({
  soloGamePassFreeChooseMap: chosenOn(free),
  soloGamePassPayChooseMap: chosenOn(pay),
});

/** The pass of the arena. */
export const soloArenaGamePass: Requests = {
  'soloArenaGamePass/homepageV1': reads(({ account }) => {
    const pass = passOf(account, PASS);
    return {
      ...claimedOf(pass),
      ...chosenOf(pass),
      soloGamePassLevel: pass.level,
      soloGamePassPayState: pass.paid,
      soloGamePassLevelDailyReward: pass.today,
      soloInitSeasonId: FIRST_SEASON,
    };
  }),

  'soloArenaGamePass/chooseCardV1': ({ account }, { cardId, rewardId, type }) => {
    chooseForPass(account, PASS, type === PAID, rewardId, cardId);
    return chosenOf(passOf(account, PASS));
  },

  'soloArenaGamePass/getRewardsV1': ({ account }) => {
    const rewards = claimPass(account, PASS);
    return { ...claimedOf(passOf(account, PASS)), rewards };
  },
};
