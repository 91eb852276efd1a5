import { robots } from '#content/modes/robots';
import { type Requests, reads } from './Requests';

/** The tables that the client fetches at every login. */
export const config: Requests = {
  'config/getCardCollectionRewardConfigV1': reads(({ tables }) => ({
    cardCollectionRewardConfig: tables.cardCollectionRewardConfig,
  })),

  'config/getAllConfigV1': reads(({ tables }) => tables),
  'config/getRobotConfigV1': reads(() => ({ robotConfig: robots })),
};
