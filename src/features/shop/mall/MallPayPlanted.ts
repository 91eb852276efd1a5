import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RandomShopSlot } from '#src/network/messages/requests/shop';
import { serverTables } from '#src/tables/server/index';
import { lightMarks, setText } from '#src/ui/kit/fill';
import { showOwnPlant } from './ownPlant';
import { SlotPopup } from './SlotPopup';

/** Sells more copies of a plant that the player has. */
export class MallPayPlanted extends SlotPopup {
  static override readonly className: string = 'MallPayPlanted';
  protected override readonly panel = PanelConfigs.mallPayPlanted;

  protected override draw({ detailRewardType: id, rewardNum }: RandomShopSlot): void {
    const plant = serverTables.allConfigData.cardConfig.find((card) => card.id === id);
    setText(this.$('_name'), plant?.name ?? '');
    setText(this.$('_num'), `x${rewardNum}`);
    void loadIconSprite(this.$('_picture'), gg.gameMgr.getPlantPicPath2(id, EIconPic.plant_cultivate) ?? '');
    lightMarks(this.$('_stars')!, (gg.userMgr.getOwnPlant(id)?.level ?? 1) - 1);
    showOwnPlant(this, id);
    // At the last star no copies are missing any more.
    this.$('_caption')!.active = this.$('_level')!.active;
  }
}
