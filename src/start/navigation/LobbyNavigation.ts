import { type Component, type Node, services } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MuteBackMain } from '#src/framework/panels/PanelRouter';
import { upper } from '#src/upper/index';
import { tellLoadFailure } from '../loadForSure';
import { PanelOpener } from './PanelOpener';

/** The lobby's own component, as far as the navigation uses it. */
export interface LobbyCode extends Component {
  /** Stops the idle hints. */
  clearFigerTimer?(): void;
  /** Opens the newcomers' tasks after a spark has flown from their button. */
  newPlayerFirstOpen?(): void;
}

export interface BackMainOptions extends MuteBackMain {
  isGameOver?: boolean;
}

const { GameFight_Forever, mainUiPanel } = PanelConfigs;
const RETRY_MS = 1000;

/** Opens the lobby, and leads back to it from battles. */
export abstract class LobbyNavigation extends PanelOpener {
  MainUINode: Node | null = null;
  MainUICode: LobbyCode | null = null;

  /** Shows or hides the lobby. A failed load is repeated until it succeeds, since there is no game without a lobby. */
  showMainUI(data?: (typeof mainUiPanel)['takes'], show = true): void {
    if (!show) {
      gg.panelRouter.hide({ panel: mainUiPanel, data });
      return;
    }
    gg.panelRouter.load(mainUiPanel, (error) => {
      if (error) {
        tellLoadFailure(mainUiPanel.prefabPath, error);
        services.wall.setTimeout(() => this.showMainUI(data), RETRY_MS);
      } else gg.panelRouter.show({ panel: mainUiPanel, data, onShowed: () => this._findLobby() });
    });
  }

  /** Leaves a battle. */
  backMain(afterShown?: (() => void) | null, options: BackMainOptions = {}): void {
    const { isGameOver, muteEmitBackMain } = options;
    upper.tower.clear();
    const leavesRun = gg.panelRouter.isShow({ panel: gg.gameMgr.getModeGameView() });
    const shown = (error?: Error): void => {
      if (error && !gg.panelRouter.isShow({ panel: mainUiPanel })) this.showMainUI();
      // Pages close in this way, too. A match that calls the player just then keeps its mode.
      if (leavesRun || !gg.gameMgr.isEntering) gg.gameMgr.leaveMode();
      upper.peakBattle.quitBattleHome();
      this._findLobby();
      afterShown?.();
      gg.audioMgr?.playBgm('main/BJBGMMAIN');
    };
    this.showResViewWindow(mainUiPanel, shown, { isGameOver, muteEmitBackMain });
    this.hideGameView(muteEmitBackMain);
    gg.gameMgr.leaveBattle();
  }

  /** Takes the battle of the current mode down. */
  hideGameView(muteEmitBackMain?: boolean): void {
    const data: MuteBackMain = { muteEmitBackMain };
    // The endless mode's panel lies over the run that it continues.
    if (gg.panelRouter.isShow({ panel: GameFight_Forever })) gg.panelRouter.hide({ panel: GameFight_Forever, data });
    const panel = gg.gameMgr.getModeGameView();
    if (!gg.panelRouter.isShow({ panel })) return;
    const play = gg.gameMgr.getGamePlayCom();
    const fight = gg.gameMgr.getGameFightCom();
    if (play?.isValid) {
      play.clearALL();
      gg.gameMgr.clearGameCom();
      play.node.destroy();
    }
    if (fight?.isValid) fight.node.destroy();
    gg.panelRouter.hide({ panel, data });
  }

  protected override onPanelAsked(): void {
    if (this.MainUICode?.isValid) this.MainUICode.clearFigerTimer?.();
  }

  private _findLobby(): void {
    this.MainUINode = gg.panelRouter.getPanel(mainUiPanel);
    this.MainUICode = this.MainUINode?.getComponent<LobbyCode>('MainUI') ?? null;
  }
}
