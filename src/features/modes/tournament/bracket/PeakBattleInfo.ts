import { type ClickEvent, type Node, VirtualList } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { serverDate } from '#src/framework/data/TimeUtils';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { MatchWinner } from '#src/network/messages/matches';
import { MatchStatus, TALK_FROM, TALK_UNTIL } from '#src/network/messages/tournament';
import type { BattleInfo, PlayerInfo } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillList, setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { TPeakBattlePlaybackType } from '../fights';
import { PeakBattleMgr } from '../PeakBattleMgr';
import { shortName } from '../shortName';
import { countdownText } from './countdown';
import { chooseState, isOwnMatch, nextOf, PeakBattleInfoState, roundName, standingOf, winnerOf } from './standing';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    /** Past matches, to watch them again. Without them, the page shows how the tournament stands. */
    peakBattleInfo: readonly BattleInfo[] | undefined;
  }
}

const { battle, finalEight, perpare, round64 } = PeakBattleInfoState;
/** Number of fights that the playback of a match shows: the last ones. */
const LAST_FIGHTS = 4;
const PALE = 150;
/** Where the right player stands beside the button of the match. */
const BESIDE_BUTTON = 184;
/** How far the swords stand above the middle of a match, to make room for its state. */
const ABOVE_STATE = 14;

const states: Readonly<Record<MatchStatus, string>> = {
  [MatchStatus.waiting]: '未开始',
  [MatchStatus.fought]: '战斗中',
  [MatchStatus.over]: '已结束',
};

/** The matches of the round, the player's own first. */
export class PeakBattleInfo extends BaseClass<readonly BattleInfo[] | undefined> {
  static override readonly className: string = 'PeakBattleInfo';

  private _mgr = PeakBattleMgr.Inst;
  private _schedule: readonly BattleInfo[] | null = null;
  private _state = round64;
  private _round = 0;

  override show({ data, onShowed }: ShowRequest<readonly BattleInfo[] | undefined>): void {
    onShowed();
    if (!this.isValid) return;
    this._schedule = data ?? null;
    const { eventManager } = gg;
    eventManager.on('PreliminaryResultDataUpdate', this._draw, this);
    eventManager.on('PeakBattleStateChange', this._draw, this);
    eventManager.on('onTeamChange', this._drawTeam, this);
    this._draw();
    this._drawTeam();
    this.schedule(this._tick, 1, { ignoreSpeed: true });
  }

  private _draw(): void {
    const { _mgr: mgr } = this;
    const { userSocketId: userId } = gg.userMgr;
    const startsIn = mgr.isOpenMainTimeNotice ? mgr.prepareBattleStartTime - vq_common.servertime.now : 0;
    this._state = this._schedule ? finalEight : chooseState(mgr.openPageState, mgr.isCompetitor, startsIn);
    const matches = this._schedule ?? mgr.battleResultList;
    const own = this._schedule ? null : (matches.find((match) => isOwnMatch(match, userId)) ?? null);
    const rows = own ? [own, ...matches.filter((match) => match !== own)] : matches;
    const list = this.$('_list', VirtualList)!;
    fillList(list, rows, (cell, match) => this._drawMatch(cell, match, match === own));
    // In a new round, the list returns to its top, where the player's own match is.
    if (mgr.battleRound !== this._round) list.scrollToRow(0);
    this._round = mgr.battleRound;
    setText(this.$('_note'), rows.length > 0 ? '' : '虚位以待');
    const title = this._state === round64 ? '64强对阵' : roundName(mgr.battleRound);
    setText(this.$('_title'), this._schedule ? '赛程回顾' : title);
    this._drawStanding(own);
    this.$('_btPlayback')!.active = this._state === round64 && mgr.isQualifierStatus;
    this.$('_btTeam')!.active = mgr.isCompetitor && (this._state === battle || this._state === perpare);
    this._tick();
  }

  private _drawStanding(match: BattleInfo | null): void {
    const { battleRound: round, isCompetitor, isQualifierStatus: hasTakenPart } = this._mgr;
    const { userSocketId: userId } = gg.userMgr;
    const facts = { state: this._state, round, match, isCompetitor, hasTakenPart, userId };
    setText(this.$('_next'), nextOf(facts));
    const standing = standingOf(facts);
    const pennant = this.$('_pennant')!;
    pennant.active = !!standing;
    if (!standing) return;
    setGrey(pennant, !standing.isIn);
    setText(pennant.need('what'), standing.isIn ? '恭喜晋级' : '遗憾止步');
    setText(pennant.need('title'), standing.title);
  }

