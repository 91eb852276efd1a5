import type { Steps } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Makes the next foods free. Can't be used while the shop has no food. */
export class tjxj extends ArenaTalent {
  override refusal(): string | null {
    return super.refusal() ?? (this.side.shopFoods.some(({ food }) => food) ? null : '商店里没有道具');
  }
  override *use(): Steps {
    const { stage, world } = this.battle;
    const [count = 0] = this.numbers;
    this.done();
    world.run.skillFreeNum += count;
    const foods = this.side.shopFoods.flatMap(({ food }, place) => (food ? place : []));
    yield Math.max(this.act(), stage.toShop(this, foods));
    stage.prices();
  }
}
