import type { Requests } from './Call';

/** The tables that the client fetches at every login. */
export const configuration: Requests = {
  'config/getAllConfigV1': ({ tables }) => ({ ...tables }),
  'config/getRobotConfigV1': () => ({ robotConfig: [] }),
};
