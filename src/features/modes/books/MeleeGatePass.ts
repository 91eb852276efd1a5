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
  }
  override onDestroy(): void {
    if (OpenBook.Inst.instance === this) OpenBook.Inst.instance = null;
    super.onDestroy();
  }

  /** The contest's other pages have no music of their own, so this goes on there. */
  override show(request?: ShowRequest<undefined>): Promise<void> {
    gg.audioMgr?.playBgm('main/luandoubookbgm');
    return super.show(request);
  }
}
