import type { FoodRecord } from '#src/battle/foods/Food';
import { renewShopChange } from '#src/battle/talents/gifts';
import { ROW_SIZE, type Stats, type UnitRecord } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { Battle } from './Battle';
import { Phase } from './BattleState';
import type { ShopBasic } from './side/SideState';
import { emptySlot } from './side/slots';
import { topic } from './topic';

/** A plant in the shop, as a run keeps it. */
interface OfferSave {
  name: PlantName;
  cultivateLV: number;
  other: { suo: boolean; isFree: boolean; plantOther: Stats };
}

/** The battle's part of a stored run, with the names that it has there. */
export interface BattleSave {
  plantLeftData: (UnitRecord | null)[];
  shopPlantData: (OfferSave | null)[];
  foodData: (FoodRecord | null)[];
  guanTouData: (FoodRecord | null)[];
  /** Cards that the run's shop has shown. */
  shopShowEdPlantId: number[];
  /** Strength that the run has added to the shop's plants: to all, to those that came later, and to single schools. */
  addShopPlantData: ShopBasic;
  addShopPlantBuff: Stats;
  flower_addShopPlantData: Stats;
  parasiticgrass_addShopPlantData: Stats;
  /** The strength that the run has added to ghosts: the sum, and its parts by the id of the unit that gave them. */
  addShopGhostData: Stats;
  addShopGhostDataMap: Record<string, Stats>;
}

/** Missing members have the values of a new run. */
export type StoredBattle = { readonly [K in keyof BattleSave]?: BattleSave[K] | null };

const isKept = ({ name, baseName }: UnitRecord): boolean => ActionPlant[baseName ?? name] > 0;

/** How the battle of a run is stored and restored. */
export const saving = topic(['phase'], {
  /** Returns a new record at every call. */
  getSaveData(): BattleSave {
    const { left } = this;
    let units = 0;
    const row = left.buyedPlants.map((unit) => unit?.getSaveData() ?? null);
    return {
      plantLeftData: row.filter((unit) => !unit || (isKept(unit) && ++units <= ROW_SIZE)),
      shopPlantData: left.shopPlants.map(({ isFree, plantData, suo }) => {
        if (!plantData) return null;
        const { action, att, cultivateLV, hp } = plantData;
        const name = ActionPlant[action] as PlantName;
        return { name, cultivateLV, other: { suo, isFree, plantOther: { hp, att } } };
      }),
      foodData: left.shopFoods.map(({ food, suo }) => food && { ...food.getSaveData(), suo }),
      guanTouData: left.guanTouFoods.map((can) => can?.getSaveData() ?? null),
      shopShowEdPlantId: [...left._shopShowEdIds],
      addShopPlantData: { ...left._addShopPlantBasicData },
      addShopPlantBuff: { ...left._addShopPlantBuffData },
      flower_addShopPlantData: { ...left._flower_addShopPlantData },
      parasiticgrass_addShopPlantData: { ...left._parasiticgrass_addShopPlantData },
      addShopGhostData: left.shopGhostAddData,
      addShopGhostDataMap: left.shopGhostAddDataMap,
    };
  },

  /**
   * Returns what the next preparation will begin with, while the end of the fight is still shown. `next` is a spare
   * battle for working it out, and is destroyed.
   */
  getSaveAfterFight(next: Battle): BattleSave {
    next.setRow(this.left.getFoughtRow(), true);
    next.left.clearTempPlant();
    const { plantLeftData } = next.getSaveData();
    next.destroy();
    return { ...this.getSaveData(), plantLeftData, guanTouData: [] };
  },

  /** Sets the battle up for a preparation. A new run has an empty shop. */
  initData(save: StoredBattle): void {
    const { left } = this;
    this._initBonuses(save);
    left._shopShowEdIds = [...(save.shopShowEdPlantId ?? [])];
    left._initCardList();
    left._initFoodList();
    const row = (save.plantLeftData ?? []).filter((unit) => !unit || isKept(unit));
    while (row.length < ROW_SIZE) row.push(null);
    for (const [place, unit] of this.setRow(row, true).entries()) {
      if (!unit) continue;
      renewShopChange(unit, row[place]?.cultivateLV);
      left.updateCardList(unit.plantType, -unit.getEatSelfNum() - 1);
      left.updateCardList(ActionPlant.parasiticgrass, -unit.parasiticTimes);
    }
    left.trammelsMgr.update();
    left.guanTouFoods = (save.guanTouData ?? []).map((can) => can && this.createFood(can));
    this._initShop(save);
    this.phase = Phase.prepare;
  },

  _initBonuses(save: StoredBattle): void {
    const { left } = this;
    const { addShopGhostData: ghosts, addShopGhostDataMap: givers } = save;
    left._addShopPlantBasicData = { hp: 0, att: 0, dotHp: 0, dotAtt: 0, ...save.addShopPlantData };
    left._addShopPlantBuffData = { hp: 0, att: 0, ...save.addShopPlantBuff };
    left._flower_addShopPlantData = { hp: 0, att: 0, ...save.flower_addShopPlantData };
    left._parasiticgrass_addShopPlantData = { hp: 0, att: 0, ...save.parasiticgrass_addShopPlantData };
    left._shopGhostAddData = { hp: 0, att: 0, ...ghosts };
    left._shopGhostAddDataMap = structuredClone(givers ?? (ghosts ? { [ActionPlant.lucidum]: ghosts } : {}));
  },

  _initShop({ foodData, shopPlantData }: StoredBattle): void {
    const { left } = this;
    if (!shopPlantData) return;
    if (shopPlantData.length === 0) {
      left._refreshAll(false);
      return;
    }
    left.shopPlants = shopPlantData.map((offer) => {
      if (!offer) return emptySlot();
      const { cultivateLV, name, other } = offer;
      const action = ActionPlant[name];
      left.updateCardList(action, -1);
      const { hp = 0, att = 0 } = other.plantOther ?? {};
      // The player may have upgraded the card since: the bought unit will have the new stars.
      const stars = this.world.cards.level(action, this.mode, cultivateLV) || cultivateLV;
      return { ...emptySlot({ action, cultivateLV: stars, hp, att }), suo: other.suo, isFree: other.isFree };
    });
    left.shopFoods = (foodData ?? []).map((food) => ({ food: food && this.createFood(food), suo: !!food?.suo }));
  },
});
