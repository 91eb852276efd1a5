/*
 * Tables that nothing reads yet.
 */

export enum videoPointGroups {
  Group1 = 1,
  Group2 = 2,
  Group3 = 3,
  Group4 = 4,
  Group5 = 5,
  Group6 = 6,
  Group7 = 7,
  GroupMax = 8,
}

export enum eSpLvTypes {
  Talk = 5,
  TYT = 99,
}

export enum eItemType {
  GuestTables = 1,
  CheckDesk = 2,
  Geeker = 3,
  HotPot = 4,
  Sweet = 5,
  Carpet = 6,
  Geeker2 = 9,
  Shop2_10 = 10,
  Shop2_11 = 11,
  Shop3_14 = 14,
  Geeker3 = 15,
  None = 99,
}

export enum eBannerScene {
  Dailybest = 1,
  moreGame = 2,
  gameOver = 3,
}

export enum eGuideIdx {
  guide0 = 0,
  guide1 = 1,
  guide2 = 2,
  guide3 = 3,
}

export enum eTouchBlockLogPos {
  guide_btnRefresh = 101,
  guide_btnEndReady = 102,
}

export enum eUnforceGuidePos {
  None = 0,
  guide_tip_yg_rest = 1,
  guide_tip_freeplay = 2,
  guide_tip_round_over = 3,
  guide_tip_round3_refresh = 4,
  guide_tip_onsell = 5,
  guide_tip_onMove = 6,
  guide_tip_advice = 7,
  guide_tip_buy = 8,
  guide_tip_danangua = 9,
  guide_tip_putao = 10,
  guide_tip_guitougu = 11,
  guide_tip_zuzi = 12,
}

export enum eTaskType {
  N_MainLv = 1,
  N_ItemLv = 2,
  Fix_ItemLv = 3,
  N_ItemStar = 4,
  Fix_ItemUnlock = 5,
  Fix_Splv = 6,
  Fix_ItemStar = 7,
  SaoDi = 8,
  ClickCat = 9,
  ShopEvt = 10,
  FanTong = 11,
  Lottery = 12,
  ShopLv = 13,
}

export enum eFlagIdxOfBin {
  None = 0,
  Shortcut = 1,
  Max = 2,
}

export const IconName = [
  'cz',
  'zgt',
  'sz',
  'ssh',
  'dxt',
  'ditan',
  'cz',
  'zgz',
  'byjb',
  'sc',
  'tl',
  'dt',
  'ttai',
  'zsj',
  'mt',
  'rsq',
  'lsq',
  'dt',
] as const;

export const StarsTLCD: readonly (readonly [number, number])[] = [
  [110, 5],
  ...Array.from({ length: 11 }, () => [100, 5] as const),
];

/** Plants that the player can get for a video. */
export const VideoAwards: readonly number[] = [24, 71, 66];
