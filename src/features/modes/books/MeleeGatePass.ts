import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { adventureBook } from './adventureBook';
import { OpenBook } from './OpenBook';
import { PassBook } from './PassBook';

/** The book of adventures as a page of the newcomers' contest. */
export class MeleeGatePass extends PassBook {
  static override readonly className: string = 'MeleeGatePass';
  protected override readonly mode = adventureBook;
  protected override readonly sweeps = 'always';
  /** The card is narrow here: the time gets a line of its own. */
  protected override readonly timeCaption = '本期剩余时间：\n';

  override onLoad(): void {
    super.onLoad();
    OpenBook.Inst.instance = this;
    gg.eventManager.on('OnUpdateRedPot', this._checkTaken, this);
  }
  override onDestroy(): void {
    if (OpenBook.Inst.instance === this) OpenBook.Inst.instance = null;
    super.onDestroy();
  }

  /** The hub of all passes has this book, too: rewards may be taken there while it lies over this page. */
  private _checkTaken({ luanDouBook: isWaiting }: RedPoints): void {
    if (isWaiting === false && this.pass && this.pass.ready.length > 0) void this.initDataPre();
  }

  /** The contest's other pages have no music of their own, so this goes on there. */
  override show(request?: ShowRequest<undefined>): Promise<void> {
    gg.audioMgr?.playBgm('main/luandoubookbgm');
    return super.show(request);
  }
}
