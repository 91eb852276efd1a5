import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { ChapterBoard } from './ChapterBoard';

export interface ChapterGiftsData {
  sortType: 0;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    chapterGifts: ChapterGiftsData;
  }
}

/** Tells of packs that new trophies have revealed, the richest first. */
export class ChapterGifts extends PopupPanel<ChapterGiftsData> {
  static override readonly className: string = 'ChapterGifts';
  protected override readonly panel = PanelConfigs.chapterGifts;
  protected override readonly exit = 'none';

  protected override fill(): void {
    this.$('_board', ChapterBoard)!.bought = () => this.closeWindow();
    gg.eventManager.on('MoneyBuyChange', this._paid, this);
    this._draw();
  }

  /** The shop sells the packs, too, and may cover this window. A pack that is bought here stays until it was seen. */
  private _paid(): void {
    if (!gg.panelRouter.isSeen({ panel: this.panel })) this._draw();
  }

  private _draw(): void {
    if (!this.$('_board', ChapterBoard)!.load(true)) this.closeWindow();
  }
}
