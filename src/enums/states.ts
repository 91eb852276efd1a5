/** State of a day in a sign-in calendar. */
export enum DayType {
  SIGNED = 0,
  CURDAY = 1,
  CANSIGN = 2,
  CANTSIGN = 3,
}

/** The mode in which a battle map is used: adventure and endless runs, or ranked rooms. */
export enum MAPTOWAY {
  LUANDOU = 1,
  PVP = 2,
}

/** How the player gets a battle map. */
export enum MAPGETWAY {
  PVPSEASION = 1,
  ACTIVE = 2,
  PVESCORE = 3,
}

/** Kinds of shop table rows: each is sold in a place of its own. */
export enum EShopType {
  offers = 1,
  recharge = 2,
  diamonds = 3,
  /** Packs of the recharge activity, small and large, and tickets for its board. */
  totalTopUpWeekGift = 10,
  totalTopUpSeasonGift = 11,
  rechargeTickets = 19,
  newYear = 21,
}

/** State of a step on a reward road. */
export enum ERewardState {
  unmet = 0,
  canGet = 1,
  alreadyGet = 2,
}
