import { standingOf } from '../standings/Standing';
import { claimStep, openSteps, roadOf } from '../standings/steps';
import { type Requests, reads } from './Requests';

const MODE = 'rooms';

/** The road of rewards for scores in ranked rooms. */
export const pvpScore: Requests = {
  'pvpScore/homepageV1': reads((call) => roadOf(call, MODE)),

  'pvpScore/getRewardV1': (call, { cardId, id }) => {
    const claimed = claimStep(call, MODE, id, cardId);
    return {
      ...claimed,
      pvpScoreGetList: openSteps(MODE, standingOf(call, MODE)),
      arenaCoin: call.account.arenaCoin,
    };
  },
};
