import { checkShopRefreshParasiticgrassLimit } from '#src/battle/units/parasiticLimit';
import { ActionPlant } from '#src/enums/ActionPlant';
import { isAdventure } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import { getRandomIndexByObject, getRandomIndexByWeight } from '#src/framework/data/random';
import type { CardLevelRow, RoundRow } from '#src/tables/rows/index';
import type { Draw } from './refreshing';
import type { Pool } from './SideState';
import { topic } from './topic';

type Tier = 1 | 2 | 3 | 4 | 5 | 6;
const TIERS: readonly Tier[] = [1, 2, 3, 4, 5, 6];

/** Players who have finished at most this many adventures see more fruits. */
const FRUIT_RUNS = 4;
const MOST_DRAWS = 20;

/** The cards of the pool in one tier; none for a tier that it lacks. */
export const cardsOf = (pool: Pool, tier: number): number[] => Object.keys(pool[tier] ?? {}).map(Number);

/** The cards that can come up: a deck with several copies of each, from which the shop draws. */
export const cardPool = topic(['_cardList'], {
  /** Whether the player owns the card or has it on trial. */
  _hasCard(unitId: number): boolean {
    const { cards } = this.battle.world;
    return cards.level(unitId) > 0 || cards.isTimeCard(unitId);
  },
  _isInPool(unitId: number): boolean {
    const { cards } = this.battle.world;
    return cards.isTimeCard(unitId) || cards.isInTeam(unitId);
  },

  /** Fills the pool with all cards that can come up. */
  _initCardList(): void {
    this._cardList = [];
    for (const card of this.battle.world.tables.cards) {
      const { cardID } = card;
      if (cardID < 0 || !this._isInPool(cardID)) continue;
      const base = card.weight + this.battle.buffCards.getExtraWeight(card);
      this.updateCardList(cardID, base * this._boostOf(card) + this._unseenWeight(card));
    }
  },

  /**
   * The factor by which a card comes up more often: for plants that the player has just bought, and for all fruits
   * while the player is new or has just bought a fruit.
   */
  _boostOf({ cardID, cardType }: CardLevelRow): number {
    const { mode, world } = this.battle;
    const { customer } = world;
    if (customer.getBuyPlantRefreshOff(cardID)) return 3;
    const likesFruits = customer.getAllRoundNum() <= FRUIT_RUNS || customer.isHaveGuoOff();
    return isAdventure(mode) && cardType === PlantCategories.Guo && likesFruits ? 2 : 1;
  },

  /** The extra weight that a card has until the run's shop has shown it. */
  _unseenWeight({ cardID, weight }: CardLevelRow): number {
    if (this._shopShowEdIds.includes(cardID)) return 0;
    const { battle } = this;
    return Math.floor(weight * (battle.world.customer.newCardShare + battle.getPurpleRefreshTimes(cardID)));
  },

  /** Adds copies of a card, or takes them away below 0. Cards that the player doesn't play with never come in. */
  updateCardList(unitId: ActionPlant, copies: number): void {
    const card = this.battle.world.tables.card(unitId);
    if (!card || !this._isInPool(unitId)) return;
    const tier = (this._cardList[card.rank - 1] ??= {});
    tier[unitId] = (tier[unitId] ?? 0) + copies;
  },

  /** Notes that the shop has shown the card. True if that was the first time, and a rune has brought it. */
  _appendToShopShowed(unitId: ActionPlant): boolean {
    const card = this.battle.world.tables.card(unitId);
    if (!card || this._shopShowEdIds.includes(unitId)) return false;
    this.updateCardList(unitId, -this._unseenWeight(card));
    this._shopShowEdIds.push(unitId);
    return this.battle.getPurpleRefreshTimes(unitId) > 0;
  },

  /**
   * How likely each tier is: the full weight is for players who own enough plants of it to fill their team. A team of
   * one school may lack the lowest tiers. They don't come then, since no card could take the place of theirs.
   */
  _tierWeights(row: RoundRow): number[] {
    const { customer, tables } = this.battle.world;
    const owned = [0, 0, 0, 0, 0, 0];
    for (const { cardID, rank } of tables.cards) if (cardID >= 0 && this._hasCard(cardID)) owned[rank - 1]!++;
    const lowest = TIERS.findIndex((_, i) => cardsOf(this._cardList, i).length > 0);
    return TIERS.slice(0, row.cardLV).map((tier, i) =>
      i < lowest ? 0 : row[`rank${tier}`] * Math.min(1, owned[i]! / (customer.editTeams[i] || 1)),
    );
  },

  /** Draws a card for the shop; if possible, none comes three times in one refresh. Null when the pool is empty. */
  _drawCard(weights: readonly number[], drawn: readonly Draw[]): ActionPlant | null {
    const { random } = this.battle.world;
    for (let draws = 1; ; draws++) {
      let tier = getRandomIndexByWeight(weights, random);
      while (tier >= 0 && cardsOf(this._cardList, tier).length === 0) tier--;
      const cards = this._cardList[tier];
      if (!cards) return null;
      const first = Number(getRandomIndexByObject(cards, random));
      const card = checkShopRefreshParasiticgrassLimit(first, cards, this.buyedPlants, random);
      if (draws === MOST_DRAWS || drawn.filter((other) => other.card === card).length < 2) return card;
    }
  },

  /** Draws a card one tier above those of the round, or else from the next lower tier; a panda for an empty pool. */
  _getConfigRandomPlant({ cardLV }: RoundRow): ActionPlant {
    const { random } = this.battle.world;
    for (let tier = cardLV; tier >= 0; tier--) {
      const cards = cardsOf(this._cardList, tier);
      if (cards.length > 0) return cards[Math.floor(random() * cards.length)]!;
    }
    return ActionPlant.pandas;
  },
});
