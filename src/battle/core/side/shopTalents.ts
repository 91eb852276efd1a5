import type { Plant } from '#src/battle/units/Plant';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { randomList } from '#src/framework/data/random';
import type { RoundRow } from '#src/tables/rows/index';
import type { Steps } from '../steps';
import type { Draw, ShopChange } from './refreshing';
import { emptySlot } from './slots';
import { topic } from './topic';

/** Talents and blessings that change a shop after the player has refreshed it. */
export const shopTalents = topic(['shopPlants'], {
  /** With the blessing `ShangShangQian`, every third refresh brings a copy of a unit on the board. */
  _fixChuangZhangBuff(draws: readonly Draw[]): void {
    const { buffCards, world } = this.battle;
    const count = world.customer.refreshShopCountForBigRound_shangshagnqian;
    if (!buffCards.getBuff(BuffCardType.ShangShangQian) || count <= 0 || count % 3 !== 0) return;
    const units = this.buyedPlants.filter(
      (unit) => unit && (this._cardList[unit.getCfgInfo().rank - 1]?.[unit.plantType] ?? 0) > 0,
    );
    const unit = randomList(units, world.random);
    const draw = randomList(draws, world.random);
    if (unit && draw) this._swap(draw, unit.plantType);
  },

  _swap(draw: Draw, card: ActionPlant): void {
    this.updateCardList(card, -1);
    this.updateCardList(draw.card, 1);
    draw.card = card;
  },

  /** Uses the player's talent and stores what it gives. Returns null, or the text that says why it can't be used. */
  useTalent(unit?: Plant, over?: () => void): string | null {
    const { talent } = this;
    const refusal = talent?.refusal(unit) ?? null;
    if (refusal !== null) return refusal;
    this._give(talent?.use(unit) ?? null, over);
    return null;
  },
  /** Runs what the talent gives, null if that takes no time, and stores it. The row isn't at rest before. */
  _give(gift: Steps | null, over?: () => void): void {
    const { clock, world } = this.battle;
    const arrived = (): void => {
      if (gift) this._gifts.delete(gift);
      world.run.keepRun();
      over?.();
    };
    if (gift) {
      this._gifts.add(gift);
      clock.run(gift, arrived);
    } else arrived();
  },

  /** In a match, the player's talent may change the new shop. */
  _talentRefresh(draws: readonly Draw[], row: RoundRow, foods: number): ShopChange {
    const copies = this.talent?.takeCopies() ?? [];
    if (copies.length > 0) {
      for (const { card } of draws) this.updateCardList(card, 1);
      return this._talentReplicator(copies);
    }
    this.talent?.refreshed(draws, row);
    return this._fill(draws, foods);
  },

  /** Fills the shop with the last opponent's plants in place of all others. Foods aren't refreshed. */
  _talentReplicator(copies: readonly ActionPlant[]): ShopChange {
    const size = Math.max(this.shopPlants.length, copies.length);
    this.shopPlants = Array.from({ length: size }, () => emptySlot());
    for (const card of copies) this.updateCardList(card, -1);
    return this._fill(
      copies.map((card, place) => ({ place, card, by: 'isReplicator' })),
      0,
    );
  },
});
