/**
 * The rows of `globalConfig`, the server's settings, by what they hold. The row of a feature says what opens it, and what
 * stamina a start takes.
 */
export enum GlobalSetting {
  adventure = 1,
  adventureBook = 2,
  mission1 = 3,
  bossChallenge = 4,
  mission2 = 5,
  shopPlace5 = 6, // of the random shop
  mission3 = 7,
  shopPlace6 = 8,
  mission4 = 9,
  monthlyCard = 11,
  worldBossReward = 14, // for all who took part, when the boss falls
  worldBossChallenges = 15, // each time that a boss comes
  worldBoss = 16,
  levelPackage = 17,
  roomWinVideos = 22, // videos a day, for more points after a victory
  passLevels = 23, // the most that play brings to the pass of a season in a day
  roomLossVideos = 24, // videos a day, for keeping the points after a defeat
  rankedRooms = 25,
  clubWelcome = 29, // rewards for the first likes in the game club
  clubDays = 30, // rewards for days in the game club
  noticeMinutes = 32, // for which a notice from the operators scrolls
  trainingGround = 35,
  videoPrice = 41, // diamonds, when the platform has no video
  summoningTree = 42,
  secretTreasure = 60, // and with it the endless mode
  rechargeGift = 61, // free each day of the recharge activity
  luckyDrawCosts = 62, // tickets for each draw of the recharge activity
  rechargeActivity = 65,
  lessons = 66,
  heroDrawCosts = 67, // crystals for each draw of the event about a chosen plant
  limitedEvents = 70,
  newCardShare = 71, // extra weight of a plant that the shop hasn't shown yet in a run
  towerStartSunshine = 72,
  towerRoundSunshine = 73,
  tower = 74,
  runes = 75,
  rankedWeek = 83,
  runeActivity = 86,
  rechargeGiftRune = 87, // in place of `rechargeGift`, while the activity is about runes
  mission5 = 93,
  lentStars = 96, // of the plants that the ranked rooms lend
  risingStar = 105,
  dungeons = 106,
  quickMissions = 107, // stamina for some hours of all missions at once
  towerSeeds = 110, // extra ones of a new lianpeng
  freeDraws = 111, // drawn rounds of a run that cost no lives
  trial = 112, // of the tournament: the damage that earns a place, the boss, and the rounds
  tournament = 113,
  endlessMultiple = 114, // the highest factor on the rewards, and its price in diamonds
  arenaStartSunshine = 116, // when a lineup for the arena is built
  arenaRoundSunshine = 117,
  arenaRounds = 118,
  arenaWinVideos = 119,
  arena = 126,
  rechargeOffer = 127, // trophies from which the recharge activity opens by itself
  rechargeGiftTotal = 128, // in place of `rechargeGift`, while the activity is about all payments
  bossStartSunshine = 131,
  bossLives = 132,
  bossPlants = 133, // the fewest that a team needs
  marketLimits = 134,
  towerSweep = 136, // stamina
}

const { mission1, mission2, mission3, mission4, mission5 } = GlobalSetting;

/** What opens each mission. They open one after the other. */
export const missionDoors: readonly GlobalSetting[] = [mission1, mission2, mission3, mission4, mission5];
