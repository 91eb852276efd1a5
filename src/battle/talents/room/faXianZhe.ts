import { cardsOf } from '#src/battle/core/side/cardPool';
import type { Draw } from '#src/battle/core/side/refreshing';
import { getRandomIndexByObject, randomList } from '#src/framework/data/random';
import type { RoundRow } from '#src/tables/rows/index';
import { RoomTalent } from './RoomTalent';

const TIERS = 6;

/** Brings a plant of the next tier into the shop, unless one that it has brought before still lies there. */
export class faXianZhe extends RoomTalent {
  static override readonly isSilent = true;

  override get isReady(): boolean {
    return this.state.uses < this.numbers[0]!;
  }
  override refreshed(draws: readonly Draw[], { cardLV }: RoundRow): void {
    const { battle, numbers, side } = this;
    const { random } = battle.world;
    const [uses = 0] = numbers;
    if (this.state.uses >= uses || side.shopPlants.some(({ isTalentGet }) => isTalentGet)) return;
    this.state.uses++;
    const tier = Math.min(cardLV + 1, TIERS) - 1;
    const draw = randomList(draws, random);
    if (!draw || cardsOf(side._cardList, tier).length === 0) return;
    side._swap(draw, Number(getRandomIndexByObject(side._cardList[tier]!, random)));
    draw.by = 'isTalentGet';
    this.act();
  }
}
