import type { Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Gives free refreshes. */
export class wxgd extends ArenaTalent {
  static override readonly isSilent = true;

  override *use(): Steps {
    const { stage, world } = this.battle;
    const [count = 0] = this.numbers;
    this.done();
    world.run.freeRefreshShopCount += count;
    yield Math.max(this.act(), stage.toShop(this));
    stage.prices();
  }
}
