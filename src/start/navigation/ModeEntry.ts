import { once, services } from '#engine';
import type { Mode } from '#src/battle/run/modes/Mode';
import { isPaid, Progress } from '#src/battle/run/Progress';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { succeeds } from '#src/network/requests/succeeds';
import { vq_common } from '#src/platform/vq_common';
import { robot_Config } from '#src/player/robots/robot_Config';
import { serverTables } from '#src/tables/server/index';
import { upper } from '#src/upper/index';
import { keepTrying } from '../keepTrying';
import { loadForSure, tellLoadFailure } from '../loadForSure';
import { SubPkgMgr } from '../packages/SubPkgMgr';
import { canGoOn } from './keptRuns';
import { PopupNavigation } from './PopupNavigation';

type Then = (() => void) | null;

/** What covers the screen while a battle opens. */
interface Curtain {
  /** Uncovers the new screen. */
  lift(): void;
}

const CLICK_MS = 1000;

const NOT_TO_BE_HAD = 99_999;

/** Bundles that have to be there before a battle's panel is loaded. */
const loadedFirst = [BundleConfigs.resIconBigPlant, BundleConfigs.ResPreLoad, BundleConfigs.ResComm];

/** Leads from a mode's entry panel into its battle. */
export abstract class ModeEntry extends PopupNavigation {
  /** The mode that the player has just tried to enter: a second tap doesn't count, but a match may call the player. */
  private _tapped: GAMEMODE | null = null;

  /** Enters the mode that the run hub is set to. `onCovered` runs behind the curtain, before the battle is loaded. */
  goGame(onCovered?: Then): void {
    const mode = gg.gameMgr.getGameMode();
    if (this._tapped === mode) {
      this.stay();
      return;
    }
    this._tapped = mode;
    services.wall.setTimeout(() => {
      if (this._tapped === mode) this._tapped = null;
    }, CLICK_MS);
    void gg.gameMgr.enterMode(() => this._goGame(onCovered));
  }

  /** Called when nothing opens though a mode was set for it: the player stays in that of the open pages. */
  stay(): void {
    const { gameMgr, panelRouter } = gg;
    // In a battle there is no lobby.
    if (panelRouter.isShow({ panel: PanelConfigs.mainUiPanel })) gameMgr.setGameMode(panelRouter.mode);
  }

  /**
   * True for players who have no button to try again when loading fails: those who are in a match already, and newcomers
   * after the fight that they watch first.
   */
  private get _isAwaited(): boolean {
    const { isPaidBefore, isComputed } = gg.gameMgr.rules();
    return (!!isPaidBefore && !!isComputed) || !gg.panelRouter.isShow({ panel: PanelConfigs.mainUiPanel });
  }

  private async _goGame(onCovered?: Then): Promise<boolean> {
    if (!gg.gameMgr.hasBattles() && !(await this._loadBattles())) return false;
    const mode = gg.gameMgr.getGameMode();
    const rules = gg.gameMgr.rules();
    fetchInTurn(rules.bundles ?? []);
    vq_common.platform.hideGameClubButton();
    this.hideGuidPanel();

    const kept = gg.userMgr.getGameData(mode);
    if (kept && !canGoOn(kept)) gg.userMgr.clearGameData(mode);
    if (rules.isPaidBefore) return this._begin(onCovered, rules.charge);
    const progress = gg.gameMgr.keptProgress(mode);
    if (isPaid(progress)) return this._begin(onCovered);
    if (progress !== Progress.lost) gg.userMgr.clearGameData(mode);
    return this._checkTlCost(costOf(rules), mode, onCovered);
  }

  private async _loadBattles(): Promise<boolean> {
    const load = (): Promise<unknown> => upper.features.loadBattles();
    const failed = (error: unknown): void => void tellLoadFailure('battles', error);
    const bring = (): Promise<unknown> => (this._isAwaited ? keepTrying(load, failed) : load());
    try {
      await gg.tzUtils.loadingWhile(() => gg.tzUtils.blockWhile(bring));
      return true;
    } catch (error) {
      failed(error);
      return false;
    }
  }

  /** Enters a run that is paid for already. */
  startGame(onCovered?: Then): void {
    void gg.gameMgr.enterMode(() => this._begin(onCovered));
  }

  /** Calls `onEnough` if the player has enough stamina, else offers more. The caller has to charge it. */
  commonCheckTlCost(cost: number, _mode?: unknown, _onCovered?: unknown, onEnough?: Then): void {
    if (hasStamina(cost)) onEnough?.();
    else this._offerStamina(cost);
  }

