import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { CardPopup } from './CardPopup';
import { monthlyCard } from './cardOffers';

export class NormalCardPopup extends CardPopup {
  static override readonly className: string = 'NormalCardPopup';
  protected override readonly panel = PanelConfigs.normalCardPopup;
  protected override readonly offer = monthlyCard;

  protected override draw(): void {
    super.draw();
    this.$('_hint')!.active = !this.bonus;
  }
}
