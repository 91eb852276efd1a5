import { join } from '#engine';
import { access } from './access';
import { bonds } from './bonds';
import { ending } from './ending';
import { FightState } from './FightState';
import { ground } from './ground';
import { heads } from './heads';
import { infos } from './infos';
import { leaving } from './leaving';
import { opening } from './opening';
import { result } from './result';
import { schools } from './schools';
import { tempo } from './tempo';
import { waiting } from './waiting';

/** The fight of a round, as the player sees it. Each mode has a panel of its own that extends this one. */
export class GameFighting extends join(
  FightState,
  access,
  opening,
  waiting,
  tempo,
  ending,
  result,
  ground,
  heads,
  schools,
  bonds,
  infos,
  leaving,
) {
  static override readonly className: string = 'GameFighting';

  override onLoad(): void {
    this.initGameMap();
    this.node.need('hideInfoTouch').on('touchStart', this.onInGameTouchPlant, this);
    // It may cover buttons, which then get no touch.
    this.node.need('infoNode').on('touchEnd', this.onTouchBox, this);
  }

  override onDisable(): void {
    this.resumGame();
    this.setSpeed(1);
    this.screen.detach();
  }

  override onDestroy(): void {
    this.fight?.stop();
  }
}
