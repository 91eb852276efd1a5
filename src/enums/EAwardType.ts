/**
 * The kinds of item that the reward popup lists and credits.
 * Below 100 it is the id of the item itself; from 100 on it is a category whose id stands beside it.
 */
export enum EAwardType {
  NULL = 0,
  JEWEL = 1,
  GOLD = 2,
  SKINCHIP = 3,
  BOX3 = 4,
  BOX2 = 5,
  BOX1 = 6,
  GOLDSEE = 7,
  MEDICAL = 8,
  PACKET = 9,
  SUNCARD = 10,
  PERFECTSTART = 11,
  ADFREE = 12,
  PASSEXP = 13,
  PLAYEXP = 14,
  VIT = 15,
  PVPTICK = 16,
  PVPLEVEL = 17,
  BOX4 = 18,
  pvpGold = 19,
  ancientCrystal = 20,
  Lottery = 25,
  LimitScore = 26,
  RoadToGrowth = 27,
  DuanWuIntegral = 28,
  DiamondOneDrawTicket = 29,
  DiamondTenDrawTicket = 30,
  RuneExp = 31,
  BlueRunePiece = 32,
  PurpleRunePiece = 33,
  OrangeRunePiece = 34,
  MotaExp = 35,
  MeleeRankCoin = 47,
  PvePassZk = 48,
  RuneLuckyScroll = 49,
  normalHaveCardOptional = 64,
  rareHaveCardOptional = 65,
  superRareHaveCard = 66,
  normalAllCardOptional = 67,
  rareAllCard = 68,
  superRareAllCard = 69,
  squallCoin = 70,
  perfectAdCard = 71,
  lookRightCard = 72,
  newYear = 73,

  PLANT = 100,
  PLANTCHIP = 101,
  PLANTSKIN = 102,
  EMOJI = 103,
  TALENT = 104,
  FIGHTPROP = 105,
  RUNE = 106,
  HEADBOX = 107,
}

export interface AwardItem {
  type: EAwardType;
  /** For the categories, the id of the plant, skin goods, emoji, talent, battle item, rune or head box. */
  cardid: number | null;
  num: number;
  /** A bonus: plant, gold and diamond cells show their "extra" badge. */
  isExtra?: boolean;
  /** Shown, but not credited. */
  muteSave?: boolean;
}
