import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CommonRuleTips, type RuleTipsData } from '#src/ui/popups/commonRuleTips/CommonRuleTips';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    PeakBattleNoticeTip: RuleTipsData;
  }
}

/** The rules of the tournament, with a button below them. */
export class PeakBattleNoticeTip extends CommonRuleTips {
  static override readonly className: string = 'PeakBattleNoticeTip';
  protected override readonly panel = PanelConfigs.PeakBattleNoticeTip;
  protected override readonly around = 224;
}
