import { standingOf } from '../standings/Standing';
import { claimStep, openSteps, roadOf } from '../standings/steps';
import { type Requests, reads } from './Requests';

const MODE = 'arena';

/** The arena's road of scores. */
export const soloArenaScore: Requests = {
  'soloArenaScore/homePageV1': reads((call) => roadOf(call, MODE)),

  'soloArenaScore/getRewardV1': (call, { cardId, id }) => ({
    ...claimStep(call, MODE, id, cardId),
    soloScoreGetList: openSteps(MODE, standingOf(call, MODE)),
    arenaCoin: call.account.arenaCoin,
  }),
};
