import { ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { InviteLetter } from './InviteLetter';

/** Leads to the boss that all players strike. */
export class WorldBossInviteBook extends InviteLetter {
  static override readonly className: string = 'WorldBossInviteBook';
  protected override readonly panel = PanelConfigs.WorldBossInvite;
  protected override readonly feature = ProStuck.World_Boss;

  protected override enter(arrived: () => void): void {
    upper.worldBoss.openPage(arrived);
  }
}
