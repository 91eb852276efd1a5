import { VirtualList } from '#engine';
import { sweepIn } from '#src/framework/effects/listEntrance';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import type { Pass } from '../seasons/pass/Pass';
import { LuandouBook } from './LuandouBook';
import { OpenBook } from './OpenBook';

/** The book of adventures as a page of the newcomers' contest. */
export class MeleeGatePass extends LuandouBook {
  static override readonly className: string = 'MeleeGatePass';
  protected override readonly sweepsAgain = true;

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

  /** Here the rewards sweep in also after some were taken. */
  protected override redraw(pass: Pass): void {
    super.redraw(pass);
    sweepIn(this.$('_scrollView', VirtualList)!);
  }

  /** The card is narrow here: the time gets a line of its own. */
  protected override leftText(time: string): string {
    return super.leftText(`\n${time}`);
  }
}
