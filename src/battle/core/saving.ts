import type { Stats, UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { Phase } from './BattleState';
import { topic } from './topic';

/** The battle's part of a stored run, with the names that it has there. */
export interface BattleSave {
  plantLeftData: (UnitRecord | null)[];
  /** Plants and items of the shop, by place. */
  shopPlantData?: readonly (object | null)[];
  foodData?: readonly (object | null)[];
  /** What ghosts in the shop are stronger by, in all and by the id of the unit that gives it. */
  addShopGhostData: Stats;
  addShopGhostDataMap: Record<string, Stats>;
}

/** What is missing begins anew. */
export type StoredBattle = { readonly [K in keyof BattleSave]?: BattleSave[K] | null };

const PLACES = 5;

const isKept = ({ name, baseName }: UnitRecord): boolean => ActionPlant[baseName ?? name] > 0;

/** How a run outlives its page. */
export const saving = topic({
  /** A new record at every call. */
  getSaveData(): BattleSave {
    const { shopGhostAddData, shopGhostAddDataMap } = this.left;
    let units = 0;
    const row = this.left.buyedPlants.map((unit) => unit?.getSaveData() ?? null);
    return {
      plantLeftData: row.filter((unit) => !unit || (isKept(unit) && ++units <= PLACES)),
      addShopGhostData: shopGhostAddData,
      addShopGhostDataMap: shopGhostAddDataMap,
    };
  },

  /** Sets the battle up for a preparation. */
  initData(save: StoredBattle): void {
    const { addShopGhostData, addShopGhostDataMap } = save;
    this.left._shopGhostAddData = { hp: 0, att: 0, ...addShopGhostData };
    this.left._shopGhostAddDataMap = {
      ...(addShopGhostDataMap ?? (addShopGhostData && { [ActionPlant.lucidum]: { ...addShopGhostData } })),
    };
    const row = (save.plantLeftData ?? []).filter((unit) => !unit || isKept(unit));
    while (row.length < PLACES) row.push(null);
    this.setRow(row, true);
    this.phase = Phase.prepare;
  },
});
