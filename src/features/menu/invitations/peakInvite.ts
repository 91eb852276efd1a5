import { ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { InviteLetter } from './InviteLetter';

/** Leads into the tournament. */
export class peakInvite extends InviteLetter {
  static override readonly className: string = 'peakInvite';
  protected override readonly panel = PanelConfigs.peakInvite;
  protected override readonly feature = ProStuck.PeakGame;

  protected override enter(arrived: () => void): void {
    upper.peakBattle.openPeakBattleActivity(arrived);
  }
}
