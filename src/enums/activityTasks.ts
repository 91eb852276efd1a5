/** What the activities' tasks count, as their tables number it. */
export enum EActivityTaskType {
  login = 1,
  melee1 = 2, // the fourth win of an adventure
  melee2 = 3, // the seventh
  melee3 = 4, // the tenth
  melee4 = 5, // a floor of the endless mode is won
  meleeSyntheticSuperPlant = 6,
  userUpgrade = 7,
  bossSimple = 8,
  bossDifficulty = 9,
  bossHell = 10,
  totalGetGold = 11,
  totalConsumeDiamond = 12,
  drawCard = 13,
  upgradePlant = 14,
  havePlant = 15,
  haveRarePlant = 16,
  meleeLookUpgrade = 17,
  completeDispatch = 18,
  totalVideo = 19,
  consumptionTl = 20,
  meleeWinNum = 21,
  arenaTopThree = 22,
  newPlayerTeach = 23,
  game1v1Win = 24,
  collectSummonPlant = 101,
  collectFruitPlant = 102,
  collectCannedPlant = 103,
  getCannedPlant = 104,
  collectGenre = 105,
}

export enum AscendTask {
  tenWin = 1,
  pvpWin = 2,
  fiftyWin = 3,
  defeatEnemy = 4,
  deployPlant = 5,
  upgradeStar = 6,
}

/** Tasks whose progress the client reports, since only it can count them. The server counts the others by itself. */
export const reportedAscendTasks: readonly AscendTask[] = [
  AscendTask.tenWin,
  AscendTask.fiftyWin,
  AscendTask.defeatEnemy,
  AscendTask.deployPlant,
];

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

/** As `reportedAscendTasks`. */
export const reportedRechargeTasks: readonly RechargeTask[] = [
  RechargeTask.fruitLineSwallow,
  RechargeTask.triggerWither,
  RechargeTask.pveTenWin,
  RechargeTask.shellCrushing,
  RechargeTask.useCan,
  RechargeTask.floralSystemHarm,
  RechargeTask.mota_KillPlant,
  RechargeTask.mota_CostSunshine,
  RechargeTask.mota_Attribute,
];

/** What the tasks of the tower's pass count. */
export enum MoTa_TaskGameType {
  MoTa_KillTask = 90,
  MoTa_TowerCeng = 92,
  MoTa_TowerMarkLevel = 93,
  MoTa_CostSunShine = 94,
  MoTa_Attribute_Fruit = 100,
  Mota_Destroy_Shell = 101,
  Mota_Use_Can = 102,
  Mota_Flower_CauseDamage = 103,
  Mota_diaoling = 104,
  Mota_GoIntoBattle_Fruit = 110,
  Mota_GoIntoBattle_Vegetable = 111,
  Mota_GoIntoBattle_Flower = 112,
  Mota_GoIntoBattle_Ke = 113,
  Mota_GoIntoBattle_Ghost = 114,
}

/** What the tasks of the chain for new players count. */
export enum NewPlayerTaskType {
  kill = 1,
  consumeSunshine = 2,
  victory = 3,
  goBattle = 4,
  sellPlant = 5,
  firstCharge = 6,
  useProps = 7,
  getPlant = 8,
  refresh = 9,
  newPlayer = 10,
  sugarcaneAttribute = 11,
  fruitKill = 12,
  BalletAbsorption = 13,
  reachTrophyNum = 14,
  changeSuperPlant = 15,
}
