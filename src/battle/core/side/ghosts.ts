import type { Stats } from '#src/battle/units/records';
import { PlantCategories } from '#src/enums/team';
import { topic } from './topic';

/** What ghosts from this side's shop are stronger by. */
export const ghosts = topic(['_shopGhostAddData'], {
  /** A copy. */
  get shopGhostAddData(): Stats {
    return { ...this._shopGhostAddData };
  },

  /** Nothing at all also empties what each unit has given. */
  setShopGhostAddData(hp: number, att: number): void {
    this._shopGhostAddData = { hp, att };
    if (hp !== 0 || att !== 0) return;
    for (const id of Object.keys(this._shopGhostAddDataMap)) this._shopGhostAddDataMap[id] = { hp: 0, att: 0 };
  },

  addShopGhostAddData(hp: number, att: number, giver: number): void {
    const given = (this._shopGhostAddDataMap[giver] ??= { hp: 0, att: 0 });
    for (const stats of [this._shopGhostAddData, given]) {
      stats.hp += hp;
      stats.att += att;
    }
    this._showOffers(({ cardType }) => cardType === PlantCategories.Ghost, 'pulse');
  },

  /** A copy. */
  get shopGhostAddDataMap(): Record<string, Stats> {
    return structuredClone(this._shopGhostAddDataMap);
  },
});
