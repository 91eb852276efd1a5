import { services } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE, isAdventure, ProStuck, RunItem } from '#src/enums/run';
import { TEAMTYPE } from '#src/enums/team';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { FULL_LIVES } from '#src/player/runs/adventureRules';
import { upper } from '#src/upper/index';
import { isUnlocked } from './isUnlocked';
import { ModeEntry } from './ModeEntry';
import type { OnShown } from './PanelOpener';

export enum Revival {
  lowOnLives = 0,
  outOfLives = 1,
}

const BOSS_CLICK_MS = 2500;
const NO_OFFER_MS = 1000;

/** Opens the pages from which modes are entered, and the windows of a run. */
export abstract class ModeHubs extends ModeEntry {
  private _canAdventureClick = true;
  private _bossCanClick = true;

  goAdventure(onShown?: OnShown, drawCardEnter = false): void {
    if (!this._canAdventureClick) return;
    this._canAdventureClick = false;
    gg.gameMgr.setGameMode(GAMEMODE.nomal);
    this.hideGuidPanel();
    gg.panelRouter.preload(PanelConfigs.adventure);
    const shown = (error?: Error): void => {
      this._canAdventureClick = true;
      if (error) this.stay();
      gg.tzUtils.showCommonAni(true);
      onShown?.(error);
    };
    gg.tzUtils.showCommonAni(false, () => {
      this.showResViewWindow(PanelConfigs.adventure, shown, { drawCardEnter });
    });
  }

  goBossChallenge(onShown?: OnShown): void {
    if (!this._bossCanClick || !isUnlocked(ProStuck.ChallengeBoss)) return;
    if (!gg.userMgr.hasGuide(GUIDETYPE.NEWUSER)) {
      gg.tzUtils.showToast('请先完成新手引导');
      return;
    }
    this._bossCanClick = false;
    gg.gameMgr.setGameMode(GAMEMODE.chanllenge);
    this.showResViewWindow(PanelConfigs.gageTask1, (error) => {
      if (error) this.stay();
      services.wall.setTimeout(() => {
        this._bossCanClick = true;
      }, BOSS_CLICK_MS);
      onShown?.(error);
    });
  }

  /** Opens the training ground. `leave` closes the window from which the player comes. */
  toTestGame(teamType = TEAMTYPE.ALL, battle = 0, leave?: () => void): void {
    if (!isUnlocked(ProStuck.TestGame)) return;
    upper.testGame.setTestSetMode({ teamType, battle, star: 0, diff: 0 });
    gg.gameMgr.setGameMode(GAMEMODE.test);
    this.goGame(leave);
  }

  /** Begins the lesson that was chosen. `leave` is that of `toTestGame`. */
  toTeachGame(leave?: () => void): void {
    gg.gameMgr.setGameMode(GAMEMODE.teach);
    this.goGame(leave);
  }

  openTeamEdit(gameMode: GAMEMODE, editorType?: number): void {
    const isOpen = gg.userMgr.isOpenTeam();
    if (isOpen) {
      gg.eventManager.emit('hideWXRankBtn');
      this.showResViewWindow(PanelConfigs.teamEditorChoose, null, { gameMode, editorType });
    } else gg.tzUtils.showToast('编队未解锁');
    vq_common.mpsdk.reportEvent(ReportDef.P7001, ReportDef.getUserLevelPlantDes(), String(!isOpen));
  }

  /** Shows the result of a run, and then opens the curtain that covered the run's end. */
  showGameOver(
    onShown?: ((error?: Error) => void) | null,
    data?: (typeof PanelConfigs.gameOver)['takes'],
    firstTransition = false,
  ): void {
    const shown = (error?: Error): void => {
      const done = (): void => onShown?.(error);
      if (firstTransition) gg.tzUtils.showCommonAni(true, done);
      else gg.tzUtils.showCommonAni1(true, done);
    };
    this.showResViewWindow(PanelConfigs.gameOver, shown, data);
  }

  /** Offers lives for an item, or gives them to newcomers. `done` is told whether they were taken, and how many. */
  showResurgenceWindow(kind: Revival, done: (accepted: boolean, lives: number) => void): void {
    const hub = gg.gameMgr;
    if (gg.userMgr.checkNewUserNeed().isNew) {
      this._refillLives(done);
      return;
    }
    const mode = hub.getGameMode();
    const isOut = kind === Revival.outOfLives;
    const lives = isOut && mode !== GAMEMODE.worldBoss ? 5 : 3;
    const { canUse, propId, useData } = hub.checkCanUseProp(isOut ? RunItem.revive : RunItem.addLife);
    if (!canUse || (!isOut && hub.isResurgence)) {
      gg.tzUtils.showBlock();
      services.wall.setTimeout(() => {
        gg.tzUtils.hideBlock();
        done(false, lives);
      }, NO_OFFER_MS);
      return;
    }
    const accept = (): void => {
      hub.subLifeNum(-lives);
      done(true, lives);
    };
    const decline = (): void => done(false, lives);
    const panel = isAdventure(mode) ? PanelConfigs.reLifeOfgetLifeCard : PanelConfigs.usePropCard;
    this.showUsePropWindow(panel, useData, propId, accept, decline, null, decline);
  }

  showUsePropWindow(
    panel: PanelRecord,
    usedData: { useTime: number; useAllTime: number },
    propID: number,
    fn?: () => void,
    fnNo?: () => void,
    _unused?: unknown,
    fnClose?: () => void,
  ): void {
    // A window that can't be loaded counts as closed, because the run waits for an answer.
    this.showResViewWindow(panel, (error) => error && fnClose?.(), { fn, fnNo, fnClose, propID, usedData });
  }

  private _refillLives(done: (accepted: boolean, lives: number) => void): void {
    const refill = (): void => {
      const missing = FULL_LIVES - gg.gameMgr.getLifeNum();
      gg.gameMgr.subLifeNum(-missing);
      done(true, missing);
    };
    const text = { content: '您处于新手保护阶段，将免费补满血量！', rightStr: '确定' };
    const data = { text, leftShow: false, fnNo: refill, fnClose: refill };
    this.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && refill(), data);
  }
}
