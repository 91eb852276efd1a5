import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { InviteLetter } from './InviteLetter';

/** Leads to the tower. */
export class towerInviteBook extends InviteLetter {
  static override readonly className: string = 'towerInviteBook';
  protected override readonly panel = PanelConfigs.towerInvite;
  protected override readonly feature = ProStuck.Tower;

  override _onBtGo(): void {
    if (upper.tower.isCloseTower()) gg.tzUtils.showToast('敬请期待');
    else super._onBtGo();
  }
  protected override enter(arrived: () => void): void {
    upper.tower.goTowerHoemPage(arrived);
  }
}
