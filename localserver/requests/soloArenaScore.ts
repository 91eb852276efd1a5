import { standingOf } from '../standings/Standing';
import { claimStep, openSteps } from '../standings/steps';
import { type Requests, reads } from './Requests';

const MODE = 'arena';

/** The arena's road of scores. */
export const soloArenaScore: Requests = {
  'soloArenaScore/homePageV1': reads((call) => {
    const { best, score, steps } = standingOf(call, MODE);
    const { arenaCoin } = call.account;
    return { score, maxScore: best, getRewards: Object.keys(steps), selectCard: steps, arenaCoin };
  }),

  'soloArenaScore/getRewardV1': (call, { cardId, id }) => ({
    ...claimStep(call, MODE, id, cardId),
    soloScoreGetList: openSteps(MODE, standingOf(call, MODE)),
    arenaCoin: call.account.arenaCoin,
  }),
};
