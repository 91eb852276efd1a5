import type { Node } from '#engine';
import { topic } from './topic';

/** Nodes of the panel that the tutorial and other code ask for. */
export const access = topic({
  /** Returns the layer for effects of the preparation. */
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
    return this.mainNode.need('sellBtn');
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
