/** The school of a unit. */
export enum PlantCategories {
  All = -1, // any school, in filters
  Other = 0,
  Guo = 1,
  Flower = 2,
  Ke = 3,
  Cai = 4,
  Ghost = 5,
  Almighty = 99, // counts as every school
}

/** Stands for any school in the levels of bosses and in talents. */
export const ANY_SCHOOL = 100;

export const PlantCategoriesName: Readonly<Partial<Record<PlantCategories, string>>> = {
  [PlantCategories.Other]: '中立',
  [PlantCategories.Guo]: '果系',
  [PlantCategories.Flower]: '花系',
  [PlantCategories.Ke]: '壳系',
  [PlantCategories.Cai]: '菜系',
  [PlantCategories.Ghost]: '亡灵系',
  [PlantCategories.Almighty]: '全能系',
};

/** The style of a whole team. */
export enum TEAMTYPE {
  NONE = -1,
  ALL = 0,
  GUOXI = 1,
  ZHAOHUAN = 2,
  FANJI = 3,
  XIEZHAN = 4,
  GUANTOU = 5,
  GUOKE = 6,
  FLOOR = 7,
  GHOST = 8,
  OTHER = 9,
}

export const TeamName: Readonly<Partial<Record<TEAMTYPE, string>>> = {
  [TEAMTYPE.GUOXI]: '果系流',
  [TEAMTYPE.ZHAOHUAN]: '召唤流',
  [TEAMTYPE.FANJI]: '反击流',
  [TEAMTYPE.XIEZHAN]: '协战流',
  [TEAMTYPE.GUANTOU]: '罐头流',
  [TEAMTYPE.GUOKE]: '果壳流',
  [TEAMTYPE.FLOOR]: '花系流',
  [TEAMTYPE.GHOST]: '亡灵流',
  [TEAMTYPE.OTHER]: '其他派系',
};

/** An extra condition when random team-mates are picked. */
export enum FilterType {
  None = 0,
  SDnum = 1, // only units below the limit of spark charges
}
