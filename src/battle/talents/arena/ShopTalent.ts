import { type BattleEvent, type Draw, SkillTime } from '../kit';
import { ArenaTalent } from './ArenaTalent';

/** Changes what the shop offers with every few refreshes of this round. */
export abstract class ShopTalent extends ArenaTalent {
  protected abstract change(draws: readonly Draw[]): void;

  override refreshed(draws: readonly Draw[]): void {
    const [every = 0, times = 0] = this.numbers;
    if (this.isOver) return;
    const count = ++this.state.count;
    if (count % every === 0 && count <= every * times) this.change(draws);
  }
  /** Replaces a drawn offer by this card, at a level other than the player's if `star` says so. */
  protected offer(draw: Draw, card: number, star?: number): void {
    draw.first = draw.card;
    draw.star = star;
    this.side._swap(draw, card);
    draw.by = 'admin';
    this.act();
  }
  override hear({ eventTime }: BattleEvent): null {
    if (eventTime === SkillTime.EndBeiZhan) this.done();
    return null;
  }
}
