import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { type Motion, PopupPanel } from './PopupPanel';

/** A full-screen page. A short fade covers the screen before the page can be seen, and again when it goes. */
export abstract class PagePanel<Data = unknown> extends PopupPanel<Data> {
  static override readonly className: string = 'PagePanel';
  protected override readonly entrance = 'none';
  protected override readonly exit: Motion = 'fade';

  /** Pages that prepare something before they can be seen do it here. `fill` follows once the screen is covered. */
  override async show(request: ShowRequest<Data>): Promise<void> {
    await gg.tzUtils.playCommonOpenPageAni(this);
    super.show(request);
  }
}
