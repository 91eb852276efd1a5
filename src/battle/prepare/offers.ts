import { copyNode, type Node } from '#engine';
import { EnoughType, type PaidBy } from '#src/enums/GameConfigs';
import { RunItem, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { did } from '#src/upper/deeds';
import { PLANT_PRICE } from '../core/side/trading';
import { topic } from './topic';

/** Seconds in which the price shakes before help is offered. */
const HEAD_SHAKE = 0.4;

/** Help for a player who is short of sunshine, once a round. */
export const offers = topic(['_wish'], {
  /** Offers help a moment later. `shopPlace` and `place` are what the player wanted, and where. */
  showenoughView(type: EnoughType, shopPlace = -1, place = -1): void {
    if (gg.gameMgr.freeBuyNum >= 1) return;
    this._wish = { type, shopPlace, place, sunshine: gg.gameMgr.getJBNum() };
    this.scheduleOnce(this._offerHelp, HEAD_SHAKE);
  },

  /** Opens the offer of help, unless the player has done something else meanwhile. */
  _offerHelp(): void {
    const { type, shopPlace, place, sunshine } = this._wish!;
    if (this._isClickStart || this._held || gg.gameMgr.getJBNum() !== sunshine) return;
    const cb = (by: PaidBy): void => {
      if (gg.gameMgr.freeBuyNum >= 1 || this._isClickStart || !this.isValid) return;
      gg.gameMgr.freeBuyNum = 1;
      this._help(type, shopPlace, place);
      gg.gameMgr.keepRun();
      this.onHelped(type, by);
    };
    const icom = this._pictureOf(type, shopPlace);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.enoughView, null, { type, propsId: RunItem.addSunshine, icom, cb });
  },

  /** A copy of what the player can't pay for. */
  _pictureOf(type: EnoughType, shopPlace: number): Node | null {
    if (type === EnoughType.ToRefresh) return null;
    const isPlant = type === EnoughType.ToPlant;
    const cell = this.cellOf(isPlant ? this.shopNode : this.shopFoodNode, shopPlace);
    const copy = copyNode(cell.need(isPlant ? 'plant' : 'food'));
    copy.opacity = 255;
    return copy;
  },

  _help(type: EnoughType, shopPlace: number, place: number): void {
    const { gameMgr } = gg;
    if (type === EnoughType.ToPlant) {
      const formChannel = SUNCHANGE_CHANNEL.video;
      gameMgr.subJBNum({ subNum: -PLANT_PRICE, skillTimeCostSunShine: false, formChannel });
      this.buyShopItemToSlef(shopPlace, place);
    } else if (type === EnoughType.ToFood) {
      gameMgr.skillFreeAddNum = 1;
      this.plantEatFood(shopPlace, place);
    } else {
      did('shopRefreshed');
      this.clickRefresh();
      this._exchange(gameMgr.battle.left.renewShop(false));
      this.hideAll();
    }
  },
});
