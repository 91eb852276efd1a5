import { type Node, stopTweens, tween } from '#engine';
import type { Bought, Fed, Refusal } from '#src/battle/core/side/trading';
import { UnitView } from '#src/battle/screen/UnitView';
import type { EffectName } from '#src/battle/units/effects';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EnoughType } from '#src/enums/GameConfigs';
import { GainedBy, SpentOn, SunshineFlow } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { did } from '#src/upper/deeds';
import { topic } from './topic';

/** The shine of a plant's card as it is bought, by rarity. */
const shines: Readonly<Record<number, EffectName>> = { 1: 'beixuankpai1', 2: 'beixuankpai2' };

/** What the player does with shop and board. The methods return true when it has been done. */
export const trading = topic({
  /** Buys a plant of the shop for a place of the row. `fade`: seconds that the card takes to vanish. */
  buyShopItemToSlef(shopPlace: number, place: number, fade = 0.3, isByDrag = false): boolean {
    const { left } = gg.gameMgr.battle;
    const card = this.cellOf(this.shopNode, shopPlace);
    const done = left.buyPlant(shopPlace, place, this.getBuyPlantCost(), () => this._afterPurchase(done));
    if (typeof done === 'string') {
      this._refuse(done, card.need('price'), () => this.showenoughView(EnoughType.ToPlant, shopPlace, place));
      return false;
    }
    const { unit, host, cost } = done;
    const isGrass = host !== null && host.plantType !== unit.plantType;
    // A parasitic grass joins a unit without any sound or shine of the shop's.
    const isQuiet = host !== null && unit.plantType === ActionPlant.parasiticgrass;
    if (isByDrag && host && !isGrass) this.hand.giveTo(this.cellOf(this.buyedNode, done.place));
    else this.hand.putDown();
    const shine = shines[unit.getCfgInfo().quality] ?? 'beixuankpai';
    this.screen.sparkle(card, shine);
    this.onShopUIRefresh(shopPlace, fade);
    this.hideAll();
    const sound = unit.plantType === ActionPlant.bbseed ? 'game/bbseedDownPlant' : 'game/newDownPlant';
    if (!isQuiet) gg.audioMgr?.playEffect(sound);
    if (!host) {
      this.screen.drawRow();
      UnitView.of(unit).pop();
      unit.showOwnStates();
    }
    if (!isQuiet) this.screen.effect(shine, host ?? unit, 0, {});
    this._pay(cost, SpentOn.plant);
    did('plantBought', unit.plantType, unit.getCfgInfo().cardType, isGrass);
    this.onBuyPlant(unit, host ?? undefined);
    return true;
  },

  _afterPurchase(done: Bought | Refusal): void {
    if (typeof done === 'string' || !this.isValid) return;
    const { host, unit } = done;
    if (!host) this.onBuyActionOver();
    else if (host.plantType === unit.plantType) this.onHeChengOver(host);
    else this.onParasiticgrassPossession(host);
  },

  /** Moves a unit to another place, or merges it with its own kind there. */
  changePlantPos(from: number, to: number): boolean {
    const { left } = gg.gameMgr.battle;
    const host = left.getBuyedItemData(to);
    const done = left.moveUnit(from, to, () => {
      if (this.isValid && host) this.onHeChengOver(host);
    });
    if (!done) return false;
    if (done === 'merged') {
      this.onMoveHecheng();
      this.hand.giveTo(this.cellOf(this.buyedNode, to));
    } else {
      this.hand.putDown();
      gg.audioMgr?.playEffect('game/downPlant');
    }
    this.screen.drawRow();
    this.hideAll();
    this._tellGuide('moved');
    return true;
  },

  /** Sells the chosen unit. */
  onSellClick(): boolean {
    if (this._btnMuteClick) return false;
    this._onBtSound();
    const place = this._chosen ? this._placeNow(this._chosen) : -1;
    const cell = this.buyedNode.child(`cell${place}`);
    const sold = gg.gameMgr.battle.left.sellUnit(place, () => {
      if (this.isValid && sold) this.onSellPlant(sold.unit.plantType);
    });
    if (!sold || !cell) return false;
    did('plantSold', sold.unit.plantType);
    gg.gameMgr.sunshineChangeInfo(SunshineFlow.gained, sold.sunshine, GainedBy.sale);
    gg.audioMgr?.playEffect('game/sellPlant');
    this.hand.putDown();
    this.screen.effect('zhaoHuanSmokeEff', sold.unit, 0, {});
    this.screen.vanish(sold.unit, 0);
    this.playYGDownAni(sold.sunshine, cell, '卖出获得');
    this.hideAll();
    this._tellGuide('sold');
    return true;
  },

  plantEatFood(shopPlace: number, place: number): boolean {
    const done = this._feedFood(shopPlace, place);
    if (!done) return false;
    const { food, eater, cost } = done;
    this._pay(cost, SpentOn.food);
    this._reportFed(food, eater);
    did('foodGiven');
    this.onEatFoodOver(shopPlace, place, cost === 0, food.getFoodType(), food);
    return true;
  },

  /** Feeds a food without counting it. Null when that can't be done, of which the player is told. */
  _feedFood(shopPlace: number, place: number): Fed | null {
    const { left } = gg.gameMgr.battle;
    const cell = this.cellOf(this.shopFoodNode, shopPlace);
    const done = left.feed(shopPlace, place);
    if (typeof done === 'string') {
      const isCape = done === 'place' && left.getBuyedItemData(place) !== null;
      if (isCape) gg.tzUtils.showToast('超级精灵无法使用该道具');
      this._refuse(done, cell.need('price'), () => this.showenoughView(EnoughType.ToFood, shopPlace, place));
      return null;
    }
    this.hand.eatUp();
    this.hideAll();
    this.drawFood(shopPlace);
    return done;
  },

  plantEatGT(canPlace: number, place: number): boolean {
    const done = gg.gameMgr.battle.left.feedCan(canPlace, place);
    if (typeof done === 'string') return false;
    if ('tip' in done) {
      gg.tzUtils.showToast(done.tip);
      return false;
    }
    this.hand.eatUp();
    this.hideAll();
    this.refreshGT(canPlace);
    return true;
  },

  _pay(cost: number, on: SpentOn): void {
    if (cost <= 0) return;
    did('sunshineSpent', cost);
    gg.gameMgr.sunshineChangeInfo(SunshineFlow.spent, cost, on);
  },

  /** Shakes the price when there isn't enough sunshine, tells the player so, and offers help. */
  _refuse(why: Refusal, price: Node, offer?: () => void): void {
    if (why !== 'sunshine') return;
    gg.audioMgr?.playEffect('game/ygNotEnu');
    gg.tzUtils.showToast('阳光不足');
    offer?.();
    stopTweens(price);
    const shake = tween(price).to(0.04, { x: 7 }).to(0.08, { x: -7 });
    tween(price).repeat(3, shake).to(0.04, { x: 0 }).start();
  },
});