  private _drawMatch(cell: BaseClass, match: BattleInfo, isOwn: boolean): void {
    cell.$('_ground', BoxSwitch)!.index = isOwn ? 1 : 0;
    const winner = winnerOf(match);
    this._drawPlayer(cell.$('_left')!, match.leftPlayer, winner ? winner === MatchWinner.left : null);
    this._drawPlayer(cell.$('_right')!, match.rightPlayer, winner ? winner === MatchWinner.right : null);
    const isSchedule = this._state === finalEight;
    const state = cell.$('_state')!;
    // After the preliminary, the list only tells who will meet whom.
    state.active = this._state !== round64;
    setText(
      state,
      this._state === perpare ? '等待' : isSchedule ? roundName(match.rounds) : states[match.status as MatchStatus],
    );
    state.needComponent(BoxSwitch).index = isSchedule ? MatchStatus.over : match.status;
    const watch = cell.$('_btWatch')!;
    watch.active = isSchedule || this._state === battle;
    setText(watch, isSchedule ? '回放' : '观战');
    const [left, right] = [cell.$('_left')!, cell.$('_right')!];
    right.x = watch.active ? BESIDE_BUTTON : -left.x;
    cell.$('_middle')!.setPosition((left.x + right.x) / 2, state.active ? 0 : -ABOVE_STATE);
    const canWatch = isSchedule || match.status === MatchStatus.fought;
    setGrey(watch, !canWatch);
  }
  /** Draws one player of a match. `hasWon` is null while nobody has won. */
  private _drawPlayer(part: Node, player: PlayerInfo | null, hasWon: boolean | null): void {
    void part.need('head').needComponent(HeadIcon).setData(player?.avatar, 0);
    part.need('head').opacity = hasWon === false ? PALE : 255;
    part.need('crown').active = part.need('light').active = hasWon === true;
    setText(part.need('name'), shortName(player?.name));
    part.need('name').tint = hasWon ? 0xfff322 : 0xffffff;
  }

  private _drawTeam(): void {
    const { userMgr } = gg;
    setText(this.$('_btTeam'), userMgr.getTeamName(userMgr.getCurrTeamIndex(GAMEMODE.peak_finals) ?? 1) ?? '');
  }

  private _tick(): void {
    const { now } = vq_common.servertime;
    const { battleRound, nextRoundStartTime } = this._mgr;
    this.$('_downTime')!.active = !this._schedule;
    setText(this.$('_downTime'), countdownText(now, battleRound, nextRoundStartTime));
    const date = serverDate(now);
    const minute = date.getUTCHours() * 60 + date.getUTCMinutes();
    this.$('_chat')!.active = minute >= TALK_FROM && minute < TALK_UNTIL;
  }

  _onBtWatch({ target }: ClickEvent): void {
    const match = this.getJs(target)?.getData<BattleInfo>();
    if (!match) return;
    if (this._state === finalEight) {
      this._mgr.playbackPlayerInfo = match;
      this._mgr.requestReplayFightData(match.id, Math.max(1, match.round - LAST_FIGHTS + 1));
    } else if (match.status === MatchStatus.fought) {
      this._mgr.playbackPlayerInfo = match;
      this._mgr.requestPlayback(match.id);
    } else gg.tzUtils.showToast(match.status === MatchStatus.waiting ? '战斗未开始' : '战斗已结束');
  }

  /** Plays back the player's own fights of the preliminary. */
  async _onBtPlayback(): Promise<void> {
    const fightListData = await this._mgr.getPreliminaryResult();
    if (!this.isValid || !fightListData) return;
    if (fightListData.length === 0) gg.tzUtils.showToast('没有战斗数据');
    else await this._mgr.openPeakBattlePlayback({ state: TPeakBattlePlaybackType.playback, fightListData });
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.PeakBattleNoticeTip, null, { tipId: ETipID.PeakBattleRule5 });
  }
  _onBtTeam(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.peak_finals);
  }

  async _onBtClose(): Promise<void> {
    await fadeAway(PanelConfigs.peakBattleInfo);
    if (this._schedule) this._mgr.scheduleClosed();
    this._mgr.quitBattleHome();
  }
}
