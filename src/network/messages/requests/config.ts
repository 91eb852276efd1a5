import type { CardCollectionRow, RobotRow, ServerTables } from '#src/tables/server/index';
import { list, record } from '../fields';
import type { DivisionBand } from '../ranks';
import type { Area } from './Area';

/** The tables that the client fetches at every login. */
export const config = {
  'config/getAllConfigV1': { reply: record<ServerTables>({ cardConfig: list(), globalConfig: list() }) },
  'config/getRobotConfigV1': { reply: { robotConfig: list<RobotRow>() } },
  /** The divisions of the ranked rooms, best last. */
  'config/getPvpConfigV1': { reply: { segmentConfig: list<DivisionBand>() } },
  'config/getCardCollectionRewardConfigV1': { reply: { cardCollectionRewardConfig: list<CardCollectionRow>() } },
} satisfies Area<'config'>;
