import { gg } from '#src/framework/gg';
import { playerKey } from '#src/framework/storage/playerKey';
import { readMap } from '#src/framework/storage/storedMap';
import { plantRows } from '#src/player/plants/plantRows';
import { topic } from './topic';

const markedKey = (): string => playerKey('newPlantIds_');
/** Holds "1" once a plant was marked as new, until the player opens the book of plants. */
const unseenKey = (): string => playerKey('newPlantIdsClick_');

/** The "new" mark of a plant, until the player has looked at it or done something with it. */
export const newPlants = topic(['_marked'], {
  /** Called when a record of the plant was stored: marks it as new, or removes the mark. */
  addNewPlant(plantId: number): void {
    if (this.showNewLabel(plantId)) {
      this.hideNewLable(plantId);
      return;
    }
    this._marked = { ...readMap<number>(markedKey()), [plantId]: 1 };
    gg.storage.setItem(markedKey(), JSON.stringify(this._marked));
    gg.storage.setItem(unseenKey(), '1');
    gg.eventManager.emit('CultivateNewUpdate');
  },

  showNewLabel(plantId: number): boolean {
    if (!this._marked[plantId]) return false;
    const own = gg.userMgr.getOwnPlant(plantId);
    return own?.level === 1 && own.excessCardsNum === 0;
  },

  hideNewLable(plantId: number): void {
    if (!this._marked[plantId]) return;
    delete this._marked[plantId];
    gg.storage.setItem(markedKey(), JSON.stringify(this._marked));
    gg.eventManager.emit('CultivateNewUpdate', plantId);
  },

  /** Called when the book of plants is opened. */
  seeNewPlants(): void {
    gg.storage.setItem(unseenKey(), '0');
    gg.eventManager.emit('CultivateNewUpdate');
  },

  allCultivateExistNewRedPoint(): boolean {
    return gg.storage.getItem(unseenKey()) === '1' && plantRows().some(({ id }) => id > 0 && this.showNewLabel(id));
  },
});
