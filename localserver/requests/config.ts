import { robots } from '#content/modes/robots';
import type { Requests } from './Requests';

/** The tables that the client fetches at every login. */
export const config: Requests = {
  'config/getCardCollectionRewardConfigV1': ({ tables }) => ({
    cardCollectionRewardConfig: tables.cardCollectionRewardConfig,
  }),

  'config/getAllConfigV1': ({ tables }) => tables,
  'config/getRobotConfigV1': () => ({ robotConfig: robots }),
};
