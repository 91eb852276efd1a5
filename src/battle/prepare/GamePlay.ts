import { join } from '#engine';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { access } from './access';
import { bars } from './bars';
import { entry } from './entry';
import { hooks } from './hooks';
import { infos } from './infos';
import { leaving } from './leaving';
import { PrepareState } from './PrepareState';
import { roundLoop } from './roundLoop';
import { scout } from './scout';
import { shopCells } from './shopCells';
import { sunshineAnis } from './sunshineAnis';
import { topBar } from './topBar';
import { trading } from './trading';
import { windowQueue } from './windowQueue';

/** The shop and the board between two fights. Each mode has a panel of its own on this one. */
export class GamePlay extends join(
  PrepareState,
  hooks,
  entry,
  trading,
  roundLoop,
  leaving,
  topBar,
  windowQueue,
  scout,
  access,
  infos,
  shopCells,
  sunshineAnis,
  bars,
) {
  static override readonly className: string = 'GamePlay';

  override onLoad(): void {
    this.addEvn();
  }

  override show(request: ShowRequest): void {
    void this._enter(request);
  }

  override hide({ onHided }: HideRequest): void {
    onHided();
    this.removeEvent();
  }
}
