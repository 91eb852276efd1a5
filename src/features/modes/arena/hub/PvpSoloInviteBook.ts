import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PvpInviteBook } from '../../rooms/letters/PvpInviteBook';

/** Invites the player to the hub of the arenas when the arena for two is unlocked. */
export class PvpSoloInviteBook extends PvpInviteBook {
  static override readonly className: string = 'PvpSoloInviteBook';
  protected override readonly panel = PanelConfigs.pvpSoloInviteBook;

  protected override fill(): void {
    gg.audioMgr?.playEffect('main/mainBtn');
  }
}
