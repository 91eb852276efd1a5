import { hits, type Node, type Touch, touches } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { Held } from './PrepareState';
import { topic } from './topic';

/** A card that has gone up less than this was only tapped. */
const TAP_WAY = 140;
/** A thing that has moved this far is being dragged. The text about a card that has come up so far is hidden. */
const DRAG_WAY = 20;
/** A unit that has come down so far may be on its way to be sold. */
const SELLING_WAY = 36;
/** Seconds between two looks whether the player is still busy. */
const LOOK = 0.1;

/** What the player picks up, and where it is put down. A tap chooses a thing; a plant, for a second tap on the board. */
export const holding = topic(['_held'], {
  onShopItemTouchStart(place: number): void {
    const slot = gg.gameMgr.battle.left.shopPlants[place];
    const cell = this.cellOf(this.shopNode, place);
    if (!gg.gameMgr.getLocalInitOver()) return;
    if (!slot?.plantData) this.hideAll();
    else if (slot.muteTouch) gg.tzUtils.showToast('精灵已被锁定');
    else {
      this._hold({ kind: 'plant', place, cell, slot }, cell.need('plant'));
      slot.muteTouch = true;
      this.showPlantInfo(slot);
    }
  },

  onSelfItemTouchStart(place: number): void {
    const unit = gg.gameMgr.battle.left.getBuyedItemData(place) ?? undefined;
    this._hold({ kind: 'unit', place, cell: this.cellOf(this.buyedNode, place), unit }, unit?.node);
    if (unit) this.showPlantInfo(unit);
  },

  onShopFoodItemTouchStart(place: number): void {
    const slot = gg.gameMgr.battle.left.shopFoods[place];
    const cell = this.cellOf(this.shopFoodNode, place);
    if (!slot?.food) {
      this.hideAll();
      return;
    }
    this._hold({ kind: 'food', place, cell }, cell.need('food/card/icon'));
    this.showPlantInfo(slot.food);
  },

  onGTFoodItemTouchStart(place: number): void {
    const can = gg.gameMgr.battle.left.getGT(place);
    const cell = this.cellOf(this.guanTouContent, place);
    if (!can) {
      this.hideAll();
      return;
    }
    this._hold({ kind: 'can', place, cell }, cell.need('food'));
    this.showGTInfo(can);
  },

  /** Without a `thing`, the touched place is empty: it can only be tapped. */
  _hold(held: Held, thing?: Node): void {
    this._letGo();
    this._held = held;
    // A unit leaves its numbers behind.
    const picture = held.unit?.node.need('ske');
    if (thing) this.hand.take(thing, { picture, shrinks: held.kind === 'plant' });
    this._drawChoice();
    touches.on('touchMove', this._onMove, this);
    touches.on('touchEnd', this._onRelease, this);
    touches.on('touchCancel', this._letGo, this);
  },

  _onMove(touch: Touch): void {
    const held = this._held;
    if (!held || !this.hand.copy || this._isHeldStill(held)) return;
    this.hand.follow(touch);
    const { x, y } = touch.start;
    const isOnItsWay = Math.hypot(touch.position.x - x, touch.position.y - y) > DRAG_WAY;
    if (!isOnItsWay) return;
    if (held.kind === 'plant' && touch.position.y - y > DRAG_WAY) this.hideInfos();
    if (this._chosen && !this._isTap(held, touch)) this._endChoice();
    if (held.kind === 'unit') this.getSellBtn().active = false;
    if (held.kind === 'unit' && y - touch.position.y > SELLING_WAY) this.showSellArea(held.place);
    // Above the row, a parasitic grass announces nothing: it usually joins units of other kinds.
    const isQuiet = held.slot?.plantData?.action === ActionPlant.parasiticgrass && this.placeAt(touch.position) >= 0;
    if (held.kind === 'plant') this.showMerge(isQuiet ? -1 : this._targetOf(held, touch));
  },

  /** Returns the place to which the held thing would go if it were let go now; -1 for none. */
  _targetOf(held: Held, touch: Touch): number {
    const { battle } = gg.gameMgr;
    const { kind, place, slot } = held;
    const at = this.placeAt(touch.position);
    if (slot?.plantData) {
      const own = battle.getTeamActionIndex(slot.plantData.action);
      if (own < 0) return battle.left.placeFor(place, at);
      // A plant joins its own kind wherever it is let go.
      return this._isTap(held, touch) ? -1 : own;
    }
    if (kind === 'unit') return at === place ? -1 : at;
    return battle.left.buyedPlants[at] ? at : -1;
  },

  _isTap({ cell, kind }: Held, { position, start }: Touch): boolean {
    const isClose = kind === 'plant' && position.y - start.y <= TAP_WAY && this.placeAt(position) < 0;
    return !this.hand.copy || isClose || hits(cell, position);
  },

  _onRelease(touch: Touch): void {
    const held = this._held;
    if (!held) return;
    const isTap = this._isTap(held, touch) || this._isHeldStill(held);
    const at = isTap ? -1 : this._targetOf(held, touch);
    this._endHold(held);
    if (!isTap) this.hideAll();
    if (held.kind === 'plant') this.onShopItemTouchEnd(held, at, isTap);
    else if (held.kind === 'unit') this.onSelfItemTouchEnd(held, at, isTap, touch);
    else if (held.kind === 'food') this.onShopFoodItemTouchEnd(held, at, isTap);
    else this.onGTFoodItemTouchEnd(held, at, isTap);
    this.hand.putBack();
  },

  onShopItemTouchEnd(held: Held, at: number, isTap: boolean): void {
    if (isTap) {
      this._choose(held);
      this._tellGuide('card');
    } else if (at >= 0 && this.buyShopItemToSlef(held.place, at, 0, true)) {
      // The lesson asks for two taps, and a drag does the work of both.
      this._tellGuide('card');
      this._tellGuide('placed');
    }
  },

  onSelfItemTouchEnd(held: Held, at: number, isTap: boolean, touch: Touch): void {
    if (isTap) this.onSelfItemTap(held.place);
    else if (at >= 0) this.changePlantPos(this._placeNow(held), at);
    else if (this.isOverSellArea(touch.position)) {
      this._choose(held);
      this.onSellClick();
    }
    this.hideSellArea();
  },

  onShopFoodItemTouchEnd(held: Held, at: number, isTap: boolean): void {
    if (isTap) this._choose(held);
    else if (at >= 0) this.plantEatFood(held.place, at);
    else if (gg.gameMgr.getJBNum() < gg.gameMgr.battle.left.foodPrice)
      this._refuse('sunshine', held.cell.need('price'));
  },

  onGTFoodItemTouchEnd(held: Held, at: number, isTap: boolean): void {
    if (isTap) this._choose(held);
    else if (at >= 0) this.plantEatGT(held.place, at);
  },

  /** Puts the plant that was chosen in the shop on the tapped place, if possible. A unit that stands there is chosen. */
  onSelfItemTap(place: number): void {
    const chosen = this._chosen;
    const { left } = gg.gameMgr.battle;
    const unit = left.getBuyedItemData(place);
    // A plant joins its own kind also when a free place is tapped, but not when another unit is.
    if (chosen?.kind === 'plant' && (!unit || left.placeFor(chosen.place, place) === place))
      this.buyShopItemToSlef(chosen.place, place);
    // Also when it couldn't be bought: the lesson goes on.
    this._tellGuide('placed');
    if (!unit) {
      this.hideAll();
      return;
    }
    this._choose({ kind: 'unit', place, cell: this.cellOf(this.buyedNode, place), unit });
    this._tellGuide('unit');
  },

  /** Where a held or chosen unit stands by now; -1 when it is gone. */
  _placeNow({ unit }: Held): number {
    return unit ? gg.gameMgr.battle.left.buyedPlants.indexOf(unit) : -1;
  },

  /** Puts everything back: the touch was cancelled, or the preparation ends. */
  _letGo(): void {
    if (this._held) {
      this._endHold(this._held);
      this.hideAll();
    }
    this.hideSellArea();
    this.hand.putBack();
  },

  _endHold({ slot }: Held): void {
    this._held = null;
    touches.offTarget(this);
    this.showMerge(-1);
    if (slot) slot.muteTouch = false;
  },

  /**
   * Runs `act` once the player holds nothing, is asked nothing, and neither reads the guide nor is taught something, since a
   * window would cover that. Never if the fight begins first.
   */
  _withFreeHand(act: () => void): void {
    const { GuideNew, gba, nomalTipWIndow } = PanelConfigs;
    const isBusy = this._held || [GuideNew, gba, nomalTipWIndow].some((panel) => gg.panelRouter.isShow({ panel }));
    if (isBusy) this.scheduleOnce(() => this._isClickStart || this._withFreeHand(act), LOOK);
    else act();
  },
});
