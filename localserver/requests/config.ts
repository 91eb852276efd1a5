import { robots } from '#content/modes/robots';
import { seasonTables } from '../accounts/seasonTables';
import { divided } from '../standings/modes';
import { type Requests, reads } from './Requests';

/** The tables that the client fetches at every login. */
export const config: Requests = {
  'config/getCardCollectionRewardConfigV1': reads(({ tables }) => ({
    cardCollectionRewardConfig: tables.cardCollectionRewardConfig,
  })),

  'config/getAllConfigV1': reads(({ now, tables }) => seasonTables(tables, now)),
  'config/getPvpConfigV1': reads(() => ({ segmentConfig: divided.rooms.divisions })),
  'config/getRobotConfigV1': reads(() => ({ robotConfig: robots })),
};
