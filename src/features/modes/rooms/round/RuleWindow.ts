import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';

/** The rules of a match in a room. */
export class RuleWindow extends PopupPanel {
  static override readonly className: string = 'RuleWindow';
  protected override readonly panel = PanelConfigs.ruleWindow;
  protected override fill(): void {}
}
