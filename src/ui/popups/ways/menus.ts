/** Sections of the mall. */
export enum EShopMenuIndex {
  discount = 0,
  day = 1,
  card = 2,
  custom = 3,
  shop = 4,
  pay = 5,
  jewel = 6,
}

/** Shops of the shop entrance. */
export enum ShopType {
  ShopNormal = 0,
  ShopGba = 1,
  ShopPvp = 2,
  ShopRune = 3,
}

/** Pages of the pass books' entrance. */
export enum BookType {
  LuandouBook = 0,
  ChallengeBossBook = 1,
  MotaBook = 2,
  SoloGatePass = 3,
  GatePass = 4,
}

/** Pages of the welfare centre. */
export enum EWelfareCenterActivity {
  tenWin = 1,
  genreGift = 2,
  sevenDayGift = 3,
  sign = 4,
  levelPackage = 5,
  ContinuousRecharge = 10001,
  TigerSlots = 10003,
  RoadGrowth = 10004,
  ShipmasterTreasure = 10005,
}

/** Where an information popup was opened. */
export enum From {
  nomal = 0,
  gameResult = 1,
  drawCardBox = 2,
  teamEditor = 3,
}
