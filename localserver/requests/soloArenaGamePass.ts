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

  'soloArenaGamePass/chooseCardV1': (call, { cardId, rewardId, type }) => {
    chooseForPass(call, PASS, type === PAID, rewardId, cardId);
    return chosenOf(passOf(call.account, PASS));
  },

  'soloArenaGamePass/getRewardsV1': (call) => {
    const rewards = claimPass(call, PASS);
    return { ...claimedOf(passOf(call.account, PASS)), rewards };
  },
};
