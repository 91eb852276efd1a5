import { randomList } from '#src/framework/data/random';
import type { Draw } from '../kit';
import { ShopTalent } from './ShopTalent';

/** A copy of somebody on the board comes into the shop. */
export class gjcs extends ShopTalent {
  protected override change(draws: readonly Draw[]): void {
    const [unit] = this.battle.getRandomPlant(1, { isLeft: this.isLeft });
    const draw = randomList(draws, this.battle.world.random);
    if (unit && draw) this.offer(draw, unit.plantType);
  }
}
