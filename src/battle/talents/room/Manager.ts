import { cardsOf } from '#src/battle/core/side/cardPool';
import type { Draw } from '#src/battle/core/side/refreshing';
import type { PlantCategories } from '#src/enums/team';
import { randomList } from '#src/framework/data/random';
import type { RoundRow } from '#src/tables/rows/index';
import { RoomTalent } from './RoomTalent';

/** Every few shops have a plant of its school, unless one waits frozen. */
export abstract class Manager extends RoomTalent {
  static override readonly isSilent = true;
  override readonly fullFor = 2.4;
  protected abstract readonly school: PlantCategories;

  protected override get every(): number {
    return this.numbers[0]!;
  }

  override refreshed(draws: readonly Draw[], { cardLV }: RoundRow): void {
    const { random, tables } = this.battle.world;
    const { school, side } = this;
    const isOf = (card: number): boolean => tables.card(card)?.cardType === school;
    const isFrozen = side.shopPlants.some(({ plantData, suo }) => suo && plantData && isOf(plantData.action));
    this.count();
    if (!this.isFull || isFrozen) return;
    const own = draws.filter(({ card }) => isOf(card));
    if (own.length === 0) {
      const pool = side._cardList;
      const cards = pool.slice(0, cardLV).flatMap((tier, i) => cardsOf(pool, i).filter((card) => tier[card]! > 0));
      const draw = randomList(draws, random);
      const card = randomList(cards.filter(isOf), random);
      if (!draw || card === undefined) return;
      side._swap(draw, card);
      own.push(draw);
    }
    for (const draw of own) draw.by = 'admin';
    this.act();
  }
}
