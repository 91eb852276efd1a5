import { gg } from '#src/framework/gg';
import { readMap } from '#src/framework/storage/storedMap';
import { plantRows } from '#src/player/plants/plantRows';
import { topic } from './topic';

const MARKED = 'newPlantIds';
/** Storage key: "1" once a plant was marked as new, until the player opens the book of plants. */
const UNSEEN = 'newPlantIdsClick';

/** The "new" mark of a plant, until the player has looked at it or done something with it. */
export const newPlants = topic(['_marked'], {
  get _newPlants(): Record<string, number> {
    return (this._marked ??= readMap<number>(MARKED));
  },

  /** Called when a record of the plant was stored: marks it as new, or removes the mark. */
  addNewPlant(plantId: number): void {
    if (this.showNewLabel(plantId)) {
      this.hideNewLable(plantId);
      return;
    }
    this._newPlants[plantId] = 1;
    gg.storage.setItem(MARKED, JSON.stringify(this._newPlants));
    gg.storage.setItem(UNSEEN, '1');
    gg.eventManager.emit('CultivateNewUpdate');
  },

  showNewLabel(plantId: number): boolean {
    if (!this._newPlants[plantId]) return false;
    const own = gg.userMgr.getOwnPlant(plantId);
    return own?.level === 1 && own.excessCardsNum === 0;
  },

  hideNewLable(plantId: number): void {
    if (!this._newPlants[plantId]) return;
    delete this._newPlants[plantId];
    gg.storage.setItem(MARKED, JSON.stringify(this._newPlants));
    gg.eventManager.emit('CultivateNewUpdate', plantId);
  },

  /** Called when the book of plants is opened. */
  seeNewPlants(): void {
    gg.storage.setItem(UNSEEN, '0');
    gg.eventManager.emit('CultivateNewUpdate');
  },

  allCultivateExistNewRedPoint(): boolean {
    return gg.storage.getItem(UNSEEN) === '1' && plantRows().some(({ id }) => id > 0 && this.showNewLabel(id));
  },
});
