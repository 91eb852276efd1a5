import type { Node } from '#engine';
import { topic } from './topic';

/** Pieces of the panel that others point at. */
export const access = topic({
  /** Effects of the preparation lie here. */
  getSenceTopTempNode(): Node {
    return this.mainNode.need('tempNode');
  },
  getStartBtn(): Node {
    return this.mainNode.need('startBtn');
  },
  getRefreshBtn(): Node {
    return this.mainNode.need('leftNode/refreshBtn');
  },
  getSellBtn(): Node {
    return this.mainNode.need('leftNode/sellBtn');
  },
  /** The counter of the sunshine. */
  getYgParent(): Node {
    return this.mainNode.need('topYg');
  },
  getChoosePlnatInfoNode(): Node {
    return this.mainNode.need('infoBg');
  },

  /** Nothing is chosen any more, and what told about it is gone. */
  hideAll(): void {
    this._chooseShopIndex = -1;
    this._chooseSelfIndex = -1;
    this._chooseShopFoodIndex = -1;
    this._chooseGTFoodIndex = -1;
    this.hideInfos();
    this._hideBuffInfo();
    this._hideTrammelsInfo();
  },
});
