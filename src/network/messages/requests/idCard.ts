import { boolean, optional, string } from '../fields';
import type { Area } from './Area';

export const idCard = {
  'idCard/checkUserIdCardV1': {
    body: { gameId: string, openId: string, name: string, idCard: string },
    reply: { canPlayGame: optional(boolean) },
  },
} satisfies Area<'idCard'>;
