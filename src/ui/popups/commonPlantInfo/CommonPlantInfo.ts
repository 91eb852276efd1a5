import { type ClickEvent, LAST, type Node } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { StarComm } from '#src/ui/badges/StarComm';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { isBoss, type ShowPlantInfo } from '#src/ui/cards/ShowPlantInfo';
import { setText } from '#src/ui/kit/fill';
import type { CustomList } from '#src/ui/widgets/CustomList';
import type { From } from '../ways/menus';
import { clickItemFrom, followPlantWay, isPlantWayOpen, plantSouce } from '../ways/plantWays';
import { fitWays } from '../ways/wayList';

export interface PlantInfoData {
  cardId: number;
  /** Level and skin of another player's plant. */
  level?: number;
  skin?: number;
  from?: From;
  /** Called before the player is led elsewhere. */
  jumpCB?: () => void;
  /** Leaves out where the player gets the plant. */
  muteWay?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    commonPlantInfo: PlantInfoData;
  }
}

const UPPER_PART = 378;

/** Popup that tells what a plant can do, and where the player gets more copies of it. */
export class CommonPlantInfo extends PopupPanel<PlantInfoData> {
  static override readonly className: string = 'CommonPlantInfo';
  static override readonly settings: readonly string[] = ['showPlantInfo', 'star', 'layout', 'ndWay'];

  protected override readonly panel = PanelConfigs.commonPlantInfo;

  showPlantInfo!: ShowPlantInfo;
  star!: StarComm;
  layout!: CustomList;
  ndWay!: Node;
  private _data: PlantInfoData | undefined;

  protected override fill(data: PlantInfoData | undefined): void {
    this.node.siblingIndex = LAST;
    this._data = data;
    if (!data) return;
    const { cardId, level, skin, muteWay } = data;
    // Plants are mirrored, so that they look at the text; the pictures of bosses are shown as they are.
    this.showPlantInfo.iconScaleX = isBoss(cardId) ? 1 : -0.8;
    this.showPlantInfo.iconScaleY = isBoss(cardId) ? 1 : 0.8;
    this.showPlantInfo.updatePlantInfo(cardId, level, skin);
    const own = gg.userMgr.getMyPlant(cardId);
    this.star.node.active = own !== null;
    // If another player's plant is shown, a label says that these stars are those of the player's own one.
    this.$('_mine')!.active = own !== null && level !== undefined;
    if (own) this.star.level = own.level - 1;
    const row = gg.gameMgr.allConfigData.cardConfig.find(({ id }) => id === cardId);
    const ways = muteWay ? [] : String(row?.way ?? '').split('|');
    this.setList(ways.map(Number).filter((way) => isPlantWayOpen(way, cardId)));
  }

  setList(ways: readonly number[]): void {
    this.ndWay.active = ways.length > 0;
    this.layout.setList(ways, (_cell, way, _i, row) => setText(row.need('_labWay'), plantSouce[way]!));
    fitWays(this.content, this.ndWay, ways.length, UPPER_PART);
  }

  onBtItem({ target }: ClickEvent): void {
    if (this.isGrowing) return;
    this._onBtSound();
    const data = this._data;
    if (!data) return;
    clickItemFrom(data.from, () => {
      data.jumpCB?.();
      followPlantWay(target.data as number, data.cardId, () => this.hideView());
    });
  }

  hideView(): void {
    gg.panelRouter.hideOpen(this.panel);
  }
}
