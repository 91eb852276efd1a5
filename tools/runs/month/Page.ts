import { GAMEMODE } from '#src/enums/run';
import { RisingStarEnd } from '#src/features/rewards/contest/RisingStarEnd';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { PrefabModules } from '#src/start/packages/gameBundles';
import { serverTables } from '#src/tables/server/index';
import { openBoxes } from '#src/ui/popups/commonGotTips/boxes';
import { type GotTipsData, readRequest } from '#src/ui/popups/commonGotTips/request';
import { keepBoxes } from '#src/ui/popups/commonGotTips/waitingBoxes';
import { upper } from '#src/upper/index';
import { regular } from '#tools/regular';
import type { KnownPlayer, Memory, PlayedGame } from '../PlayedGame';

const LOBBY = PanelConfigs.mainUiPanel;
/** Seconds without a new window after which the lobby has finished greeting the player. */
const QUIET = 1.5;
/** Seconds after which a lobby that doesn't come has been lost. */
const PATIENCE = 60;
const records: readonly PanelRecord[] = Object.values(PanelConfigs);
/** Panels that come and go by themselves, so that nobody has to close them. */
const passing: readonly PanelRecord[] = [PanelConfigs.taskComplete];

/**
 * Sends requests unscrambled, and without asking before each whether somebody else plays on this account: both would
 * only cost time. The game still asks every few seconds, and so learns of a new day.
 */
function speakPlainly(): void {
  const { serverdata } = vq_common;
  const send = serverdata.sendServerData.bind(serverdata);
  serverdata.sendServerData = (url, data, ok, fail, method, _encode, ...rest) =>
    send(url, data, ok, fail, method, false, ...rest);
  const ask = gg.gameMgr.checkIsLoginOut.bind(gg.gameMgr);
  gg.gameMgr.checkIsLoginOut = (proceed) => (proceed ?? ask)();
}

/**
 * Keeps the lobby from opening the pages of modes: it would lead finalists into their match, which nobody plays here.
 */
function stayInLobby(): void {
  ViewMgr.Inst.goGame = () => gg.gameMgr.setGameMode(GAMEMODE.main);
}

/**
 * The game as its player opens it, with the windows that come by themselves. Rewards are credited without their window.
 */
export class Page {
  /** Windows that have opened since the last look, by their names. */
  private _opened: string[] = [];
  private _isLooking = false;

  constructor(
    readonly game: PlayedGame,
    private readonly _prefabs: PrefabModules,
    private readonly _player: KnownPlayer | Memory = { save: { ...regular, roundAllNum: 0 } },
  ) {}

  /** Opens the game, and returns the names of the windows that have greeted the player. */
  async open(isFirst: boolean, later: number): Promise<string[]> {
    if (isFirst) await this.game.start(this._prefabs, this._player);
    else await this.game.reopen(this._prefabs, later);
    speakPlainly();
    stayInLobby();
    await this.when(() => gg.panelRouter?.isShow({ panel: LOBBY }));
    // The lobby loads these when its player pauses, which this one never does.
    await this.until(Promise.all([upper.features.loadBattles(), serverTables.loadRobots()]));
    this._watch();
    return this.lookAround();
  }

  /** Rewards are credited without their window. Other windows open only while the player looks around in the lobby. */
  private _watch(): void {
    const { Inst: views } = ViewMgr;
    const show = views.showResViewWindow.bind(views);
    views.showResViewWindow = (panel, onShown, data, useOrder, onClosed) => {
      const isReward = panel === PanelConfigs.commonGotTips;
      if (isReward) this._credit(data as GotTipsData);
      if (!isReward && (this._isLooking || panel === LOBBY || panel === PanelConfigs.gameOver)) {
        show(panel, onShown, data, useOrder, onClosed);
        return;
      }
      onShown?.();
      onClosed?.();
    };
  }

  private _credit(data: GotTipsData): void {
    const { callback, closeCallback, items, source } = readRequest(data);
    gg.userMgr.batchUpdateCurrency(items, source);
    keepBoxes(items);
    callback?.();
    closeCallback?.();
  }

  /** Opens the boxes that the player hasn't opened yet. */
  async openBoxes(): Promise<void> {
    const lobby = ViewMgr.Inst.MainUICode;
    if (lobby) await this.until(new Promise<void>((done) => void openBoxes(lobby, () => done())));
  }

  /** Closes windows that open by themselves until no more do, and returns their names. */
  async lookAround(): Promise<string[]> {
    this._isLooking = true;
    for (let quiet = 0; quiet < QUIET; quiet += 0.5) {
      await this.game.pass(0.5);
      const path = gg.panelRouter.getShowPanel().find((one) => one !== LOBBY.prefabPath);
      const panel = records.find(({ prefabPath }) => prefabPath === path);
      if (!panel) continue;
      if (!passing.includes(panel)) this._opened.push(panel.prefabPath.split('/').at(-1)!);
      const result = gg.panelRouter.getPanel(panel)?.getComponent(RisingStarEnd);
      // This window is left by claiming its reward.
      if (result) result._onBtConfirm();
      else gg.panelRouter.hide({ panel });
      quiet = 0;
    }
    this._isLooking = false;
    const opened = this._opened;
    this._opened = [];
    return opened;
  }

  /** Opens a panel with `open`, by default directly, and waits until it is shown. */
  async visit(panel: PanelRecord, open = (): void => ViewMgr.Inst.showResViewWindow(panel)): Promise<void> {
    this._isLooking = true;
    open();
    await this.when(() => gg.panelRouter.isShow({ panel }));
  }

  /** Opens the panel, lets the device sleep until this time, and runs `next` once the page has woken up. */
  async sleepUntil(time: number, panel: PanelRecord, next?: () => Promise<void>): Promise<void> {
    await this.visit(panel);
    const { clock } = this.game.screen;
    clock.sleep(Math.max(0, time - clock.now()));
    await this.game.pass(5);
    await next?.();
    await this.game.pass(10);
    gg.panelRouter.hide({ panel });
  }

  /** Goes back to the lobby from the page of a feature, and returns the names of the windows that open there. */
  async returnToLobby(): Promise<string[]> {
    gg.eventManager.emit('backMain');
    return this.lookAround();
  }

  /** Lets game time pass until the work is done. */
  async until<T>(work: Promise<T>): Promise<T> {
    let isDone = false;
    const end = (): void => {
      isDone = true;
    };
    work.then(end, end);
    await this.when(() => isDone);
    return work;
  }

  /** Lets game time pass until the condition holds. */
  async when(isSo: () => boolean): Promise<void> {
    for (let waited = 0; !isSo(); waited += 0.1) {
      if (waited > PATIENCE) throw new Error(`${isSo}: ${this.game.panels} ${this.game.screen.errors}`);
      await this.game.pass(0.1);
    }
  }
}
