import { gg } from '#src/framework/gg';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { topic } from './topic';

/** The ground on which the rows stand. */
export const ground = topic({
  initGameMap(): void {
    void this._layGround(gg.userMgr.getCurrUsedMap() || 1);
  },
  initBossGameMap(index: number): void {
    void this._layGround(index);
  },
  /** The player may have chosen another one. */
  checkMap(): void {
    if (this.mapIndex !== (gg.userMgr.getCurrUsedMap() || 1)) this.initGameMap();
  },

  /** Until it is there, or when it can't be had, the one before stays. */
  async _layGround(index: number): Promise<void> {
    this.mapIndex = index;
    const prefab = await loadBundleConfig(`${BundleConfigs.resGameMap}/prefabs/GameMap${index}`, 'prefab');
    if (!prefab || !this.isValid || this.mapIndex !== index) return;
    this.map.destroyAllChildren();
    this.map.addChild(prefab.instantiate());
  },
});
