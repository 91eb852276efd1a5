import { list, map, number, optional } from '../fields';
import type { Area } from './Area';

/** Frames around the player's picture. */
export const headBox = {
  'headBox/homePageV1': {
    gameIdIsNumber: true,
    reply: {
      userHeadBoxSet: list<string>(),
      /** Server time at which each frame expires, in milliseconds; frames that aren't listed stay for good. */
      userHeadBoxExpireTimeMap: optional(map<number>()),
      userWearHeadBoxId: optional(number),
    },
  },
  'headBox/wearV1': {
    once: true,
    gameIdIsNumber: true,
    body: { id: number },
    reply: { userWearHeadBoxId: number },
  },
} satisfies Area<'headBox'>;
