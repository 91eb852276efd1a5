/** The currencies of the player record. */
export enum Ecurrency {
  JB = 1,
  TL = 2,
  Score = 3,
  SkinCoin = 4,
  Jewel = 5,
  Seed = 6,
  TaskActive = 7,
  PVPGold = 8,
  DiamondOneDrawTicket = 9,
  DiamondTenDrawTicket = 10,
}

/** What a currency badge shows; a numbering of its own, set in the badge's prefab. */
export enum CurrencyBadge {
  Gold = 0,
  Diamond = 1,
  TL = 2,
  SkinCoin = 3,
  Lottery = 4,
  UserRuneExp = 5,
  RuneLottery = 6,
  pvpGold = 7,
}
