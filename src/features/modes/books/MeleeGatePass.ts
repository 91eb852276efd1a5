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

  /** The card is narrow here: the time gets a line of its own. */
  protected override leftText(time: string): string {
    return super.leftText(`\n${time}`);
  }
}
