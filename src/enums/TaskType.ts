/** How often a task can be done: once a day, once a week, or once for ever. */
export enum TaskKind {
  daily = 1,
  weekly = 2,
  achievement = 3,
}

/** What a task counts. The tasks' table names them by these texts. */
export enum TaskType {
  meleeWin = '1',
  meleeGetSilverMedal = '2',
  meleeWinTenTimes = '3',
  drawCard = '4',
  diamondDrawCardOne = '4|1|1',
  diamondDrawCardTen = '4|1|2',
  seedDrawCardOne = '4|2|1',
  seedDrawCardTen = '4|2|2',
  plantUpgrade = '5',
  bossChallenge = '6', // nothing counts it yet
  arenaGame = '7',
  arenaGame1 = '7|1', // by final place
  arenaGame2 = '7|2',
  arenaGame3 = '7|3',
  arenaGame4 = '7|4',
  arenaGame5 = '7|5',
  arenaGame6 = '7|6',
  meleeSellPlant = '8',
  meleeUseProps = '9',
  meleeSyntheticSuperPlant = '10',
  meleeInsistRound = '11',
  arenaDan = '12',
  completeDispatch = '13',
  randomShopBuy = '14',
  loginGame = '15',
  treasureTrove = '16',
  collectPlantGenre = '17',
  participationTreasureTrove = '18',
}
