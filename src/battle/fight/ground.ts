import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { topic } from './topic';

/** The ground on which the rows stand. */
export const ground = topic(['mapIndex'], {
  /** Index of the ground that the player has chosen for this mode. */
  get chosenMap(): number {
    return gg.userMgr.getCurrUsedMap() || 1;
  },
  initGameMap(): void {
    void this._layGround(this.chosenMap);
  },
  initBossGameMap(index: number): void {
    void this._layGround(index);
  },
  /** Changes the ground if the player has chosen another one. */
  checkMap(): void {
    if (this.mapIndex !== this.chosenMap) this.initGameMap();
  },

  /** Loads a ground. The old one stays until the new one is loaded; if that fails, the next fight tries again. */
  async _layGround(index: number, path = `${BundleConfigs.resGameMap}/prefabs/GameMap${index}`): Promise<void> {
    if (this.mapIndex === index) return;
    this.mapIndex = index;
    const prefab = await loadBundleConfig(path, 'prefab');
    if (!this.isValid || this.mapIndex !== index) return;
    if (!prefab) {
      this.mapIndex = -1;
      return;
    }
    this.map.destroyAllChildren();
    this.map.addChild(prefab.instantiate());
  },
});
