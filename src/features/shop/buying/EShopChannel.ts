/** How something is sold. The goods' table and the way they are delivered follow from it. */
export enum EShopChannel {
  mall = 0,
  firstPay = 1,
  sift = 2,
  /** The paid goods of the trophy road. */
  trophy = 3,
  customized = 4,
  newcomerGit = 5,
  totalGift = 6,
  duanWu = 7,
  growupPackage = 8,
  winGift = 9,
  plantAscend = 10,
  shipmasterTreasure = 11,
  recommonPlantGift = 12,
  rechargeGift = 19,
  /** Nothing is sold this way. */
  newYear = 21,
}

export enum EShopChannelTable {
  Shop = 0,
  Package = 1,
  Customized = 2,
  RecommonPlantGift = 3,
}
