import { list } from '../fields';
import type { Area } from './Area';
import { roadClaim, roadHome } from './pvpScore';

/** The arena's road of scores. */
export const soloArenaScore = {
  'soloArenaScore/homePageV1': { reply: roadHome },
  'soloArenaScore/getRewardV1': {
    once: true,
    body: roadClaim.body,
    /** Levels of the bands whose rewards still wait. */
    reply: { soloScoreGetList: list<number>(), ...roadClaim.reply },
  },
} satisfies Area<'soloArenaScore'>;
