import { instantiate, type Node, tween } from '#engine';
import type { ShopChange } from '#src/battle/core/side/refreshing';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { EnoughType } from '#src/enums/GameConfigs';
import { GAMEMODE, SpentOn } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { icon } from '#src/ui/kit/basic';
import { card, tierBadge } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { did } from '#src/upper/deeds';
import { drawIce } from './ice';
import { plantCard } from './plantCard';
import { topic } from './topic';

/** Seconds in which the old cards turn away, and until the new ones can be touched. */
const TURN = 0.13;
const SETTLING = 0.5;
/** Seconds in which a talent of the arena reaches the cards that it changes. */
const CHANGING = 0.5;

/** The shop as a whole: what it offers, what it costs, and how it changes. */
export const shop = topic({
  /** Returns true when the shop has been refreshed. */
  onRefreshShopClick(): boolean {
    if (!this.isCanCLick || this._isClickStart || this._btnMuteClick) return false;
    const cost = this.getRefreshPlantCost();
    const done = gg.gameMgr.battle.left.buyRefresh(cost);
    // Only now: the tutorial's step decides what a refresh offers. The tutorial goes on even if nothing was new.
    this._tellGuide('refreshed');
    if (done === 'gone') gg.tzUtils.showToast('商店已全部冻结');
    if (typeof done === 'string') {
      this._refuse(done, this.getRefreshBtn().need('price/num'), () => this.showenoughView(EnoughType.ToRefresh));
      return false;
    }
    this.hideAll();
    did('shopRefreshed');
    this.clickRefresh();
    this._pay(done.cost, SpentOn.refresh);
    this._exchange(done.change);
    return true;
  },

  /** The cards that have changed turn over together. Touches are blocked meanwhile. */
  _exchange({ plants, first, foods, byRune, byTalent }: ShopChange): void {
    // The shop may hold fewer plants than before.
    for (const place of this.shopNode.children.keys())
      if (!gg.gameMgr.battle.left.shopPlants[place]?.plantData) this.onShopUIRefresh(place);
    const turns = [
      ...plants.map((place) => ({
        cell: this.cellOf(this.shopNode, place),
        draw: () => {
          this.onShopUIRefresh(place);
          const cell = this.cellOf(this.shopNode, place);
          if (byRune.includes(place)) this.screen.sparkle(cell, 'rune_refreshEff');
          const before = first.find((one) => one.place === place);
          if (before) this._showFirst(place, before.card);
          else if (byTalent.includes(place)) this.screen.sparkle(cell, 'talentEff');
        },
      })),
      ...foods.map((place) => ({ cell: this.cellOf(this.shopFoodNode, place), draw: () => this.drawFood(place) })),
    ];
    // In ranked rooms the time for a preparation is short.
    const turn = gg.gameMgr.getGameMode() === GAMEMODE.pvp ? TURN / 2 : TURN;
    const changing = first.length > 0 ? CHANGING : 0;
    // The motions free the screen as they end, on slow devices later than planned: until then some cards are others.
    void gg.tzUtils.showBlock(-1, null, turn + SETTLING + 4 * changing);
    for (const { cell, draw } of turns)
      tween(cell).to(turn, { scaleX: 0 }, 'sineIn').call(draw).to(turn, { scaleX: 1 }, 'sineOut').start();
    tween(this.shopNode)
      .delay(turn)
      .call(() => gg.audioMgr?.playEffect('game/onRefresh'))
      .delay(SETTLING)
      .call(() => this._sendTalent(first.map(({ place }) => this.cellOf(this.shopNode, place))))
      .delay(changing)
      .call(() => {
        for (const { place } of first) this.onShopUIRefresh(place, 0, 'new');
        // The time may be over since: the screen then stays blocked while the row does what it does before a fight.
        if (!this._isClickStart) gg.tzUtils.hideBlock();
      })
      .start();
    this.drawPrices();
  },

  /** Shows another card than the one that lies there, until a talent has reached it. */
  _showFirst(place: number, action: ActionPlant): void {
    const { left, world } = gg.gameMgr.battle;
    const offer = left.shopPlants[place]?.plantData;
    const row = world.tool.getCfg(action);
    if (!offer || !row) return;
    const holder = this.cellOf(this.shopNode, place).need('plant');
    holder.destroyAllChildren();
    holder.addChild(plantCard({ ...offer, action, cultivateLV: world.cards.level(action) || 1 }, row));
  },
  _sendTalent(cells: readonly Node[]): void {
    const { talent } = gg.gameMgr.battle.left;
    if (talent && cells.length > 0) this.screen.sendTo(cells, talent, CHANGING);
  },

  /** Draws the whole shop and the cans as they are now. */
  refreshShop(): void {
    for (const place of this.shopNode.children.keys()) this.onShopUIRefresh(place);
    for (const place of this.shopFoodNode.children.keys()) this.drawFood(place);
    for (const place of this.guanTouContent.children.keys()) this.refreshGT(place);
    this.refreshUnlockNode();
    this.drawPrices();
  },

  drawFood(place: number): void {
    const cell = this.cellOf(this.shopFoodNode, place);
    const slot = gg.gameMgr.battle.left.shopFoods[place];
    const holder = cell.need('food');
    drawIce(cell, !!slot?.food && slot.suo);
    holder.destroyAllChildren();
    this.drawPrices();
    if (!slot?.food) return;
    const { itemid, itemname, rank } = slot.food.info;
    const spec = card('card', { picture: getFoodPicPath(itemid), title: itemname });
    // The tier stands at the left, since free foods are marked at the right.
    const tier = tierBadge('rank', rank, { side: 30, at: [-40, 58] });
    holder.addChild(instantiate({ ...spec, children: [...spec.children!, tier] }));
  },

  /** Draws the can at this place, or clears the place when the can has been eaten. */
  refreshGT(place: number): void {
    const cell = this.cellOf(this.guanTouContent, place);
    const can = gg.gameMgr.battle.left.getGT(place);
    const holder = cell.need('food');
    holder.destroyAllChildren();
    cell.active = can !== null;
    if (!can) return;
    const { itemid, rank } = can.info;
    holder.addChild(instantiate(icon('can', getFoodPicPath(itemid), { size: [54, 54] })));
    // Cans of the arena's talents count as foods, and show their tier as those do.
    if (!can.isGT()) holder.addChild(instantiate(tierBadge('rank', rank, { side: 28, at: [-18, 19] })));
  },

  /** Draws the prices of the refresh, of plants and of foods, or marks them as free. */
  drawPrices(): void {
    const { left } = gg.gameMgr.battle;
    const refresh = left.refreshPrice(this.getRefreshPlantCost());
    setText(this.getRefreshBtn().need('price/num'), `-${refresh}`);
    this.getRefreshBtn().need('free').active = refresh === 0;
    for (const [place, cell] of this.shopNode.children.entries()) {
      const slot = left.shopPlants[place];
      drawPrice(cell, !!slot?.plantData, slot?.isFree ? 0 : this.getBuyPlantCost());
    }
    for (const [place, cell] of this.shopFoodNode.children.entries())
      drawPrice(cell, !!left.shopFoods[place]?.food, left.foodPrice);
  },
});

function drawPrice(cell: Node, isThere: boolean, price: number): void {
  const tag = cell.need('price');
  tag.active = isThere;
  setText(tag, price);
  cell.need('free').active = isThere && price === 0;
}
