import { map, number, orEmpty } from '../fields';
import type { Area } from './Area';

export const soloArenaTalent = {
  /** The reply has the JSON text of the unlocked levels, by talent. */
  'soloArenaTalent/unlockTalentV1': {
    once: true,
    body: { id: number, levelId: number },
    reply: { userSoloTalentMap: orEmpty(map<string>()) },
  },
} satisfies Area<'soloArenaTalent'>;
