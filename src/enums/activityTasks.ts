/** What the activities' tasks count, as their tables number it. */
export enum ActivityTask {
  totalGetGold = 11,
  totalConsumeDiamond = 12,
  upgradePlant = 14,
  totalVideo = 19,
  consumptionTl = 20,
  newPlayerTeach = 23,
}

export enum AscendTask {
  tenWin = 1,
  fiftyWin = 3,
  upgradeStar = 6,
}

export enum RechargeTask {
  fruitLineSwallow = 1,
  pvpChampion = 2,
  triggerWither = 3,
  pveTenWin = 4,
  shellCrushing = 5,
  useCan = 6,
  floralSystemHarm = 7,
  mota_EnterCeng = 8,
  mota_KillPlant = 9,
  mota_CostSunshine = 10,
  mota_Attribute = 11,
  rune_Decompose = 12,
  rune_Upgrade = 13,
  rune_getNums = 14,
  soloBattleWin = 15,
}
