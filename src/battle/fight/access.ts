import type { Node } from '#engine';
import { UnitView } from '#src/battle/screen/UnitView';
import type { Plant } from '#src/battle/units/Plant';
import { topic } from './topic';

/** Nodes of the panel that the tutorial and other code ask for. */
export const access = topic({
  getLeftFightNode(): Node {
    return this.screen.node.need('fightLeftList');
  },
  getRightFightNode(): Node {
    return this.screen.node.need('fightRightList');
  },
  /** Returns the layer for effects of the fight. */
  getSenceTopTempNode(): Node {
    return this.screen.node.need('tempNode');
  },
  getQucikBtn(): Node {
    return this._button('quickBtn');
  },
  /** Returns a button of the row below the round's number. */
  _button(name: string): Node {
    return this.gameUINode.need(`top/buttons/${name}`);
  },
  getPlantNode(unit: Plant): Node {
    return UnitView.of(unit).node;
  },
  getGuideTeamTypeNode(isLeft: boolean): Node {
    return this._head(isLeft).need('teamtype');
  },
  _head(isLeft: boolean): Node {
    return this.gameUINode.need(isLeft ? 'left/plate' : 'right/plate');
  },
});
