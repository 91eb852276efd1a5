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
/** The lobby has greeted its player when nothing has come for so long. */
const QUIET = 1.5;
/** Seconds after which a lobby that doesn't come has been lost. */
const PATIENCE = 60;
const records: readonly PanelRecord[] = Object.values(PanelConfigs);
/** They come and go by themselves, and nobody has to close them. */
const passing: readonly PanelRecord[] = [PanelConfigs.taskComplete];

/**
 * Scrambled requests, and the question before each whether somebody else plays on this account, would only cost time. Every
 * few seconds the game asks all the same, and hears of a new day.
 */
function speakPlainly(): void {
  const { serverdata } = vq_common;
  const send = serverdata.sendServerData.bind(serverdata);
  serverdata.sendServerData = (url, data, ok, fail, method, _encode, ...rest) =>
    send(url, data, ok, fail, method, false, ...rest);
  const ask = gg.gameMgr.checkIsLoginOut.bind(gg.gameMgr);
  gg.gameMgr.checkIsLoginOut = (proceed) => (proceed ?? ask)();
}

/** A finalist who comes to his lobby is led into his match. Nobody plays it here, and the modes need no page. */
function stayInLobby(): void {
  ViewMgr.Inst.goGame = () => gg.gameMgr.setGameMode(GAMEMODE.main);
}

/** The game as its player opens it, with the windows that come by themselves. He doesn't look at what he gets. */
export class Page {
  /** Windows that have opened since the last look, by their names. */
  private _opened: string[] = [];
  private _isLooking = false;

  constructor(
    readonly game: PlayedGame,
    private readonly _prefabs: PrefabModules,
    private readonly _player: KnownPlayer | Memory = { save: { ...regular, roundAllNum: 0 } },
  ) {}

  /** Answers the windows that have greeted the player. */
  async open(isFirst: boolean, later: number): Promise<string[]> {
    if (isFirst) await this.game.start(this._prefabs, this._player);
    else await this.game.reopen(this._prefabs, later);
    speakPlainly();
    stayInLobby();
    await this.when(() => gg.panelRouter?.isShow({ panel: LOBBY }));
    // The lobby brings them along when its player has a moment; this one is in a hurry.
    await this.until(Promise.all([upper.features.loadBattles(), serverTables.loadRobots()]));
    this._watch();
    return this.lookAround();
  }

  /** Rewards are credited without their window; others only open while the player looks at his lobby. */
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

  /** Opens what is still shut. */
  async openBoxes(): Promise<void> {
    const lobby = ViewMgr.Inst.MainUICode;
    if (lobby) await this.until(new Promise<void>((done) => void openBoxes(lobby, () => done())));
  }

  /** Closes what comes by itself, until nothing more does. */
  async lookAround(): Promise<string[]> {
    this._isLooking = true;
    for (let quiet = 0; quiet < QUIET; quiet += 0.5) {
      await this.game.pass(0.5);
      const path = gg.panelRouter.getShowPanel().find((one) => one !== LOBBY.prefabPath);
      const panel = records.find(({ prefabPath }) => prefabPath === path);
      if (!panel) continue;
      if (!passing.includes(panel)) this._opened.push(panel.prefabPath.split('/').at(-1)!);
      const result = gg.panelRouter.getPanel(panel)?.getComponent(RisingStarEnd);
      // Its way out is its reward.
      if (result) result._onBtConfirm();
      else gg.panelRouter.hide({ panel });
      quiet = 0;
    }
    this._isLooking = false;
    const opened = this._opened;
    this._opened = [];
    return opened;
  }

  /** Opens a panel, as its button would unless there is another way. */
  async visit(panel: PanelRecord, open = (): void => ViewMgr.Inst.showResViewWindow(panel)): Promise<void> {
    this._isLooking = true;
    open();
    await this.when(() => gg.panelRouter.isShow({ panel }));
  }

  /** The device sleeps until then, with the panel open; `next` comes when the page has woken up. */
  async sleepUntil(time: number, panel: PanelRecord, next?: () => Promise<void>): Promise<void> {
    await this.visit(panel);
    const { clock } = this.game.screen;
    clock.sleep(Math.max(0, time - clock.now()));
    await this.game.pass(5);
    await next?.();
    await this.game.pass(10);
    gg.panelRouter.hide({ panel });
  }

  /** The player closes the page of a feature and sees his lobby again. */
  async returnToLobby(): Promise<string[]> {
    gg.eventManager.emit('backMain');
    return this.lookAround();
  }

  /** Lets time pass until it is done. */
  async until<T>(work: Promise<T>): Promise<T> {
    let isDone = false;
    const end = (): void => {
      isDone = true;
    };
    work.then(end, end);
    await this.when(() => isDone);
    return work;
  }

  /** The same, until it is so. */
  async when(isSo: () => boolean): Promise<void> {
    for (let waited = 0; !isSo(); waited += 0.1) {
      if (waited > PATIENCE) throw new Error(`${isSo}: ${this.game.panels} ${this.game.screen.errors}`);
      await this.game.pass(0.1);
    }
  }
}
