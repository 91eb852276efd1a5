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
  /** Of a purple rune; 0 for the others. */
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
  /** Joined by "|". */
  skillNum: string;
  skillChange: number;
  /** Comes back when the rune is broken down, and so does `shard`. */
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

/** Its light: that of its quality, and for orange ones 3 to 5 by its level. */
export const runeLight = (quality: RuneQuality, showLv = 1): number =>
  quality === RuneQuality.Orange ? quality + showLv - 1 : quality;

/** A rune of the player's. */
export interface OwnedRune {
  incrementId: number;
  id: number;
  level: number;
  /** -1 while nobody wears it. */
  wornPlantId: number;
  wornPlantIndex: number;
  quality: RuneQuality;
  group: number;
  exclusive: number;
}
