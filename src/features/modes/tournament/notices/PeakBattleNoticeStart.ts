import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CLICK_SOUND } from '#src/ui/base/BaseClass';
import type { TipData } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { nomalTipWIndow } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    peakBattleNoticeStart: TipData;
  }
}

/** A message or question about the tournament, in a window that other questions don't replace. */
export class PeakBattleNoticeStart extends nomalTipWIndow {
  static override readonly className: string = 'PeakBattleNoticeStart';
  protected override readonly panel = PanelConfigs.peakBattleNoticeStart;

  /** It clicks, and is gone at once. */
  protected override leave(): void {
    gg.audioMgr?.playEffect(CLICK_SOUND);
    gg.panelRouter.hide({ panel: this.panel });
  }
}
