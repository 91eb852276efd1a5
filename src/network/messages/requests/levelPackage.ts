import { map, number, optional } from '../fields';
import type { Area } from './Area';

export const levelPackage = {
  'levelPackage/homepageV1': {
    again: true,
    reply: {
      userlevel: number,
      /** 1 once bought. */
      payState: number,
      /** "1" for each level whose reward was claimed. */
      receivedFreeLevelMap: optional(map<string>()),
      receivedPayLevelMap: optional(map<string>()),
    },
  },
  /** Claims the rewards; the reply has their amounts by item id. */
  'levelPackage/getRewardsV1': { once: true, reply: { rewards: map<number>() } },
} satisfies Area<'levelPackage'>;
