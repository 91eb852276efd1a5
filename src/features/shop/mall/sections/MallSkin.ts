import type { ClickEvent } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type SkinRow, serverTables } from '#src/tables/server/index';
import { cardOf } from '../GoodsCard';
import { skinOffer } from '../skinOffer';
import { MallSection } from './MallSection';

const LINES = 2;

/** Other looks of the plants. They are earned, not sold. */
export class MallSkin extends MallSection {
  static override readonly className: string = 'MallSkin';

  onShowView(): void {
    const { cardConfig, skinConfig } = serverTables.allConfigData;
    this.lay(
      skinConfig,
      (skin) => {
        const plant = cardConfig.find(({ id }) => id === skin.cardId);
        return {
          name: skin.name,
          rarity: plant?.quality,
          school: plant?.type,
          picture: gg.gameMgr.getPlantPicPath2(skin.goodsId, EIconPic.plant_skin),
          ...skinOffer(skin),
        };
      },
      LINES,
    );
  }

  _onBtBuy({ target }: ClickEvent): void {
    const skinInfo = cardOf(target).getData<SkinRow>();
    if (skinInfo) ViewMgr.Inst.showResViewWindow(PanelConfigs.mallPaySkin, null, { skinInfo });
  }
}
