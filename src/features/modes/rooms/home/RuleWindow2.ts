import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { SeriesState } from '#src/network/messages/rooms';
import { PopupPanel } from '#src/ui/base/PopupPanel';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    ruleWindow2: SeriesState;
  }
}

/** The rules of the series that the player is in. */
export class RuleWindow2 extends PopupPanel<SeriesState> {
  static override readonly className: string = 'RuleWindow2';
  protected override readonly panel = PanelConfigs.ruleWindow2;

  protected override fill(series?: SeriesState): void {
    this.$('_promotion')!.active = series === SeriesState.promotion;
    this.$('_relegation')!.active = series === SeriesState.relegation;
  }
}
