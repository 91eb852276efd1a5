import { services } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { serverDate, TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MuteBackMain } from '#src/framework/panels/PanelRouter';
import { isRunning, PeakFinalsState } from '#src/network/messages/matches';
import { EVENING, FRIDAY, PeakBattleOpenType } from '#src/network/messages/tournament';
import type { ResScheduleData } from '#src/network/proto/messages';
import { ReceiveQualifierC2S, ReqScheduleDataC2S } from '#src/network/proto/ProtoChampionships';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { isFree } from '#src/start/navigation/isFree';
import type { BackMainOptions } from '#src/start/navigation/LobbyNavigation';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { TPeakBattlePlaybackType } from './fights';
import { isPageShown, isShown, isTournament, pagesOfTournament } from './places';
import { topic } from './topic';

/** How long the hall may take to answer. */
const HALL_MS = 5000;
/** How long its page may take then. It needs several answers, each of which takes seconds on a slow line. */
const PAGE_MS = 20_000;
/** Minutes after the preliminary in which a player who enters is shown their own fights. */
const FRESH = 10;
const OFFLINE = '网络差，进入大厅失败，请重启重试！';

/** The preparation of a game that is left. */
interface Left {
  aniOverBackMain(then?: (() => void) | null, options?: BackMainOptions): void;
}

/** Closes a page of the tournament if another panel has taken its place. */
function closeBelow(panel: PanelRecord, page: PanelRecord): void {
  const data: MuteBackMain = { muteEmitBackMain: true };
  if (isShown(panel) && isShown(page)) gg.panelRouter.hide({ panel: page, data });
}

