import type { ServerReward } from '#src/framework/data/rewards';

/** A kind of rune. */
export interface RuneRow {
  id: number;
  name: string;
  quality: RuneQuality;
  /** The school that an attribute rune works for. */
  group: number;
  /** The only plant that can wear it; 0 for any. */
  exclusive: number;
  way: number;
  /** The kind of a purple rune; 0 for runes of other colours. */
  type: PurpleRune_Type | 0;
}

export enum RuneQuality {
  Blue = 1,
  Purple = 2,
  Orange = 3,
}

export enum PurpleRune_Type {
  attribute = 1,
  /** Brings its plant into the shop more often. */
  refresh = 2,
}

/** What a rune does and costs at one level. */
export interface RuneLevelRow {
  id: number;
  levelId: number;
  level: number;
  /** Attack and life of the wearer, joined by "|". */
  attHp: string;
  skillMessage: string;
  /** The numbers in the skill's text, joined by "|". */
  skillNum: string;
  skillChange: number;
  /** Experience that comes back when the rune is broken down, as `shard` does. */
  exp: ServerReward | null;
  /** Copies, experience and gold that the way to this level takes. */
  lvUp: number;
  lvExp: number;
  lvMoney: number;
  /** Lowest level of a plant that may wear it. */
  minStar: number;
  shard: ServerReward | null;
  showLv: number;
  random: number;
}

/** The `itemType` of the free gift that the rune shop has each day. */
export const DAY_GIFT = 2;

/** Number of the rune's light: its quality, and for orange runes 3 to 5 by their level. */
export const runeLight = (quality: RuneQuality, showLv = 1): number =>
  quality === RuneQuality.Orange ? quality + showLv - 1 : quality;

/** A rune of the player's. */
export interface OwnedRune {
  incrementId: number;
  id: number;
  level: number;
  wornPlantId: number;
  wornPlantIndex: number;
  quality: RuneQuality;
  group: number;
  exclusive: number;
}

/** The slots of a plant, each for runes up to the quality of its number. */
export const runeSlots: readonly number[] = [1, 2, 3];

/** Stands for the wearer of a rune that lies in the bag. */
export const NOBODY = -1;

export const isFree = ({ wornPlantId }: OwnedRune): boolean => wornPlantId === NOBODY;
