import { single } from '#src/framework/single';
import * as upper from '#src/upper/Mall';
import type { Mall } from './Mall';
import type { ShopEntrance, ShopEntranceData } from './ShopEntrance';

/** Knows the shop and its mall while they are open, for all who lead there. */
export class MallMgr extends upper.Mall {
  static get Inst(): MallMgr {
    return single(MallMgr);
  }

  instance: Mall | null = null;
  entrance: ShopEntrance | null = null;

  override turnTo(place: ShopEntranceData, seconds?: number): void {
    void this.entrance?.turnTo(place, seconds);
  }
}
