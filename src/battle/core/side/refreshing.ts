import type { FoodName } from '#src/battle/foods/Food';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE, RICH_MODES } from '#src/enums/run';
import { FoodType } from '#src/enums/skill';
import type { RoundRow } from '#src/tables/rows/index';
import { cardsOfLesson, cardsOfTraining } from './practiceShop';
import { scriptedOffers } from './scriptedOffers';
import { emptySlot, type ShopPlantSlot } from './slots';
import { topic } from './topic';

/** A plant that comes into the shop. */
export interface Draw {
  place: number;
  card: ActionPlant;
  /** The talent of a ranked room that has brought it. */
  by?: 'isReplicator' | 'isTalentGet' | 'admin';
  /** The card that is seen there first, before a talent of the arena changes it. */
  first?: ActionPlant;
  /** Level of the plant, from 1; that of the player's card when absent. */
  star?: number;
}

/** The places of the shop that a refresh has changed. */
export interface ShopChange {
  plants: number[];
  foods: number[];
  /** Plants that a talent has brought, and those that a rune has, for the first time in the run. */
  byTalent: number[];
  byRune: number[];
  /** Plants that are seen before a talent of the arena changes them. */
  first: { place: number; card: ActionPlant }[];
}

const LAST_ROUND = 9999;
const PRACTICE_PLACES = 5;
const TRAINING_FOODS = 2;

const idsOf = (list: string | null | undefined): number[] => list?.split(',').map(Number).filter(Boolean) ?? [];

