import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** Freezes plants and foods of the shop, so that they stay when it is refreshed, and thaws them. */
export const freezing = topic({
  /** Freezes the chosen card or food. Returns false if it may not be frozen. */
  onSuoClick(): boolean {
    const isDone = this._freeze(true);
    if (isDone) gg.audioMgr?.playEffect('game/dongjieEff');
    return isDone;
  },
  onJieSuoClick(): boolean {
    const isDone = this._freeze(false);
    if (isDone) gg.audioMgr?.playEffect('game/jiedongEff');
    return isDone;
  },

  _freeze(isLocked: boolean): boolean {
    const { left } = gg.gameMgr.battle;
    const chosen = this._chosen;
    if (chosen?.kind === 'plant') {
      if (isLocked && left.shopPlants[chosen.place]?.isReplicator)
        gg.tzUtils.showToast('使用天赋复制的对手植物不能锁定');
      if (!left.lockPlant(chosen.place, isLocked)) return false;
      this.rfShopSuo(isLocked, chosen.place);
    } else if (chosen?.kind === 'food') {
      if (!left.lockFood(chosen.place, isLocked)) return false;
      this.rfShopFoodSuo(isLocked, chosen.place);
    } else return false;
    const id =
      chosen.kind === 'plant'
        ? left.shopPlants[chosen.place]?.plantData?.action
        : left.shopFoods[chosen.place]?.food?.getFoodType();
    if (isLocked && id) this._reportFrozen(id);
    this.hideAll();
    return true;
  },
});
