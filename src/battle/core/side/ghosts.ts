import type { Stats } from '#src/battle/units/records';
import { PlantCategories } from '#src/enums/team';
import { topic } from './topic';

/** The strength that the run has added to ghosts from this side's shop. */
export const ghosts = topic(['_shopGhostAddData'], {
  /** A copy: changes to it don't reach the side. */
  get shopGhostAddData(): Stats {
    return { ...this._shopGhostAddData };
  },

  /** Sets the sum of what ghosts get. Two zeros also clear what each unit has given. */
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

  /** A copy: changes to it don't reach the side. */
  get shopGhostAddDataMap(): Record<string, Stats> {
    return structuredClone(this._shopGhostAddDataMap);
  },
});
