import { type Node, stopTweens, tween } from '#engine';
import type { ShopMotion } from '#src/battle/core/Stage';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { drawIce, freeze } from './ice';
import { plantCard } from './plantCard';
import { topic } from './topic';

/** Rounds after which the shop grows no more. */
const LAST_ROUND = 15;

/** How the places of the shop look. */
export const shopCells = topic({
  /** Draws the cell of a place. `fade` is how long a card that is gone takes to vanish. */
  onShopUIRefresh(place: number, fade = 0, motion: ShopMotion = 'still'): void {
    const cell = this.cellOf(this.shopNode, place);
    const { left, world } = gg.gameMgr.battle;
    const offer = left.shopPlants[place]?.plantData;
    const row = offer && world.tool.getCfg(offer.action);
    const holder = cell.need('plant');
    this.drawPrices();
    drawIce(cell, !!row && left.shopPlants[place]!.suo);
    stopTweens(holder);
    holder.opacity = 255;
    holder.scale = 1;
    if (!offer || !row) {
      const clear = (): void => holder.destroyAllChildren();
      if (fade > 0) tween(holder).to(fade, { opacity: 0 }).call(clear).start();
      else clear();
      return;
    }
    holder.destroyAllChildren();
    holder.addChild(plantCard(offer, row));
    if (motion === 'still') return;
    if (motion === 'new') holder.scale = 0;
    tween(holder)
      .to(0.2, { scale: 1.2 })
      .to(0.1, { scaleX: 0.8, scaleY: 0.9 })
      .to(0.1, { scaleX: 1, scaleY: 1 })
      .start();
  },

  rfShopSuo(isLocked: boolean, place: number): void {
    freeze(this.cellOf(this.shopNode, place), isLocked);
  },
  rfShopFoodSuo(isLocked: boolean, place: number): void {
    freeze(this.cellOf(this.shopFoodNode, place), isLocked);
  },

  /** Marks the places that are still closed, with the round that opens them. */
  refreshUnlockNode(): void {
    const { left, world } = gg.gameMgr.battle;
    const { foodNum, shopNum } = left.refreshRow;
    const rounds = Array.from({ length: LAST_ROUND }, (_, round) => world.run.getRoundConfig(round));
    const close = (cell: Node, isClosed: boolean, opensIn: number): void => {
      const sign = cell.need('closed');
      sign.active = isClosed && opensIn >= 0;
      setText(sign.need('unLockRound'), `-第${opensIn + 1}回合\n解锁-`);
    };
    for (const [place, cell] of this.shopNode.children.entries())
      close(
        cell,
        place >= shopNum,
        rounds.findIndex((row) => row.shopNum > place),
      );
    for (const [place, cell] of this.shopFoodNode.children.entries())
      close(
        cell,
        place >= foodNum,
        rounds.findIndex((row) => row.foodNum > place),
      );
  },
});
