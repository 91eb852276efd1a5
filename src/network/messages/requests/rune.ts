import type { ServerReward } from '#src/framework/data/rewards';
import type { OwnedRune, RuneLevelRow, RuneRow } from '#src/tables/rows/runes';
import { list, map, number, object, optional } from '../fields';
import type { Area } from './Area';

/** A rune of the player's is named by its `incrementId`. */
export const rune = {
  'rune/getConfigV1': { reply: { runeConfig: list<RuneRow>(), runeSkillValueConfig: list<RuneLevelRow>() } },
  /** Two levels of groups, whose names nobody reads. */
  'rune/getV1': { reply: { userRunes: map<Readonly<Record<string, readonly OwnedRune[]>>>() } },
  'rune/decomposeV1': {
    once: true,
    body: { decomposeRuneIds: list<number>() },
    reply: { rewards: list<ServerReward>() },
  },
  'rune/upgradeV1': {
    once: true,
    body: { runeId: number, compoundRuneIds: list<number>() },
    reply: {
      /** What the player had left then. More may have come before he hears of it. */
      userCoin: number,
      userRuneExp: number,
      upgradeRune: optional(object<OwnedRune>()),
      /** What plants wear now, by plant, for those that changed. */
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
  /** For the debug tools: a few random ones. */
  'rune/addRunes': { isGet: true },
} satisfies Area<'rune'>;
