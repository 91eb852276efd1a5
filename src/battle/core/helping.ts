import type { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { topic } from './topic';

/** The unit that helps the player's row in the tower. */
export const helping = topic(['_helper'], {
  /** The helper that the player has chosen. The choice may change at any time. */
  get helper(): TowerHelpPlant | null {
    const id = this.world.tower.helper;
    if (id !== (this._helper?.plantType ?? null)) {
      this._helper?.destroy();
      this._helper = id === null ? null : this._createHelper(id);
    }
    return this._helper;
  },

  /** Makes the helper; null if the tables have none with this id. */
  _createHelper(id: number): TowerHelpPlant | null {
    const name = ActionPlant[id] as PlantName;
    return this.world.tables.helper(id) ? (this.createUnit({ name }, true) as TowerHelpPlant | null) : null;
  },
});
