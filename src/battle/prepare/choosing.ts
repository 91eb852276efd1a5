import { convertPoint, hits, type Node, stopTweens, tween, type Vec2 } from '#engine';
import { UnitView } from '#src/battle/screen/UnitView';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { MergeTrail } from './MergeTrail';
import type { Held } from './PrepareState';
import { topic } from './topic';

/** Where the button to sell a unit stands, seen from the unit's place: between its stars and the bars at the top. */
const ABOVE_UNIT = { x: 0, y: 177 };

/** What the player has chosen, and what can be done with it. */
export const choosing = topic(['_canDropToSell', '_chosen'], {
  _choose(held: Held): void {
    this.hideAll();
    if (held.kind !== 'unit') gg.audioMgr?.playEffect('game/clicliPlant');
    this._chosen = held;
    this._showInfo(held);
    this._drawChoice();
  },

  _showInfo({ kind, place }: Held): void {
    const { left } = gg.gameMgr.battle;
    const slot = left.shopPlants[place];
    const food = left.shopFoods[place];
    const unit = left.getBuyedItemData(place);
    const can = left.getGT(place);
    if (kind === 'plant' && slot?.plantData) this.showPlantInfo(slot);
    if (kind === 'food' && food?.food) this.showPlantInfo(food.food);
    if (kind === 'unit' && unit) this.showPlantInfo(unit);
    if (kind === 'can' && can) this.showGTInfo(can);
  },

  /** What the player holds, or else what they have chosen. A free place can't be held. */
  _atHand(): Held | null {
    return this._held && this.hand.copy ? this._held : this._chosen;
  },

  _frame(): void {
    const framed = this._atHand();
    for (const row of [this.shopNode, this.shopFoodNode, this.buyedNode, this.guanTouContent])
      for (const cell of row.children) cell.need('choose').active = cell === framed?.cell;
  },

  /** Draws what follows from what the player holds or has chosen, and from the row as it is now. */
  _drawChoice(): void {
    this._frame();
    this._drawButtons();
    this.showSelfBuyFlag();
  },

  _endChoice(): void {
    this._chosen = null;
    this._drawChoice();
  },

  /** Ends the choice, and hides every mark and explanation. */
  hideAll(): void {
    this._endChoice();
    this.hideInfos();
    this._hideBuffInfo();
    this._hideTrammelsInfo();
  },

  /** Shows what can be done with a thing: above a unit the button that sells it, for a card those that freeze it. */
  _drawButtons(): void {
    const { left } = gg.gameMgr.battle;
    const thing = this._atHand();
    const { kind, place = -1 } = thing ?? {};
    const unit = (thing?.unit && left.getBuyedItemData(this._placeNow(thing))) ?? null;
    const sell = this.getSellBtn();
    sell.active = unit !== null;
    if (unit) {
      setText(sell, `出售 +${left.worthOf(unit)}`);
      sell.position = convertPoint(this.cellOf(this.buyedNode, unit.place), this.mainNode, ABOVE_UNIT);
    }
    const slot = kind === 'plant' ? left.shopPlants[place] : kind === 'food' ? left.shopFoods[place] : null;
    const buttons = this.mainNode.need('leftNode');
    // There is no freezing in the first run, which has enough to learn.
    buttons.need('suoBtn').active = !!slot && !slot.suo && gg.userMgr.getAllRoundNum() > 0;
    buttons.need('jieSuoBtn').active = !!slot?.suo;
  },

  // Where a unit is put to sell it

  showSellArea(place: number): void {
    const area = this.mainNode.need('shanchu');
    const unit = gg.gameMgr.battle.left.getBuyedItemData(place);
    if (this._canDropToSell || !unit) return;
    this._canDropToSell = true;
    setText(area.need('plate/price'), `+${gg.gameMgr.battle.left.worthOf(unit)}`);
    stopTweens(area);
    if (!area.active) area.opacity = 0;
    area.active = true;
    tween(area).to(0.2, { opacity: 255 }).start();
  },
  hideSellArea(): void {
    if (!this._canDropToSell) return;
    this._canDropToSell = false;
    const area = this.mainNode.need('shanchu');
    stopTweens(area);
    tween(area)
      .to(0.2, { opacity: 0 })
      .call(() => {
        area.active = false;
      })
      .start();
  },
  isOverSellArea(point: Vec2): boolean {
    return this._canDropToSell && hits(this.mainNode.need('shanchu'), point);
  },

  /** Shows that the held plant would merge with its own kind at this place; -1 for none. */
  showMerge(place: number): void {
    const { left } = gg.gameMgr.battle;
    const kind = this._held?.slot?.plantData?.action;
    let host: Node | null = null;
    for (const [at, unit] of left.buyedPlants.entries()) {
      if (!unit) continue;
      const isHost = at === place && unit.plantType === kind;
      const cell = this.cellOf(this.buyedNode, at);
      // Places with a unit are lit for nothing else.
      cell.need('flag').active = isHost;
      UnitView.of(unit).foresee(isHost && !unit.isSuperPlant());
      if (isHost) host = cell;
    }
    this.hand.shine(host !== null);
    this.mainNode.need('heChengEff').needComponent(MergeTrail).show(this.hand.copy, host);
  },
});
