import { randomList } from '#src/framework/data/random';
import type { Draw } from '../kit';
import { ShopTalent } from './ShopTalent';

/** Brings a card of a plant that stands on the board into the shop. */
export class gjcs extends ShopTalent {
  protected override change(draws: readonly Draw[]): void {
    const [unit] = this.battle.getRandomPlant(1, { isLeft: this.isLeft });
    const draw = randomList(draws, this.battle.world.random);
    if (unit && draw) this.offer(draw, unit.plantType, unit.star);
  }
}
