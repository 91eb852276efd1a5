/** What the activities' tasks count, as their tables number it. */
export enum ActivityTask {
  totalGetGold = 11,
  totalConsumeDiamond = 12,
  totalVideo = 19,
  consumptionTl = 20,
  newPlayerTeach = 23,
}

export enum AscendTask {
  tenWin = 1,
  fiftyWin = 3,
}
