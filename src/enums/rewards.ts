/** The kind of a reward record from the server. */
export enum ERewardTypes {
  props = 1,
  card = 2,
  skin = 3,
  optionalCard = 4,
  randomDrawCard = 5,
  emote = 6,
  talent = 7,
  battleProps = 8,
  mapSkin = 9,
  optionalHaveCard = 10,
  activityOptional = 11,
  rune = 12,
  runeChoose = 13,
  /** One of the plants that only events bring. */
  optionalLimitedCard = 14,
  headBox = 15,
  optionalRareCard = 16,
  optionalSuperRareCard = 17,
  randomCardNumOrdinary = 18,
  randomCardNumRare = 19,
  randomCardNumSuperRare = 20,
  /** One of the plants that a row of `optionalConfig` lists. */
  chooseOptionalTablePlant = 22,
}

/** The kind of an item that the reward widgets show. */
export enum IRewadItemType {
  null = 0,
  prop = 1,
  plant = 2,
  skin = 3,
  chooseCard = 4,
  talent = 5,
  fightProp = 6,
  emoji = 7,
  rune = 12,
  runeChoose = 13,
  chooseLimitPlant = 14,
  chooseOptionalTablePlant = 22,
}

/** Where a battle item is unlocked, when not by a price. */
export enum EFightItemUnlockTypes {
  pvpPass = -1,
  firstRecharge = -2,
  operateActivity = -3,
  luandou = -4,
  trophyReward = -5,
}

export const fightItemUnlockLabels: Readonly<Record<EFightItemUnlockTypes, string>> = {
  [EFightItemUnlockTypes.pvpPass]: '黄金通行证解锁',
  [EFightItemUnlockTypes.firstRecharge]: '首充礼包解锁',
  [EFightItemUnlockTypes.operateActivity]: '运营活动解锁',
  [EFightItemUnlockTypes.luandou]: '乱斗通行证解锁',
  [EFightItemUnlockTypes.trophyReward]: '奖杯指南解锁',
};

/** Newcomer rewards that lend a plant for a while. */
export enum ENewPlayerExperienceCardType {
  card1 = 999,
  card2 = 998,
  card3 = 997,
}

/** The unit id that each of these cards lends. */
export enum ENewPlayerExperienceCardId {
  card1 = 5, // taozi
  card2 = 8, // pitaya
  card3 = 2, // pear
}

/** How the player gets a reward of the trophy road. */
export enum RoadWay {
  free = 1,
  video = 2,
  shop = 3,
  /** With the advanced guide. */
  guide = 4,
}

/** Where players get an item, as its popup lists it. */
export enum ItemWay {
  offers = 1,
  recharge = 2,
  diamondShop = 3,
  skinShop = 4,
  randomShop = 5,
  passBook = 6,
  missions = 7,
  tree = 8,
  nowhere = 9,
  events = 10,
  bosses = 11,
  adventure = 12,
  tasks = 13,
  dailyPicks = 14,
  arena = 15,
  worldBoss = 16,
  signIn = 17,
}