  /**
   * Enters the battle if the player has enough stamina. It is charged only when the battle is loaded: neither a refusal
   * nor a failed load may cost any.
   */
  private async _checkTlCost(cost: number, mode: GAMEMODE, onCovered?: Then): Promise<boolean> {
    if (!hasStamina(cost)) {
      this._offerStamina(cost);
      return false;
    }
    const charge = (): void => {
      gg.gameMgr.redeemKept(mode);
      gg.userMgr.changeCurrency(-cost, Ecurrency.TL, cost > 0 && mode !== GAMEMODE.nomal, null, true);
    };
    const { begin } = gg.gameMgr.rules();
    if (begin && cost > 0 && !(await isGranted(begin))) return false;
    return this._begin(onCovered, charge);
  }

  private _offerStamina(cost: number): void {
    this.showResViewWindow(PanelConfigs.getTL);
    const state = [gg.userMgr.getAllRoundNum(), gg.userMgr.TL, cost].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.P2004, ReportDef.getUserLevelPlantDes(), state);
  }

  private _begin(onCovered?: Then, charge?: () => void): Promise<boolean> {
    const hub = gg.gameMgr;
    hub.setIsInItGame(!gg.userMgr.getGameData(hub.getGameMode()));
    hub.setLocalInitOver(false);
    hub.setOpenAniOver(false);
    gg.tzUtils.showBlock();
    hub.clearExpireTimeCard();
    return this._enterGame(onCovered, charge);
  }

  private _enterGame(onCovered?: Then, charge?: () => void): Promise<boolean> {
    const state = [gg.userMgr.getAllRoundNum(), ReportDef.getUserTLDes()].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.P2003, ReportDef.getUserLevelPlantDes(), state);
    const packages = SubPkgMgr.Inst;
    const isReady =
      loadedFirst.every((name) => packages.pkgLoaded(name)) &&
      packages.isEngineCach(BundleConfigs.resGameView) &&
      packages.isEngineCach(BundleConfigs.ResLaterLoad);
    return new Promise((entered) => {
      if (isReady) {
        const lift = (): void => gg.tzUtils.showCommonAni(true, () => gg.tzUtils.hideBlock());
        gg.tzUtils.showCommonAni(false, () => {
          packages.checkSub(BundleConfigs.resGameView, () => entered(this._showBattle({ lift }, onCovered, charge)));
        });
        return;
      }
      let isLoaded = false;
      const loadOverCb = once((close?: () => void) => {
        isLoaded = true;
        const lift = (): void => {
          gg.tzUtils.hideBlock();
          close?.();
        };
        entered(this._showBattle({ lift }, onCovered, charge));
      });
      // Without the loading page nobody would show the battle and free the screen.
      const gone = (): void => {
        if (isLoaded) return;
        gg.tzUtils.hideBlock();
        entered(false);
      };
      const show = (): void => this.showResViewWindow(PanelConfigs.gameLoad, null, { loadOverCb }, true, gone);
      if (this._isAwaited) void loadForSure(PanelConfigs.gameLoad).then(show);
      else show();
    });
  }

  private async _showBattle(curtain: Curtain, onCovered?: Then, charge?: () => void): Promise<boolean> {
    const isAwaited = this._isAwaited;
    gg.panelRouter.hideOpen(PanelConfigs.mainUiPanel, PanelConfigs.gageTask1);
    // After the lobby is closed, or it would take the page that closes now for a return.
    onCovered?.();
    const panel = gg.gameMgr.getModeGameView();
    const failed = (error: unknown): void => void tellLoadFailure(panel.prefabPath, error);
    const load = async (): Promise<void> => {
      await gg.panelRouter.loadAsync(panel);
      // In matches that a server leads, it also names the opponents.
      if (gg.gameMgr.rules().isComputed) return;
      await serverTables.loadRobots();
      await robot_Config.initMap();
    };
    try {
      await (isAwaited ? keepTrying(load, failed) : load());
      // Charged before the battle shows: a player who closes the game meanwhile has already seen the opponents.
      charge?.();
      await gg.panelRouter.showAsync({ panel });
      // The curtain stays until the old pages are gone: nobody may see or tap them.
      await gg.panelRouter.sceneIsClear;
    } catch (error) {
      failed(error);
      this.backMain(() => curtain.lift());
      return false;
    }
    curtain.lift();
    gg.audioMgr?.playBgm(gg.gameMgr.rules().music ?? 'game/gameMainBg');
    return true;
  }
}

/** Asks the server whether a run may begin. A second tap during a slow answer would begin, and pay, twice. */
const isGranted = (begin: NonNullable<Mode['begin']>): Promise<boolean> =>
  gg.tzUtils.blockForAnswer(() => succeeds(begin));

const hasStamina = (cost: number): boolean => gg.userMgr.TL >= cost;

function costOf({ price }: Mode): number {
  if (price === 'free') return 0;
  return price === undefined ? NOT_TO_BE_HAD : gg.gameMgr.checkProUnlock(price).costTl;
}

function fetchInTurn([bundle, ...others]: readonly string[]): void {
  if (bundle) SubPkgMgr.Inst.preLoadSub(bundle, () => fetchInTurn(others));
}
