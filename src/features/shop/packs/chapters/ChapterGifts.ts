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

  protected override fill(): void {
    const board = this.$('_board', ChapterBoard)!;
    board.bought = () => this.closeWindow();
    if (!board.load(true)) this.closeWindow();
  }
}
