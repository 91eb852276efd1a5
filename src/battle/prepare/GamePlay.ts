import { join, touches } from '#engine';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { access } from './access';
import { bars } from './bars';
import { board } from './board';
import { choosing } from './choosing';
import { entry } from './entry';
import { freezing } from './freezing';
import { Hand } from './Hand';
import { holding } from './holding';
import { hooks } from './hooks';
import { infos } from './infos';
import { leaving } from './leaving';
import { lessons } from './lessons';
import { newRound } from './newRound';
import { offers } from './offers';
import { PrepareScreen } from './PrepareScreen';
import { PrepareState } from './PrepareState';
import { recording } from './recording';
import { reporting } from './reporting';
import { roundLoop } from './roundLoop';
import { scout } from './scout';
import { shop } from './shop';
import { shopCells } from './shopCells';
import { sunshineAnis } from './sunshineAnis';
import { topBar } from './topBar';
import { trading } from './trading';
import { windowQueue } from './windowQueue';

/** The shop and the board between two fights. Each mode has a panel of its own that extends this one. */
export class GamePlay extends join(
  PrepareState,
  hooks,
  entry,
  board,
  shop,
  holding,
  choosing,
  trading,
  offers,
  freezing,
  roundLoop,
  leaving,
  lessons,
  topBar,
  windowQueue,
  newRound,
  scout,
  recording,
  reporting,
  access,
  infos,
  shopCells,
  sunshineAnis,
  bars,
) {
  static override readonly className: string = 'GamePlay';

  override onLoad(): void {
    this.screen = this.mainNode.needComponent(PrepareScreen);
    this.screen.panel = this;
    this.hand = new Hand(this.mainNode.need('palntsTemp'));
    this.addEvn();
  }

  override show(request: ShowRequest): void {
    void this._enter(request);
  }

  /** Ends the battle too, which would otherwise go on unseen. */
  override onDestroy(): void {
    touches.offTarget(this);
    if (gg.gameMgr.getGamePlayCom() === this) gg.gameMgr.leaveBattle();
    super.onDestroy();
  }

  override hide({ onHided }: HideRequest): void {
    onHided();
    this.removeEvent();
  }
}
