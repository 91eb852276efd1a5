import { Label } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** What a minor of this age may spend. */
export function spendingLimit(age: number): string {
  if (age <= 8) return '8岁以下未成年人不能充值';
  if (age <= 16) return '8~16岁未成年人单次充值不能超过50元，每月不超过200元';
  return '16~18岁未成年人单词充值不能超过100元，每月不能超过400元';
}

export class GameRechargeTips extends PopupPanel {
  static override readonly className: string = 'GameRechargeTips';

  protected override readonly panel: PanelRecord = PanelConfigs.GameRechargeTips;

  protected override fill(): void {
    this.$('_hintText', Label)!.text = spendingLimit(gg.userMgr.getServerData().userAge);
  }

  _onBtConfirm(): void {
    this.closeWindow();
  }
}