/** How the shop is filled. */
export const refreshing = topic({
  /** The table row of the round that decides what the shop offers. */
  get refreshRow(): RoundRow {
    const { run } = this.battle.world;
    return run.getRoundConfig(RICH_MODES.includes(this.battle.mode) ? LAST_ROUND : run.getRound());
  },

  /** Refreshes the shop, paid for by the player (`isManual`) or for a new round. Frozen places stay as they are. */
  refreshShop(isManual = false): ShopChange {
    const change = this._refreshAll(isManual);
    this.battle.world.run.keepRun();
    return change;
  },

  /** Refreshes the shop if it offers plants that the player has taken out of the team since. */
  followTeam(): void {
    const { cards } = this.battle.world;
    const isLeftOver = ({ plantData, suo }: ShopPlantSlot): boolean =>
      !!plantData && !suo && cards.level(plantData.action) > 0 && !this._isInPool(plantData.action);
    if (this.shopPlants.some(isLeftOver)) this.refreshShop();
  },

  _refreshAll(isManual: boolean): ShopChange {
    const { mode, world } = this.battle;
    const { practice, random, run } = world;
    run.setIsNewNeedEff(mode === GAMEMODE.teach);
    if (mode === GAMEMODE.test) {
      const draws = cardsOfTraining(this._openPlaces(PRACTICE_PLACES), practice.getTestCards(), world.tables, random);
      return this._fill(draws, TRAINING_FOODS, practice.getTestStar() + 1);
    }
    if (mode === GAMEMODE.teach)
      return this._fill(cardsOfLesson(this._openPlaces(PRACTICE_PLACES), practice, random), 0, 1);
    return this._nomalModeRefresh(isManual);
  },

  _nomalModeRefresh(isManual: boolean): ShopChange {
    const { mode, world } = this.battle;
    const { cards, customer, run } = world;
    const row = this.refreshRow;
    const round = run.getRound();
    const isFirstRun = mode === GAMEMODE.nomal && customer.getAllRoundNum() === 0;
    const { offers, isLesson, hasTrial } = scriptedOffers({
      mode,
      round,
      isManual,
      customer,
      isOwned: (unitId) => cards.level(unitId) > 0,
      isTimeCard: (unitId) => cards.isTimeCard(unitId),
    });
    run.setIsNewNeedEff(hasTrial);
    // When a round begins, the player holds no plant of the shop, and plants that were free cost again.
    for (const slot of isManual ? [] : this.shopPlants) {
      slot.isFree = false;
      if (!isLesson) slot.muteTouch = false;
    }
    if (!isManual && isFirstRun && round === 3) customer.refreshShop_count = 0;

    const weights = this._tierWeights(row);
    const draws: Draw[] = [];
    for (const place of this._openPlaces(isLesson ? Math.min(row.shopNum, offers.length) : row.shopNum)) {
      const card = offers.shift() ?? this._drawCard(weights, draws);
      if (card === null) {
        world.tell('shopIsEmpty');
        break;
      }
      this.updateCardList(card, -1);
      draws.push({ place, card });
    }
    const wishes = idsOf(run.debugShopList);
    if (wishes.length > 0) for (const [i, draw] of draws.entries()) draw.card = wishes[i] ?? wishes.at(-1)!;
    const foods = isFirstRun && round <= 2 ? 0 : row.foodNum;
    if (!isManual) return this._fill(draws, foods);
    if (this.talent) return this._talentRefresh(draws, row, foods);
    this._fixChuangZhangBuff(draws);
    return this._fill(draws, foods);
  },

  /**
   * Brings the shop to `size` places, empties those that aren't kept, and returns them. Their cards can come up again.
   */
  _openPlaces(size: number): number[] {
    const open: number[] = [];
    this.shopPlants.length = Math.min(size, this.shopPlants.length);
    for (let place = 0; place < size; place++) {
      const slot = (this.shopPlants[place] ??= emptySlot());
      const { muteTouch, plantData, suo } = slot;
      slot.isReplicator = false;
      if (plantData && (suo || muteTouch)) continue;
      if (plantData) this.updateCardList(plantData.action, 1);
      this.shopPlants[place] = emptySlot();
      open.push(place);
    }
    return open;
  },

  /** Fills the places of the shop. Plants get the level `star`; without it, that of the player's own cards. */
  _fill(draws: readonly Draw[], foods: number, star?: number): ShopChange {
    const change: ShopChange = { plants: [], foods: [], byTalent: [], byRune: [], first: [] };
    for (const { by, card, first, place, star: ownStar } of draws) {
      const slot = this._putOffer(place, card, ownStar ?? star);
      if (by === 'isReplicator' || by === 'isTalentGet') slot[by] = true;
      change.plants.push(place);
      if (by) change.byTalent.push(place);
      if (first) change.first.push({ place, card: first });
      if (this._appendToShopShowed(card)) change.byRune.push(place);
    }
    const wishes = idsOf(this.battle.world.run.debugShopFoodList);
    for (let place = 0; place < foods; place++) {
      if (this.shopFoods[place]?.suo) continue;
      const food = wishes[place] ?? this._drawFood();
      const name = food && (FoodType[food] as FoodName);
      this.shopFoods[place] = { suo: false, food: name ? this.battle.createFood({ name }) : null };
      change.foods.push(place);
    }
    return change;
  },

  _putOffer(place: number, action: ActionPlant, star?: number) {
    const cultivateLV = star ?? (this.battle.world.cards.level(action) || 1);
    return (this.shopPlants[place] = emptySlot({ action, cultivateLV, ...this._addShopPlantBuffData }));
  },

  /**
   * For a unit that has become super: a plant from one tier above those of the round comes to the first empty place that
   * is open in this round. In modes whose shop offers all from the start, the round counts here all the same. Returns
   * that place; null when none was free.
   */
  refreshShopOne(): ShopPlantSlot | null {
    const { mode, stage, world } = this.battle;
    const row = world.run.getRoundConfig(world.run.getRound());
    let place = 0;
    while (this.shopPlants[place]?.plantData) place++;
    if (mode === GAMEMODE.test || place >= row.shopNum) return null;
    const card = this._getConfigRandomPlant(row);
    if (card !== ActionPlant.pandas) this.updateCardList(card, -1);
    const slot = this._putOffer(place, card);
    this._appendToShopShowed(card);
    stage.shop(place, 'new');
    return slot;
  },
});
