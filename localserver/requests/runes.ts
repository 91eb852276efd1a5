import type { Requests } from './Requests';

export const runes: Requests = {
  'rune/getConfigV1': () => ({ runeConfig: [], runeSkillValueConfig: [] }),
  'rune/getV1': () => ({ userRunes: {} }),
};
