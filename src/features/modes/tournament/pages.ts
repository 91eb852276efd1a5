import { services } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MuteBackMain } from '#src/framework/panels/PanelRouter';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import type { ResScheduleData } from '#src/network/proto/messages';
import { ReceiveQualifierC2S, ReqScheduleDataC2S } from '#src/network/proto/ProtoChampionships';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import type { BackMainOptions } from '#src/start/navigation/LobbyNavigation';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { TPeakBattlePlaybackType } from './fights';
import { isPageShown, isShown, isTournament, pagesOfTournament } from './places';
import { topic } from './topic';

const PATIENCE_MS = 5000;
const FRIDAY = 5;
const PRELIMINARY = 20;
/** Minutes in which who comes sees his fights by himself. */
const FRESH = 10;
const OFFLINE = '网络差，进入大厅失败，请重启重试！';

/** The preparation of a game that is left. */
interface Left {
  aniOverBackMain(then?: (() => void) | null, options?: BackMainOptions): void;
}

/** Into the tournament: the hall says which page or game it is. */
export const pages = topic(['_isCallDue', '_isComing', '_isOpening', '_isQualifierDue', '_leftMatch', '_opened'], {
  /** The one way in. `onOpened` runs when something has opened, or can't be had. */
  openPeakBattleActivity(onOpened?: () => void): void {
    // Whoever left his match comes back to it by this way.
    this._leftMatch = 0;
    // Other pages may have been about to enter their own mode.
    gg.gameMgr.setGameMode(GAMEMODE.main);
    const opening = new Promise<void>((opened) => this.joinBattleHome(opened));
    void gg.tzUtils.blockWhile(() => opening).then(onOpened);
  },

  joinBattleHome(onOpened?: () => void): void {
    this.checkDoJoinBattleHomeCb();
    this._isOpening = true;
    this._opened = onOpened ?? null;
    const { _opened: mine } = this;
    if (!this._join()) {
      gg.tzUtils.showToast(OFFLINE);
      this.checkDoJoinBattleHomeCb();
      return;
    }
    // The first page of the week comes while the hall answers.
    if (this.openPageState <= PeakBattleOpenType.preconcentrationBreak)
      void gg.panelRouter.preload(PanelConfigs.peakBattleActivity);
    services.wall.setTimeout(() => {
      if (!this._isOpening || this._opened !== mine) return;
      gg.tzUtils.showToast(OFFLINE);
      this.checkDoJoinBattleHomeCb();
    }, PATIENCE_MS);
  },

  /** Nobody waits for the tournament any more. */
  checkDoJoinBattleHomeCb(): void {
    const { _opened: opened, _isOpening: wasOpening } = this;
    this._isOpening = false;
    this._opened = null;
    opened?.();
    if (wasOpening) this.quitBattleHome();
  },

  /** With what the hall has told. */
  async _enter(): Promise<void> {
    const isEarly = this.openPageState <= PeakBattleOpenType.preconcentrationBreak;
    const isPlaying = isTournament(gg.gameMgr.getGameMode());
    // A page that opens shows both.
    const isDue = isEarly && !isPlaying && !isShown(PanelConfigs.peakBattleActivity);
    const result = isDue ? this.getPreliminaryResult() : undefined;
    const isKnown = isPlaying || !isEarly || (await this.getPreliminaryLineup());
    // Who has waited for too long, or has closed the page, does something else by now.
    if (isPlaying || !this._needsHall()) return this.checkDoJoinBattleHomeCb();
    if (isKnown) {
      await this.openPage(result);
      this._watchClock();
      if (!isEarly && this.waitingRow) this._rowIsLate();
    } else if (!this._isNotOpen) gg.tzUtils.showToast('网络连接失败!');
    this.checkDoJoinBattleHomeCb();
    if (!this._isQualifierDue || !this._needsHall()) return;
    this._isQualifierDue = false;
    // Until then the server tells it at each login.
    NetMgr.instance.send(new ReceiveQualifierC2S());
  },

  /** What belongs to the stage, and to the player's part in it. Settles when it shows. */
  async openPage(result?: Promise<unknown>): Promise<void> {
    const mode = gg.gameMgr.getGameMode();
    // Who plays is led on by his game.
    if (mode !== GAMEMODE.main && mode !== GAMEMODE.peak_replay) return;
    const { battleEnd, preconcentration, preconcentrationBreak, round64 } = PeakBattleOpenType;
    if ((this._isCalled() && (await this.toGameplay())) || mode !== GAMEMODE.main) return;
    if (this.openPageState === battleEnd) await this.closeBattleInfoOpenEndRank();
    else if ([preconcentration, preconcentrationBreak].includes(this.openPageState)) await this._openQualifier(result);
    else if (this.openPageState !== round64 || !(await this._showPreliminary())) await this._openBracket();
  },

  /** Is the player's own match on? */
  _isCalled(): boolean {
    const { allStopTime, status } = this.status ?? {};
    const isOn = status === PeakFinalsState.prepare || status === PeakFinalsState.battle;
    return this.isCompetitor && isOn && allStopTime !== this._leftMatch;
  },

  async _openQualifier(result?: Promise<unknown>): Promise<void> {
    if (isShown(PanelConfigs.peakBattleActivity)) gg.eventManager.emit('PreliminaryLineupDataUpdate');
    else if (await (result ?? this.getPreliminaryResult())) await this._turnTo(PanelConfigs.peakBattleActivity);
    else gg.tzUtils.showToast('网络连接失败!');
  },

  async _openBracket(): Promise<void> {
    if (isShown(PanelConfigs.peakBattleInfo)) gg.eventManager.emit('PreliminaryResultDataUpdate');
    else await this._turnTo(PanelConfigs.peakBattleInfo);
    this._tellEndRank();
  },

  async closeBattleInfoOpenEndRank(): Promise<void> {
    if (!isShown(PanelConfigs.peakBattleEndRank)) await this._turnTo(PanelConfigs.peakBattleEndRank);
    this._tellEndRank();
  },

  /** The new page stands before the old one goes, so the player is in the tournament all the time. */
  _turnTo(panel: PanelRecord): Promise<void> {
    return new Promise((settled) =>
      ViewMgr.Inst.showResViewWindow(panel, () => {
        for (const other of pagesOfTournament)
          if (other !== panel && isShown(panel) && isShown(other))
            gg.panelRouter.hide({ panel: other, data: { muteEmitBackMain: true } satisfies MuteBackMain });
        settled();
      }),
    );
  },

  /** Who comes right after the preliminary sees his fights first, once a week. */
  async _showPreliminary(): Promise<boolean> {
    const { now } = vq_common.servertime;
    const { data } = gg.userMgr;
    const date = new Date(now);
    const isFresh = date.getDay() === FRIDAY && date.getHours() === PRELIMINARY && date.getMinutes() < FRESH;
    const fightListData = await this.getPreliminaryResult();
    const isDue = isFresh && !TimeUtils.isSameWeek(data.playpreconcentrationTime, now);
    if (!isDue || !fightListData?.length || !this.isQualifierStatus) return false;
    data.playpreconcentrationTime = now;
    gg.userMgr.saveData();
    await this.openPeakBattlePlayback({
      state: TPeakBattlePlaybackType.playback,
      fightListData,
      isQualifierFirst: true,
    });
    return true;
  },

  /** The matches of the last rounds, of this week or the one before. */
  ReqScheduleData(): void {
    NetMgr.instance.send(new ReqScheduleDataC2S());
  },
  _onSchedule({ battleInfoList }: ResScheduleData): void {
    if (this._needsHall()) ViewMgr.Inst.showResViewWindow(PanelConfigs.peakBattleInfo, null, battleInfoList);
  },

  /** What lay below it may be of yesterday. */
  scheduleClosed(): void {
    if (isPageShown()) this._refresh();
  },

  /**
   * Who comes to the lobby is taken to his match if it is on, and hears now of one that is about to begin, that he has
   * reached the last 64, or how far he has come.
   */
  comeBack(): boolean {
    const isCalled = this._isCalled() && gg.gameMgr.getGameMode() === GAMEMODE.main;
    const isCallDue = this._isCallDue && this.peakFinalsState === PeakFinalsState.downTime;
    this._isCallDue = false;
    if (isCalled) void this.toGameplay();
    else if (isCallDue) this._call();
    if (isCalled || isCallDue || this._showQualified()) return true;
    // A page that is on its way would cover it, and tells it by itself.
    return !this._isOpening && this._tellEndRank();
  },

  /** Into the player's match, from wherever he is, as soon as his row is there. False when it has ended meanwhile. */
  async toGameplay(): Promise<boolean> {
    if (this._isComing) return true;
    this._isComing = true;
    const state = await this.lookAtMatch();
    this._isComing = false;
    const mode = gg.gameMgr.getGameMode();
    const isFree = mode === GAMEMODE.main || mode === GAMEMODE.peak_replay;
    if (state !== PeakFinalsState.prepare && state !== PeakFinalsState.battle) return false;
    if (!isFree) return true;
    const panel = PanelConfigs.peakBattlePlaybackFight;
    if (isShown(panel)) gg.panelRouter.hide({ panel });
    gg.gameMgr.setGameMode(GAMEMODE.peak_finals);
    ViewMgr.Inst.goGame();
    return true;
  },

  /** From a game of the tournament back to its pages. The stored run of `ended` has no use any more. */
  peakGameToPeakBattleActivity(game: Left | null, ended: GAMEMODE | null = null): void {
    vq_common.platform.stopRecordVideo();
    const back = (): void => {
      if (ended !== null) this._forgetRun(ended);
      gg.tzUtils.hideBlock();
      this.openPeakBattleActivity(() => gg.tzUtils.showCommonAni(true));
    };
    const options: BackMainOptions = { muteEmitBackMain: true };
    gg.tzUtils.showCommonAni(false, () => {
      if (game) game.aniOverBackMain(back, options);
      else ViewMgr.Inst.backMain(back, options);
    });
  },
});
