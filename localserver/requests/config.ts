import { cardCollectionRewardConfig } from '#content/collection/collections';
import { robots } from '#content/modes/robots';
import { seasonTables } from '../accounts/seasonTables';
import { divided } from '../standings/modes';
import { type Requests, reads } from './Requests';

/** The tables that the client fetches at every login. */
export const config: Requests = {
  'config/getCardCollectionRewardConfigV1': reads(() => ({ cardCollectionRewardConfig })),

  'config/getAllConfigV1': reads(({ now }) => seasonTables(now)),
  'config/getPvpConfigV1': reads(() => ({ segmentConfig: divided.rooms.divisions })),
  'config/getRobotConfigV1': reads(() => ({ robotConfig: robots })),
};
