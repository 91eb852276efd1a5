/** The first `type` of a gift pack: who offers it, and on which road it is bought. */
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

/** Of the packs for five days: for newcomers and veterans, the plain and the big row. */
export const fiveDayKinds = [
  [PackKind.fiveDays, PackKind.bigFiveDays],
  [PackKind.veteranFiveDays, PackKind.veteranBigFiveDays],
] as const;

/** Chests for newcomers and veterans. */
export const treasureKinds = [PackKind.treasure, PackKind.veteranTreasure] as const;
