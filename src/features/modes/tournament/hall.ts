import { services } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { serverDate, TimeUtils } from '#src/framework/data/TimeUtils';
import type { GameEvents } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { FRIDAY, PeakBattleOpenType, PeakBattleRoundsType, TRIAL_ENDS } from '#src/network/messages/tournament';
import type { NoticeOpen, ResData, ResResult } from '#src/network/proto/messages';
import { JoinC2S, QuitC2S } from '#src/network/proto/ProtoChampionships';
import type { ServerEvent } from '#src/network/proto/ProtoEventS2C';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { isPageShown, isShown, isTournament } from './places';
import { topic } from './topic';

type Heard<E extends ServerEvent> = GameEvents[E][0]['obj'];

const CHECK_MS = 1000;
const MONDAY = 1;

const own = [
  'battleResultList',
  '_isChecking',
  'isCompetitor',
  '_isInHall',
  '_isNotOpen',
  '_isQualifierDue',
  'nextRoundStartTime',
  '_noticeTimer',
  'openPageState',
  'peakBattleState',
  'playbackPlayerInfo',
] as const;

/** The stage of the week, and the hall: while the player is in it, the server reports how the matches go. */
export const hall = topic(own, {
  /** Once, at the start of the game. */
  init(): void {
    const hear = <E extends ServerEvent>(event: E, act: (message: Heard<E>) => void): void => {
      const listen = ({ errorCode, obj }: { errorCode: number; obj: object }): void => {
        if (errorCode === 0) act.call(this, obj as Heard<E>);
      };
      gg.eventManager.on(event, listen as never, this);
    };
    hear('ProtoChampionshipsResDataS2C', this._onHallData);
    hear('ProtoChampionshipsNoticeOpenS2C', this._onStage);
    hear('ProtoChampionshipsNoticeQualifierS2C', this._onQualifier);
    hear('ProtoChampionshipsResResultS2C', this._onResult);
    hear('ProtoChampionshipsResScheduleDataS2C', this._onSchedule);
    hear('ProtoChampionshipsSyncStatusS2C', this._onStatus);
    hear('ProtoChampionshipsResPrepareDataS2C', this._onPrepareData);
    hear('ProtoChampionshipsSyncPrepareS2C', this._onReady);
    hear('ProtoChampionshipsResFightDataS2C', this._onFight);
    hear('ProtoChampionshipsPlaybackPrepareDataS2C', this._onWatchedPreparation);
    hear('ProtoChampionshipsSyncBattleLineupS2C', this._onWatchedRows);
    hear('ProtoChampionshipsNoticeStopRankS2C', this._onEndRank);
    // With a new connection, the server no longer knows that the player is in the hall.
    hear('ProtoAccountLoginResultS2C', this._resume);
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this._resume);
  },

  peakbattleNotOpen(): boolean {
    return this._isNotOpen;
  },

  /** Whether a page of the tournament is open over the lobby. */
  get isOpenPage(): boolean {
    return gg.gameMgr.getGameMode() === GAMEMODE.main && isPageShown();
  },

  _needsHall(): boolean {
    const isPlaying = isTournament(gg.gameMgr.getGameMode());
    return this._isOpening || isPlaying || isShown(PanelConfigs.peakBattlePlaybackFight) || isPageShown();
  },

  _join(): boolean {
    this._isInHall = true;
    return NetMgr.instance.send(new JoinC2S());
  },

  /** Leaves the hall, unless something of the tournament is still open. */
  quitBattleHome(): void {
    if (!this._isInHall || this._needsHall()) return;
    this._isInHall = false;
    services.wall.clear(this._noticeTimer);
    this._noticeTimer = null;
    this._lookAway();
    NetMgr.instance.send(new QuitC2S());
  },

  /** Fetches again what the player looks at. */
  _refresh(): void {
    if (this._needsHall()) this._join();
  },
  /**
   * Called after the player or the connection was away. Only then is a watched match asked for again: the server answers
   * with how it stands now, and that ends the fight on the screen.
   */
  _resume(): void {
    this._refresh();
    if (this._isWatching && this.playbackPlayerInfo) this.requestPlayback(this.playbackPlayerInfo.id);
  },

  _onHallData(data: ResData): void {
    this._isNotOpen = data.status === PeakBattleOpenType.notOpen;
    if (this._isNotOpen) {
      gg.tzUtils.showToast('本服暂未开启巅峰赛');
      this._setStage({});
      this.checkDoJoinBattleHomeCb();
      return;
    }
    if (data.rounds !== this.peakBattleState.rounds) this._endWatching('战斗已结束');
    this.battleResultList = data.battleInfoList;
    // A spectator learns from this list that the watched match has ended.
    const watched = data.battleInfoList.find(({ id }) => id === this.playbackPlayerInfo?.id);
    if (watched) this.playbackPlayerInfo = watched;
    this.isCompetitor = data.isCompetitor;
    this.nextRoundStartTime = data.startTime;
    this._setStage({ rounds: data.rounds, stage: data.status });
    this._keepWeek();
    void this._enter();
  },

  /** Changes the stage, and tells the panels that show it. */
  _setStage({ rounds, round, stage }: { rounds?: number; round?: number; stage?: PeakBattleOpenType }): void {
    this.openPageState = stage ?? this.openPageState;
    this.peakBattleState = {
      rounds: rounds ?? this.peakBattleState.rounds,
      round: round ?? this.peakBattleState.round,
    };
    gg.eventManager.emit('PeakBattleStateChange');
  },

  /** Deletes the stored trial when its time is over, and the stored match of a player who isn't in the finals. */
  _keepWeek(): void {
    const { now } = vq_common.servertime;
    const { data } = gg.userMgr;
    const isThisWeek = TimeUtils.isSameWeek(data.attendPeakBattleTime, now);
    // A trial that was begun in time may go on until the preliminary.
    if (!isThisWeek || this.openPageState > PeakBattleOpenType.preconcentrationBreak) {
      data.attendPeakBattleTime = now;
      this._forgetRun(GAMEMODE.peak_qualifier);
    }
    if (!this.isCompetitor) this._forgetRun(GAMEMODE.peak_finals);
  },
  _forgetRun(mode: GAMEMODE): void {
    if (gg.gameMgr.getGameMode() !== mode && gg.userMgr.getGameData(mode)) this.clearGameData(mode);
  },

  /** Drops the stored run of a mode, and the running one if it is that. */
  clearGameData(mode: GAMEMODE): void {
    if (gg.gameMgr.getGameMode() === mode) {
      gg.gameMgr.clearAllGameData();
      return;
    }
    gg.userMgr.clearGameData(mode);
    gg.userMgr.saveData(2);
  },

  _onStage({ rounds, status }: NoticeOpen): void {
    const hasChanged = status !== this.openPageState || rounds !== this.peakBattleState.rounds;
    this._isNotOpen = status === PeakBattleOpenType.notOpen;
    this._setStage({ rounds, stage: status });
    if (hasChanged) this._refresh();
  },

  /** Called when the preliminary has made the player one of the last 64. Only the hall tells more. */
  _onQualifier(): void {
    const isNews = this.openPageState !== PeakBattleOpenType.round64;
    // After the notice of the stage, which says the same, this isn't news any more.
    this._setStage({ rounds: PeakBattleRoundsType.round1, stage: PeakBattleOpenType.round64 });
    if (!isNews) return;
    this._isQualifierDue = true;
    if (this._needsHall()) this._refresh();
    else this._showQualified();
  },

  _onResult({ id, result, status }: ResResult): void {
    const match = this.battleResultList.find((match) => match.id === id);
    if (!match || !id || !result) return;
    Object.assign(match, { result, status });
    gg.eventManager.emit('PreliminaryResultDataUpdate');
  },

  /** While a page is open, checks regularly whether the clock has reached the week's next stage. */
  _watchClock(): void {
    if (this._isChecking) return;
    const look = (): void => {
      this._isChecking = !this._turnWeek() && isPageShown();
      if (this._isChecking) services.wall.setTimeout(look, CHECK_MS);
    };
    look();
  },

  /** Changes to the week's next stage if its time has come. True when there is no change to wait for today. */
  _turnWeek(): boolean {
    const date = serverDate(vq_common.servertime.now);
    const { battleEnd, preconcentration, preconcentrationBreak } = PeakBattleOpenType;
    if (this.openPageState === preconcentration && date.getUTCDay() === FRIDAY) {
      if (date.getUTCHours() < TRIAL_ENDS) return false;
      this._setStage({ stage: preconcentrationBreak });
      gg.eventManager.emit('PreliminaryLineupDataUpdate');
    } else if (this.openPageState === battleEnd) {
      if (date.getUTCDay() !== MONDAY) return false;
      this._setStage({ stage: preconcentration });
      void this._enter();
    }
    return true;
  },
});
