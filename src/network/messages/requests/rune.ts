import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune, RuneLevelRow, RuneRow } from '#src/tables/rows/runes';
import { list, map, number, object, optional, orEmpty } from '../fields';
import type { Area } from './Area';

/** A rune of the player's is named by its `incrementId`. */
export const rune = {
  'rune/getConfigV1': { reply: { runeConfig: list<RuneRow>(), runeSkillValueConfig: list<RuneLevelRow>() } },
  /** `userRunes` has the runes in groups within groups, whose names nobody reads. */
  'rune/getV1': { reply: { userRunes: orEmpty(map<Readonly<Record<string, readonly OwnedRune[]>>>()) } },
  'rune/decomposeV1': {
    once: true,
    body: { decomposeRuneIds: list<number>() },
    reply: { rewards: list<ServerReward>() },
  },
  'rune/upgradeV1': {
    once: true,
    body: { runeId: number, compoundRuneIds: list<number>() },
    reply: {
      /** What the player had left after the upgrade. More may have come before this reply arrives. */
      userCoin: orEmpty(number),
      userRuneExp: orEmpty(number),
      upgradeRune: optional(object<OwnedRune>()),
      /** The runes that plants wear now, by plant, where they changed. */
      userCardsRuneInfo: optional(map<readonly (number | string)[]>()),
    },
  },
  'rune/mosaicV1': { once: true, body: { mosaicRuneId: number, cardId: number, runeIndex: number } },
  'rune/unloadV1': {
    once: true,
    body: { unloadRuneId: number, cardId: number },
    reply: { unloadRune: object<OwnedRune>() },
  },
  'rune/unloadAllV1': {
    once: true,
    body: { unloadRuneIds: list<number>() },
    reply: { unloadRunes: list<OwnedRune>() },
  },
  /** Gives the player a few random runes, for the debug tools. */
  'rune/addRunes': { isGet: true },
} satisfies Area<'rune'>;
