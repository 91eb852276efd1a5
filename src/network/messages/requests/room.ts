import { number } from '../fields';
import type { Area } from './Area';

/** The ranked rooms, which live on a server of their own. */
export const room = {
  'room/updateHeartbeatTimeV1': { body: { roomId: number } },
} satisfies Area<'room'>;
