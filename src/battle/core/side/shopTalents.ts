import type { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { getRandomIndexByObject, randomList } from '#src/framework/data/random';
import type { RoundRow } from '#src/tables/rows/index';
import { cardsOf } from './cardPool';
import type { Draw, ShopChange } from './refreshing';
import { emptySlot } from './slots';
import { topic } from './topic';

const TIERS = 6;

/** What changes a shop that the player has asked for, after it was drawn. */
export const shopTalents = topic({
  /** With this blessing every third shop has a copy of a unit on the board. */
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

  /** In ranked rooms the player's talent has its turn. */
  _pvpTalentRefresh(draws: readonly Draw[], row: RoundRow, foods: number): ShopChange {
    const { shopTalent } = this.battle.world;
    this._talentAdmin(draws, row);
    const copies = shopTalent.takeCopies();
    if (copies?.length) {
      shopTalent.worked();
      return this._talentReplicator(copies);
    }
    this._talentDiscoverer(draws, row);
    return this._fill(draws, foods);
  },

  /** Administrators bring a plant of their school, unless one comes anyway or waits frozen. */
  _talentAdmin(draws: readonly Draw[], { cardLV }: RoundRow): void {
    const { random, shopTalent, tables } = this.battle.world;
    const school = shopTalent.getAdminSchool();
    const isOf = (card: number): boolean => tables.card(card)?.cardType === school;
    if (school === null || this.shopPlants.some(({ plantData, suo }) => suo && plantData && isOf(plantData.action)))
      return;
    const own = draws.filter(({ card }) => isOf(card));
    if (own.length === 0 && draws.length > 0) {
      const cards = this._cardList
        .slice(0, cardLV)
        .flatMap((tier, i) => cardsOf(this._cardList, i).filter((card) => tier[card]! > 0 && isOf(card)));
      const draw = randomList(draws, random)!;
      const card = randomList(cards, random);
      if (card === undefined) return;
      this._swap(draw, card);
      own.push(draw);
    }
    for (const draw of own) draw.by = 'admin';
    shopTalent.worked();
  },

  /** The last opponent's plants in place of all others, and no food. */
  _talentReplicator(copies: readonly ActionPlant[]): ShopChange {
    const size = Math.max(this.shopPlants.length, copies.length);
    this.shopPlants = Array.from({ length: size }, () => emptySlot());
    for (const card of copies) this.updateCardList(card, -1);
    return this._fill(
      copies.map((card, place) => ({ place, card, by: 'isReplicator' })),
      0,
    );
  },

  /** One plant of the next tier, while no other that it has found waits in the shop. */
  _talentDiscoverer(draws: readonly Draw[], { cardLV }: RoundRow): void {
    const { random, shopTalent } = this.battle.world;
    if (this.shopPlants.some(({ isTalentGet }) => isTalentGet) || !shopTalent.discovers()) return;
    const tier = Math.min(cardLV + 1, TIERS) - 1;
    const draw = randomList(draws, random);
    if (!draw || cardsOf(this._cardList, tier).length === 0) return;
    draw.card = Number(getRandomIndexByObject(this._cardList[tier]!, random));
    draw.by = 'isTalentGet';
    this.updateCardList(draw.card, -1);
  },
});
