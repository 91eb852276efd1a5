import { playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showRemote } from './showRemote';

/** Holds the runtime's own button to the customer service, which is drawn above the game. */
export class ContactButtonWindow extends PopupPanel {
  static override readonly className: string = 'ContactButtonWindow';
  protected override readonly panel = PanelConfigs.contactButtonWindow;

  protected override fill(): void {
    gg.eventManager.emit('hideWXRankBtn');
    showRemote(this.$('_code'), vq_common.config.ums_ErWeiMaUrl);
  }

  /** The button doesn't move with the window. */
  protected override appear(): void {
    const group = this.$('_groupNode')!;
    group.active = false;
    playAnimalWindowOpen(this.content, () => {
      group.active = group.isValid && !this.isClosing;
    });
  }

  protected override leave(): void {
    this.$('_groupNode')!.active = false;
    super.leave();
  }

  override hide(request: HideRequest): void {
    super.hide(request);
    gg.eventManager.emit('showWXRankBtn');
  }
}
