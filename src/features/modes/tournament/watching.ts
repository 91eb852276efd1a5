import type { DuelFight } from '#src/battle/run/Duel';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { MatchWinner } from '#src/network/messages/matches';
import { PeakBattleOpenType, PeakFightDataType } from '#src/network/messages/tournament';
import type { BattleInfo, PlaybackPrepareData, ResFightData, SyncBattleLineup } from '#src/network/proto/messages';
import { ReqPlaybackC2S, StopPlaybackC2S } from '#src/network/proto/ProtoChampionships';
import { NetMgr } from '#src/network/socket/NetMgr';
import { isFree } from '#src/start/navigation/isFree';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type PlaybackRequest, TPeakBattlePlaybackType } from './fights';
import { isShown } from './places';
import { topic } from './topic';

const GOLD = '#FFD12D';

/** Matches of others, live or from the schedule. */
export const watching = topic(['_isWatching', 'playbackLineupData', 'playbackPlayerInfo'], {
  /** Asks the server to report on a match until `StopPlayback`. */
  requestPlayback(id: number): void {
    this._isWatching = true;
    NetMgr.instance.send(Object.assign(new ReqPlaybackC2S(), { id }));
  },
  StopPlayback(id: number): void {
    this._isWatching = false;
    NetMgr.instance.send(Object.assign(new StopPlaybackC2S(), { id }));
  },
  requestReplayFightData(id: number, round: number): void {
    void this.ReqFightData(id, round, PeakFightDataType.replay);
  },

  /** Shows what is to be watched next. Resolves when the panel is open. */
  openPeakBattlePlayback(request: PlaybackRequest): Promise<void> {
    if (isShown(PanelConfigs.peakBattlePlaybackFight)) {
      gg.eventManager.emit('PeakFinals_UpdatePlaybackData', request);
      return Promise.resolve();
    }
    const open = () =>
      new Promise<void>((shown) =>
        ViewMgr.Inst.showResViewWindow(PanelConfigs.peakBattlePlaybackFight, () => shown(), request),
      );
    return gg.tzUtils.blockWhile(open);
  },

  /** Stops watching. Whatever the server still tells of the match is ignored. */
  _lookAway(): void {
    if (this._isWatching) this.StopPlayback(this.playbackPlayerInfo?.id ?? 0);
    this.playbackPlayerInfo = null;
    this.playbackLineupData = null;
  },

  /**
   * Called when the panel closes: the player has seen enough, or is called to a match of their own. `leadsOn` after the
   * last fight of a new preliminary.
   */
  playbackClosed(wasLive: boolean, leadsOn: boolean): void {
    this._lookAway();
    if (!isFree() || !(leadsOn || (wasLive && this.openPageState === PeakBattleOpenType.battleEnd))) {
      this.quitBattleHome();
      return;
    }
    // The page below may be that of another mode.
    gg.gameMgr.setGameMode(GAMEMODE.main);
    void this.openPage().then(() => ViewMgr.Inst.stay());
  },

  _onWatchedPreparation(prepareData: PlaybackPrepareData): void {
    if (!this._isWatching || prepareData.id !== this.playbackPlayerInfo?.id) return;
    this.playbackLineupData = null;
    void this.openPeakBattlePlayback({ state: TPeakBattlePlaybackType.watchBattlePrepare, prepareData });
  },
  /** Called when the preparation of a watched match is over, with the rows that fight. */
  _onWatchedRows(rows: SyncBattleLineup): void {
    if (rows.id !== this.playbackPlayerInfo?.id) return;
    this.playbackLineupData = rows;
    gg.eventManager.emit('updateSyncBattleLineup', rows);
  },
  clearPlaybackLineupData(): void {
    this.playbackLineupData = null;
  },

  _onWatchedFight({ id, type }: ResFightData, fightData: DuelFight | null): void {
    const isLive = type === PeakFightDataType.watchBattle;
    // The message may be about a match that is no longer watched.
    if (id !== this.playbackPlayerInfo?.id || (isLive && !this._isWatching)) return;
    this.playbackLineupData = null;
    const { schedulePlayback, watchBattle } = TPeakBattlePlaybackType;
    if (fightData) void this.openPeakBattlePlayback({ state: isLive ? watchBattle : schedulePlayback, fightData });
    else if (isLive) this._endWatching(...this._winner(this.playbackPlayerInfo));
    else if (isShown(PanelConfigs.peakBattlePlaybackFight)) this._endWatching('战斗已结束');
    // A match to which only one player came has no fights.
    else gg.tzUtils.showToast('没有战斗数据');
  },
  _winner({ leftPlayer, result, rightPlayer }: BattleInfo): [text: string, highlight?: string] {
    const winner = result === MatchWinner.left ? leftPlayer : result === MatchWinner.right ? rightPlayer : null;
    // "#" begins and ends what is coloured.
    const name = (winner?.name || '匿名玩家').replaceAll('#', '');
    return winner ? [`恭喜#${name}#玩家获得胜利`, GOLD] : ['战斗已结束'];
  },

  /** Closes the panel when the match has ended, and shows `text`. */
  _endWatching(text: string, highlight?: string): void {
    const panel = PanelConfigs.peakBattlePlaybackFight;
    const isSeen = isShown(panel);
    // The match may have ended before its first picture came.
    if (!isSeen && !this._isWatching) return;
    if (isSeen) gg.panelRouter.hide({ panel });
    this._isWatching = false;
    gg.tzUtils.showToast(text, highlight);
    gg.eventManager.emit('PreliminaryResultDataUpdate');
  },
});
