/** How rare a plant is. */
export enum PlantRareType {
  None = 0,
  ordinary = 1,
  rare = 2,
  superRare = 3,
}

/** Items that hold a random plant. */
export enum RandDomBoxId {
  Rare = 22,
  SuperRare = 23,
  Ordinary = 24,
  OrdinaryFruit = 59,
  Ordinary2 = 60,
  Rare2 = 61,
  SuperRare2 = 62,
  RareFruit = 63,
}

const rarities: Readonly<Record<RandDomBoxId, PlantRareType>> = {
  [RandDomBoxId.Rare]: PlantRareType.rare,
  [RandDomBoxId.SuperRare]: PlantRareType.superRare,
  [RandDomBoxId.Ordinary]: PlantRareType.ordinary,
  [RandDomBoxId.OrdinaryFruit]: PlantRareType.ordinary,
  [RandDomBoxId.Ordinary2]: PlantRareType.ordinary,
  [RandDomBoxId.Rare2]: PlantRareType.rare,
  [RandDomBoxId.SuperRare2]: PlantRareType.superRare,
  [RandDomBoxId.RareFruit]: PlantRareType.rare,
};

/** How rare the plant in a box is; `None` for every other item. */
export const getPropsQuality = (itemId: number): PlantRareType =>
  rarities[itemId as RandDomBoxId] ?? PlantRareType.None;
