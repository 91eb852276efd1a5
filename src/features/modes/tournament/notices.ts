import { services } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType, PeakBattleRoundsType } from '#src/network/messages/tournament';
import type { NoticeStopRank } from '#src/network/proto/messages';
import { ReceiveStopRankC2S } from '#src/network/proto/ProtoChampionships';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { isFree, whenFree } from '#src/start/navigation/isFree';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isShown, isTournament } from './places';
import { getPowerhouseRank } from './rounds';
import { topic } from './topic';

const { round2, round3, round5, round6 } = PeakBattleRoundsType;
/** Rounds that follow another one on the same evening. */
const following = [round2, round3, round5, round6];

const { MateGame1v1, peakBattleNotice, peakBattleNoticeStart } = PanelConfigs;

/** How finalists are called to their matches, wherever they are. */
export const notices = topic(['_endRank', '_isCallDue', '_noticeTimer'], {
  /**
   * Calls the player to a match that has changed while they weren't in it. With `isFirst`, right after the start of the
   * game, a match that is on is entered at once.
   */
  _call(isFirst = false): void {
    if (!this.isCompetitor || this._hasLeftMatch) return;
    const mode = gg.gameMgr.getGameMode();
    const state = this.peakFinalsState;
    const isInRun = !isFree() && !isTournament(mode);
    this._isCallDue = !this.isOpenMain || isInRun;
    if (this._isCallDue) {
      // Whoever isn't there by the end of the first preparation forfeits the match.
      const isOpening = state !== PeakFinalsState.battle && (this.status?.round ?? 0) <= 1;
      if (isInRun && isOpening) gg.tzUtils.showToast('巅峰赛即将开始，未到场视为弃权！');
      void this._callLater();
      return;
    }
    // A lesson would lie over what opens now, and hold the player up. It is taught another time.
    ViewMgr.Inst.hideGuidPanel();
    const isWaiting = state === PeakFinalsState.downTime;
    if (isFirst && this.comeBack()) return;
    const isElsewhere = isFree() && !this.isOpenPage;
    if (isElsewhere && isWaiting && following.includes(this.battleRound)) this._callToNext();
    else if (isElsewhere && (isWaiting || state === PeakFinalsState.battle)) this.checkOpenNoticeWin();
    else void this.openPage();
  },

  async _callLater(): Promise<void> {
    do await whenFree();
    while (!this.isOpenMain);
    if (this._isCallDue) this.comeBack();
  },

  /**
   * Takes the player from the lobby to the tournament. A player who is in a run, or about to meet a rival in the arena,
   * gets there after it.
   */
  _showQualified(): boolean {
    const isInLobby = this.isOpenMain && gg.gameMgr.getGameMode() === GAMEMODE.main && !isShown(MateGame1v1);
    const isDue = this._isQualifierDue && this.openPageState === PeakBattleOpenType.round64;
    if (isInLobby && isDue) this.openPeakBattleActivity();
    return isInLobby && isDue;
  },

  /** Tells the player that the match has begun, or is about to. */
  checkOpenNoticeWin(): void {
    if (this.peakFinalsState === PeakFinalsState.downTime) {
      ViewMgr.Inst.showResViewWindow(peakBattleNotice);
      return;
    }
    if (this._isCalled()) this._ask('巅峰战场已开启，是否立即进入战斗', () => this.leaveMatch());
  },

  /** Invites the player to the next match. The question closes by itself when the preparation begins. */
  _callToNext(): void {
    this._ask('下一轮比赛即将开启，是否进入备战界面等待');
    const left = this.prepareBattleStartTime - vq_common.servertime.now;
    services.wall.clear(this._noticeTimer);
    if (left <= 0) return;
    this._noticeTimer = services.wall.setTimeout(() => gg.panelRouter.hideOpen(peakBattleNoticeStart), left);
  },

  _ask(content: string, fnNo?: () => void): void {
    const fn = (): void => {
      services.wall.clear(this._noticeTimer);
      this.openPeakBattleActivity();
    };
    const text = { content, leftStr: '前往', rightStr: '取消' };
    ViewMgr.Inst.showResViewWindow(peakBattleNoticeStart, null, { fn, fnNo, fnClose: fnNo, text });
  },

  _onEndRank({ ranking }: NoticeStopRank): void {
    if (!ranking) return;
    this._endRank = ranking;
    if (gg.gameMgr.getGameMode() !== GAMEMODE.peak_finals && this.isOpenMain) this._tellEndRank();
  },

  /** Tells the player the final rank; the server repeats it until it is read. False when there is none to tell. */
  _tellEndRank(): boolean {
    const rank = this._endRank;
    if (!rank) return false;
    this._endRank = 0;
    const title = getPowerhouseRank(rank);
    const text = {
      titleStr: '恭喜',
      content: `<b>恭喜您获得本期巅峰战场<color=#dc7324>${title}</color>！！所有比赛结束后，请返回巅峰赛场界面自行领取。</b>`,
      leftStr: '确认',
    };
    const shown = (error?: Error): void => {
      if (error) this._endRank = rank;
      else NetMgr.instance.send(new ReceiveStopRankC2S());
    };
    ViewMgr.Inst.showResViewWindow(peakBattleNoticeStart, shown, { text, rightShow: false });
    return true;
  },
});
