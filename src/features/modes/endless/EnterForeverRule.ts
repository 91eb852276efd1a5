import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

export class EnterForeverRule extends PopupPanel {
  static override readonly className: string = 'EnterForeverRule';

  protected override readonly panel = PanelConfigs.enterForeverRule;

  protected override fill(): void {}
}
