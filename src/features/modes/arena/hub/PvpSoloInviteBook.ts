import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PvpInviteBook } from '../../rooms/letters/PvpInviteBook';

/** The same when the arena opens for him. */
export class PvpSoloInviteBook extends PvpInviteBook {
  static override readonly className: string = 'PvpSoloInviteBook';
  protected override readonly panel = PanelConfigs.pvpSoloInviteBook;
}
