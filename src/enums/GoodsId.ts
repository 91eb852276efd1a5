/** Ids of goods that open something for their buyer, so that page and server both have to know them. */
export enum GoodsId {
  goldenCard = 1,
  /** The buyer takes one of its rewards. */
  normalCard = 2,
  adventureBook = 10,
  levelPackage = 14,
  lifetimeCard = 21,
  rechargeTrack = 213,
  towerBook = 214,
  cheapTowerBook = 225, // the cheap books are for players with a coupon
  cheapAdventureBook = 234,
  trophyGuide = 249,
  bossBook = 268,
  raffleTrack = 1053,
}
