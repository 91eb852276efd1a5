import { list, number } from '../fields';
import type { Area } from './Area';

/** Missions that plants are sent on. */
export const dispatch = {
  'dispatch/getConfigV1': {},
  'dispatch/homePageV1': {},
  'dispatch/addDispatchVideoV1': { body: { id: number, plantId: number } },
  'dispatch/accTaskV1': { body: { id: number } },
  'dispatch/refreshTaskV1': { body: { id: number } },
  'dispatch/dispatchPlantV1': { body: { id: number, plantIds: list<number>() } },
  'dispatch/getRewardsV1': { body: { id: number } },
} satisfies Area<'dispatch'>;
