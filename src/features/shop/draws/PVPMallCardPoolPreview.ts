import { VirtualList } from '#engine';
import { IRewadItemType } from '#src/enums/rewards';
import { playAnimalWindowClose } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { MallAwardItem } from '#src/ui/cells/MallAwardItem';
import { fillList } from '#src/ui/kit/fill';
import type { From } from '#src/ui/popups/ways/menus';

export interface PreviewData {
  /** Ids of the plants, in the order in which they are shown. */
  cards?: readonly number[];
  /** Passed on to the plants' windows that are opened from here. */
  from?: From;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    drawCardPoolPreview: PreviewData;
    pvpMallCardPoolPreview: PreviewData;
  }
}

const records = [PanelConfigs.drawCardPoolPreview, PanelConfigs.pvpMallCardPoolPreview];

/** The plants of a pool, each with its own window. */
export class PVPMallCardPoolPreview extends PopupPanel<PreviewData> {
  static override readonly className: string = 'PVPMallCardPoolPreview';

  protected override readonly panel = PanelConfigs.drawCardPoolPreview;

  protected override fill({ cards = [], from }: PreviewData = {}): void {
    fillList(this.$('_scrollView', VirtualList), cards, (cell, cardId) =>
      cell.node.needComponent(MallAwardItem).init({
        type: IRewadItemType.plant,
        rewardID: cardId,
        num: 1,
        from,
        jumpCB: () => this.closeWindow(),
        other: 'fixedNameColor',
      }),
    );
  }

  /** Closes the panel, which was opened through one of its two records. */
  protected override leave(): void {
    playAnimalWindowClose(this.content, () => gg.panelRouter.hideOpen(...records));
  }
}
