import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { lastingPlants } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from './randomBoxes';

export interface PlantChoice {
  rarity: PlantRareType;
  /** How many copies the player gets. */
  num: number;
  /** Told the plant that the player chose; not called without a choice. */
  callback: (plantId: number) => void;
  /** In place of all plants of the rarity. */
  plants?: readonly number[] | null;
  receiveObject?: boolean;
  isDuanwu?: boolean;
  /** Plants that the player doesn't own are dimmed. */
  isSetMaskForNotMyPlant?: boolean;
}

const rarityWord = (rarity: PlantRareType): string =>
  ({ [PlantRareType.ordinary]: '', [PlantRareType.rare]: '稀有' })[rarity as 1 | 2] ?? '超稀有';

/** Lets the player choose one plant of a rarity. */
export function openChoosePlantWin(choice: PlantChoice): void {
  const { rarity, num, callback, plants, receiveObject = false, isDuanwu = false } = choice;
  ViewMgr.Inst.showResViewWindow(PanelConfigs.optionalPlant, null, {
    plantListIds: plants ?? lastingPlants(rarity),
    plantNum: num,
    callback: (plantId?: number | null) => plantId && callback(plantId),
    isDuanwu,
    title: `自选${rarityWord(rarity)}精灵`,
    receiveObject,
    isSetMaskForNotMyPlant: choice.isSetMaskForNotMyPlant ?? false,
  });
}
