import { instantiate, type Node } from '#engine';
import { EnoughType, type PaidBy } from '#src/enums/GameConfigs';
import { RunItem, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { showLiving } from '#src/ui/cells/livingPlants';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { group, icon } from '#src/ui/kit/basic';
import { did } from '#src/upper/deeds';
import { PLANT_PRICE } from '../core/side/trading';
import { topic } from './topic';

/** Help for a player who is short of sunshine, once a round. */
export const offers = topic({
  /** Offers help. `shopPlace` and `place` are what the player wanted, and where. */
  showenoughView(type: EnoughType, shopPlace = -1, place = -1): void {
    if (gg.gameMgr.freeBuyNum >= 1) return;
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

  /** Returns what the player can't pay for: the plant, alive, or the food. */
  _pictureOf(type: EnoughType, shopPlace: number): Node | null {
    const { shopFoods, shopPlants } = gg.gameMgr.battle.left;
    const food = shopFoods[shopPlace]?.food;
    if (type === EnoughType.ToFood && food)
      return instantiate(icon('food', getFoodPicPath(food.getFoodType()), { size: [130, 130] }));
    const cardId = shopPlants[shopPlace]?.plantData?.action;
    if (type !== EnoughType.ToPlant || !cardId) return null;
    const holder = instantiate(group('plant', {}, [group('living', { at: [0, -60], scale: 0.62 })]));
    const look = { cardId, skinId: gg.userMgr.getCurrPlantSkin(cardId) };
    showLiving(look, holder.need('living'));
    return holder;
  },

  _help(type: EnoughType, shopPlace: number, place: number): void {
    const { gameMgr } = gg;
    if (type === EnoughType.ToPlant) {
      const formChannel = SUNCHANGE_CHANNEL.video;
      gameMgr.subJBNum({ subNum: -PLANT_PRICE, skillTimeCostSunShine: false, formChannel });
      this.buyShopItemToSlef(shopPlace, place);
    } else if (type === EnoughType.ToFood) {
      gameMgr.skillFreeAddNum = 1;
      this._feedFood(shopPlace, place);
    } else {
      const change = gameMgr.battle.left.renewShop(false);
      did('shopRefreshed');
      this.clickRefresh();
      this._exchange(change);
      this.hideAll();
    }
  },
});
