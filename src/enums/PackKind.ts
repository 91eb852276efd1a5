/**
 * The kind of a gift pack, the first entry of its `type`: says where it is offered and through which channel it is
 * bought.
 */
export enum PackKind {
  daily = 2,
  pick = 3,
  onePrice = 5,
  genre = 6,
  heroes = 9,
  firstCharge = 10,
  tenWins = 11,
  treasure = 12,
  veteranTreasure = 13,
  fiveDays = 14,
  veteranFiveDays = 15,
  bigFiveDays = 16,
  veteranBigFiveDays = 17,
  week = 22,
  firstPurchase = 23,
  chapter = 24,
}

/** Kinds of the packs for five days, first for newcomers, then for veterans: each time the plain and the big one. */
export const fiveDayKinds = [
  [PackKind.fiveDays, PackKind.bigFiveDays],
  [PackKind.veteranFiveDays, PackKind.veteranBigFiveDays],
] as const;

/** Kinds of the treasure packs, first for newcomers, then for veterans. */
export const treasureKinds = [PackKind.treasure, PackKind.veteranTreasure] as const;
