import type { OwnedRune, RuneLevelRow, RuneRow } from '#src/battle/runes/rows';
import { list, map } from '../fields';
import type { Area } from './Area';

export const rune = {
  'rune/getConfigV1': { reply: { runeConfig: list<RuneRow>(), runeSkillValueConfig: list<RuneLevelRow>() } },
  /** Two levels of groups, whose names nobody reads. */
  'rune/getV1': { reply: { userRunes: map<Readonly<Record<string, readonly OwnedRune[]>>>() } },
} satisfies Area<'rune'>;