/** Opens the tournament: the hall's answer decides which page or game is shown. */
export const pages = topic(['_isCallDue', '_isComing', '_isQualifierDue', '_leftMatch', '_opened', '_patience'], {
  /** Opens the tournament, from wherever the player comes. `onOpened` also runs when that has failed. */
  openPeakBattleActivity(onOpened?: () => void): void {
    // A player who has left the match comes back to it this way.
    this._leftMatch = 0;
    // Otherwise the search for a rival would end in a match of the arena.
    gg.panelRouter.hideOpen(PanelConfigs.MateGame1v1);
    const opening = new Promise<void>((opened) => this.joinBattleHome(opened));
    void gg.tzUtils.blockForAnswer(() => opening).then(onOpened);
  },

  get _isOpening(): boolean {
    return this._opened !== null;
  },
  joinBattleHome(onOpened = (): void => {}): void {
    this.checkDoJoinBattleHomeCb();
    this._opened = onOpened;
    // The page below may be that of another mode.
    gg.gameMgr.setGameMode(GAMEMODE.main);
    if (!this._join()) {
      this._failToOpen();
      return;
    }
    // Load the first page of the week while the hall answers.
    if (this.openPageState <= PeakBattleOpenType.preconcentrationBreak)
      void gg.panelRouter.preload(PanelConfigs.peakBattleActivity);
    this._waitFor(HALL_MS);
  },

  /** Gives up the attempt to open the tournament if it isn't over in this time. */
  _waitFor(ms: number): void {
    services.wall.clear(this._patience);
    this._patience = services.wall.setTimeout(() => this._failToOpen(), ms);
  },
  _failToOpen(): void {
    gg.tzUtils.showToast(OFFLINE);
    this.checkDoJoinBattleHomeCb();
  },

  /** Ends the attempt to open the tournament: calls `onOpened`, and leaves the hall if nothing needs it. */
  checkDoJoinBattleHomeCb(): void {
    const { _opened: opened } = this;
    if (!opened) return;
    services.wall.clear(this._patience);
    this._opened = null;
    ViewMgr.Inst.stay();
    opened();
    this.quitBattleHome();
  },

  /** Called when the hall has answered: opens the page or game that its answer calls for. */
  async _enter(): Promise<void> {
    if (this._isOpening) this._waitFor(PAGE_MS);
    const isEarly = this.openPageState <= PeakBattleOpenType.preconcentrationBreak;
    const isPlaying = isTournament(gg.gameMgr.getGameMode());
    // A page that opens shows the player's row and fights: fetch both at once.
    const isDue = isEarly && !isPlaying && !isShown(PanelConfigs.peakBattleActivity);
    const result = isDue ? this.getPreliminaryResult() : undefined;
    const isKnown = isPlaying || !isEarly || (await this.getPreliminaryLineup());
    // A player who has waited for too long, or has closed the page, does something else by now.
    if (isPlaying || !this._needsHall()) return this.checkDoJoinBattleHomeCb();
    if (isKnown) {
      await this.openPage(result);
      this._watchClock();
      if (!isEarly && this.waitingRow) this._rowIsLate();
    } else if (!this._isNotOpen) gg.tzUtils.showToast('网络连接失败!');
    this.checkDoJoinBattleHomeCb();
    if (!this._isQualifierDue || !this._needsHall()) return;
    this._isQualifierDue = false;
    // Until it gets this message, the server repeats the news at each login.
    NetMgr.instance.send(new ReceiveQualifierC2S());
  },

  /** Opens what belongs to the stage, and to the player's part in it. Resolves when it is shown. */
  async openPage(result?: Promise<unknown>): Promise<void> {
    const mode = gg.gameMgr.getGameMode();
    // A player who is in a run is led on by that run.
    if (mode !== GAMEMODE.main && mode !== GAMEMODE.peak_replay && !isFree()) return;
    const { battleEnd, preconcentration, preconcentrationBreak, round64 } = PeakBattleOpenType;
    if ((this._isCalled() && (await this.toGameplay())) || mode !== GAMEMODE.main) return;
    if (this.openPageState === battleEnd) await this.closeBattleInfoOpenEndRank();
    else if ([preconcentration, preconcentrationBreak].includes(this.openPageState)) await this._openQualifier(result);
    else if (this.openPageState !== round64 || !(await this._showPreliminary())) await this._openBracket();
  },

  /** Whether the player's own match is under way and the player hasn't left it. */
  _isCalled(): boolean {
    return this.isCompetitor && isRunning(this.peakFinalsState) && !this._hasLeftMatch;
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

  /**
   * Opens a page before closing the old one, so that the player doesn't leave the tournament in between. A player who has
   * begun a run while the page's answers were on their way stays there.
   */
  async _turnTo(panel: PanelRecord): Promise<void> {
    if (gg.gameMgr.getGameMode() !== GAMEMODE.main) return;
    await new Promise<void>((settled) =>
      ViewMgr.Inst.showResViewWindow(panel, () => {
        for (const other of pagesOfTournament) if (other !== panel) closeBelow(panel, other);
        settled();
      }),
    );
  },

  /** A player who enters right after the preliminary is shown their own fights first, once a week. */
  async _showPreliminary(): Promise<boolean> {
    const { now } = vq_common.servertime;
    const { data } = gg.userMgr;
    const date = serverDate(now);
    const isFresh = date.getUTCDay() === FRIDAY && date.getUTCHours() === EVENING && date.getUTCMinutes() < FRESH;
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
    // The trial is over: a player who leaves these fights early doesn't return to its page.
    closeBelow(PanelConfigs.peakBattlePlaybackFight, PanelConfigs.peakBattleActivity);
    return true;
  },

  /** The matches of the last rounds, of this week or the one before. */
  ReqScheduleData(): void {
    NetMgr.instance.send(new ReqScheduleDataC2S());
  },
  _onSchedule({ battleInfoList }: ResScheduleData): void {
    if (isPageShown()) ViewMgr.Inst.showResViewWindow(PanelConfigs.peakBattleInfo, null, battleInfoList);
  },

  /** Called when the schedule is closed: refreshes the page below, which may be out of date. */
  scheduleClosed(): void {
    if (isPageShown()) this._refresh();
  },

  /**
   * Called when the player comes to the lobby, or to a page above it. Enters the player's match if it is on, or tells
   * of a match that is about to begin, of a place among the last 64, or of the final rank. False when there was nothing
   * to tell.
   */
  comeBack(): boolean {
    // The match may have been entered while the lobby was still opening.
    if (gg.gameMgr.getGameMode() === GAMEMODE.peak_finals) return true;
    // The last page above the lobby also closes when a run begins, or the page of a mode is about to open.
    if (!isFree()) {
      this._isCallDue ||= this._isCalled();
      if (this._isCallDue) void this._callLater();
      return false;
    }
    const isCalled = this._isCalled();
    const isCallDue = this._isCallDue && this.peakFinalsState === PeakFinalsState.downTime;
    this._isCallDue = false;
    if (isCalled) void this.toGameplay();
    else if (isCallDue) this._call();
    if (isCalled || isCallDue || this._showQualified()) return true;
    // A page that is being opened would cover the message, and shows it by itself.
    return !this._isOpening && this._tellEndRank();
  },

  /** Enters the player's match from anywhere, as soon as the row is there. False when the match has ended meanwhile. */
  async toGameplay(): Promise<boolean> {
    if (this._isComing) return true;
    this._isComing = true;
    const state = await this.duel.look();
    this._isComing = false;
    const mode = gg.gameMgr.getGameMode();
    const canCome = isFree() || mode === GAMEMODE.peak_replay;
    if (!isRunning(state)) return false;
    if (!canCome) {
      // A player who has turned to another mode meanwhile would otherwise miss the match.
      this._isCallDue = !isTournament(mode);
      void this._callLater();
      return true;
    }
    // Also from a match that the player has only just asked for.
    this._lookAway();
    gg.panelRouter.hideOpen(PanelConfigs.peakBattlePlaybackFight, PanelConfigs.MateGame1v1);
    gg.gameMgr.setGameMode(GAMEMODE.peak_finals);
    ViewMgr.Inst.goGame();
    return true;
  },

  /** Returns from a game of the tournament to its pages, and deletes the stored run of the mode `ended`. */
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
