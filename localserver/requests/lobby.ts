import type { Requests } from './Requests';

export const lobby: Requests = {
  // Nothing that this server gives waits to be fetched without the game knowing.
  'userInfo/getRedPointDataV1': () => ({ data: {} }),
};
