import { list, number } from '../fields';
import type { Area } from './Area';

/** Missions that plants are sent on. */
export const dispatch = {
  'dispatch/getConfigV1': {},
  'dispatch/homePageV1': {},
  'dispatch/addDispatchVideoV1': { once: true, body: { id: number, plantId: number } },
  'dispatch/accTaskV1': { once: true, body: { id: number } },
  'dispatch/refreshTaskV1': { once: true, body: { id: number } },
  'dispatch/dispatchPlantV1': { once: true, body: { id: number, plantIds: list<number>() } },
  'dispatch/getRewardsV1': { once: true, body: { id: number } },
} satisfies Area<'dispatch'>;
