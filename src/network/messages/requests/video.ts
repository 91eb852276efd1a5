import type { EVideoScene } from '#src/enums/run';
import { number, object, oneOf, optional } from '../fields';
import type { Area } from './Area';

export const video = {
  /** Counts a watched video. */
  'video/addUserVideoNumV1': {
    once: true,
    body: { id: oneOf<EVideoScene>() },
    reply: {
      videoNumMap: optional(object<Record<string, number | string>>()),
      /** Today's videos, with this one; older servers don't tell. */
      userDailyVideoNum: optional(number),
    },
  },
} satisfies Area<'video'>;
