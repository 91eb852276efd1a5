import { Component } from '#engine';
import { gg } from '#src/framework/gg';
import { CustomSprite } from '../widgets/CustomSprite';

/** The coin of the current season. */
export class seasonCoinSp extends Component {
  static override readonly className: string = 'seasonCoinSp';

  override onLoad(): void {
    const coin = this.node.getComponent(CustomSprite);
    if (coin) coin.index = gg.userMgr.getCurrentSeaon() - 1;
  }
}
