import { ActionPlant } from '#src/enums/ActionPlant';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { showLiving } from '#src/ui/cells/livingPlants';
import { CardPopup } from './CardPopup';
import { lifetimeCard } from './cardOffers';

export class Lifetime extends CardPopup {
  static override readonly className: string = 'Lifetime';
  protected override readonly panel = PanelConfigs.lifetime;
  protected override readonly offer = lifetimeCard;

  protected override fill(): void {
    super.fill();
    showLiving({ cardId: ActionPlant.blockMG }, this.$('_plant')!);
  }
}
