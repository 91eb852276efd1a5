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
  getTrammelsNode(): Node {
    return this.mainNode.need('trammels/trammelsNode');
  },
  getChoosePlnatInfoNode(): Node {
    return this.mainNode.need('infoBg');
  },
});
