import { instantiate, stopTweens, tween } from '#engine';
import type { ShopMotion } from '#src/battle/core/Stage';
import { gg } from '#src/framework/gg';
import { card } from '#src/ui/kit/cards';
import { topic } from './topic';

/** The plants of the shop as they look. */
export const shopCells = topic({
  /** Draws the cell of a place. `fade` is how long a card that is gone takes to vanish. */
  onShopUIRefresh(place: number, fade = 0, motion: ShopMotion = 'still'): void {
    const cell = this.cellOf(this.shopNode, place);
    const { left, world } = gg.gameMgr.battle;
    const offer = left.shopPlants[place]?.plantData;
    const row = offer && world.tool.getCfg(offer.action);
    const holder = cell.need('plant');
    cell.need('price').active = !!row;
    stopTweens(holder);
    holder.opacity = 255;
    if (!offer || !row) {
      const clear = (): void => holder.destroyAllChildren();
      if (fade > 0) tween(holder).to(fade, { opacity: 0 }).call(clear).start();
      else clear();
      return;
    }
    holder.destroyAllChildren();
    const { hp: health, att: attack } = left.strengthOf(offer);
    const picture = `resPreLoad/icon_tj_new/tj_${offer.action}`;
    holder.addChild(instantiate(card('card', { picture, title: row.cardName, rarity: row.quality, attack, health })));
    if (motion === 'still') return;
    holder.scale = motion === 'new' ? 0 : 1;
    tween(holder).to(0.16, { scale: 1.12 }, 'sineOut').to(0.12, { scale: 1 }, 'sineIn').start();
  },

  /** The ice of a frozen plant or food comes and goes. */
  rfShopSuo(_isLocked: boolean, _place: number): void {},
  rfShopFoodSuo(_isLocked: boolean, _place: number): void {},
  /** From which round on the fourth and fifth plant and the second food are sold, counted from 1. */
  refreshUnlockNode(_fourth: number, _fifth: number, _food: number): void {},
});
