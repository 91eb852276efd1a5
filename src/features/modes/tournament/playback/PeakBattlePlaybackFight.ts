import { type ClickEvent, type Node, stopTweens, tween } from '#engine';
import { Phase } from '#src/battle/core/BattleState';
import { outcomeOf } from '#src/battle/core/record/FightRecord';
import { GameFighting_Replay } from '#src/battle/fight/duel/GameFighting_Replay';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MatchFight } from '#src/network/messages/matches';
import { PeakFightDataType, PRELIMINARY_FIGHTS } from '#src/network/messages/tournament';
import type { PlaybackPrepareData } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { type PlaybackRequest, TPeakBattlePlaybackType } from '../fights';
import { PeakBattleMgr } from '../PeakBattleMgr';
import { WordBarrage } from '../talk/WordBarrage';
import { PreliminaryMarks, words } from './PreliminaryMarks';
import { WatchedPreparation } from './WatchedPreparation';

const { playback, schedulePlayback, watchBattle, watchBattlePrepare } = TPeakBattlePlaybackType;
/** Seconds for which each result of the preliminary is shown before what follows. */
const LOOK = 2;
/** Seconds for which the result of a live fight stands beside the heads. */
const TOLD = 2.2;

const isOwnLeft = ({ rightPlayer }: MatchFight): boolean => rightPlayer !== vq_common.mpsdk.openid;

/** Matches of others as they go on, those of the schedule, and the player's own fights of the preliminary. */
export class PeakBattlePlaybackFight extends GameFighting_Replay<PlaybackRequest> {
  static override readonly className: string = 'PeakBattlePlaybackFight';
  protected override readonly panel = PanelConfigs.peakBattlePlaybackFight;
  protected override isViewerLeft = true;

  private _mgr = PeakBattleMgr.Inst;
  private _request!: PlaybackRequest;
  /** The player's fights of the preliminary. */
  private _fights: readonly MatchFight[] = [];
  /** The player has seen how the preliminary went, and sees the finals' page next. */
  private _leadsOn = false;

  override show(request: ShowRequest<PlaybackRequest>): Promise<void> {
    const { eventManager } = gg;
    eventManager.on('PeakFinals_UpdatePlaybackData', this._take, this);
    eventManager.on('updateSyncBattleLineup', this._endPreparation, this);
    this._request = request.data!;
    return super.show(request);
  }

  protected override begin(): void {
    const { _request: request } = this;
    this._fights = (request.fightListData ?? []).slice(-PRELIMINARY_FIGHTS);
    const results = this._fights.map((fight) => outcomeOf(fight, isOwnLeft(fight)).type);
    this._marks.take(results, !!request.isQualifierFirst);
    this._take(request);
  }

  private get _isLive(): boolean {
    return this._request.state === watchBattlePrepare || this._request.state === watchBattle;
  }

  private _take(request: PlaybackRequest): void {
    const { fightData, prepareData, state } = request;
    this._request = request;
    if (!this.isReady) return;
    const barrage = this.node.need('_barrage');
    barrage.active = this._isLive;
    barrage.needComponent(WordBarrage).matchId = this._mgr.playbackPlayerInfo?.id ?? 0;
    if (prepareData) this._prepare(prepareData);
    else if (fightData) this.play(fightData);
    else if (state === playback) this._playOwn(0);
  }

  // The preparation of a live match

  private get _preparation(): WatchedPreparation {
    return this.node.need('preparation').needComponent(WatchedPreparation);
  }
  private _prepare(data: PlaybackPrepareData): void {
    const change = (): void => {
      if (this.isValid && this._request.prepareData === data) {
        this.node.opacity = 255;
        this.gameUINode.active = false;
        // The units show what matters in a preparation, also after a fight, which may not even have come to its end here.
        this.fight?.stop();
        gg.gameMgr.battle.phase = Phase.prepare;
        this._preparation.show(this._mgr.playbackPlayerInfo, data);
        this._endPreparation();
      }
      this.showCommonWoterAni(true);
    };
    // The players may be done before their fight has begun here.
    this.callOff();
    gg.tzUtils.showCommonAni1(false, change);
  }
  /** Shows the rows that fight as soon as the server has sent them, and then asks for the fight. */
  private _endPreparation(): void {
    const rows = this._mgr.playbackLineupData;
    if (!rows || !this._preparation.node.active) return;
    this._preparation.end(rows, () => {
      // The fight may have come unasked.
      if (this._mgr.playbackLineupData !== rows) return;
      void this._mgr.ReqFightData(rows.id, rows.round, PeakFightDataType.watchBattle);
      this._mgr.clearPlaybackLineupData();
    });
  }

  // Fights

  override fightingStart(clip: string | null): void {
    this._preparation.node.active = false;
    // The server may begin the next fight while the result of the last one still stands.
    for (const name of ['leftBadge', 'leftLoss', 'rightBadge', 'rightLoss']) {
      const part = this.node.need(name);
      stopTweens(part);
      part.active = false;
    }
    this.gameUINode.active = true;
    const isPreliminary = this._request.state === playback;
    this.map.need('preliminary').active = isPreliminary;
    this.map.need('finals').active = !isPreliminary;
    super.fightingStart(clip);
  }
  override refreshPlayerInfo(): void {
    super.refreshPlayerInfo();
    const { state } = this._request;
    // In the preliminary, players have no lives.
    for (const name of ['ownLives', 'otherLives']) this.node.need(name).active = state !== playback;
    this.gameUINode.need('top/roundNum').active = state === watchBattle;
  }

  /** Only a match that still goes on tells how each of its fights has ended. */
  override playResultSkeAni(type: RoundResult, loss: number): boolean {
    if (this._request.state === watchBattle) this._tellResult(type, loss);
    return true;
  }
  private _tellResult(type: RoundResult, loss: number): void {
    const [left, right] = this.shown.lives;
    const leftLoss = type === RoundResult.won ? 0 : loss;
    const rightLoss = type === RoundResult.lost ? 0 : loss;
    this.drawLives(left - leftLoss, right - rightLoss);
    this._tellSide('left', type, leftLoss);
    this._tellSide('right', (RoundResult.won - type) as RoundResult, rightLoss);
  }
  private _tellSide(side: 'left' | 'right', type: RoundResult, loss: number): void {
    const badge = this.node.need(`${side}Badge`);
    const cost = this.node.need(`${side}Loss`);
    badge.needComponent(BoxSwitch).index = type;
    setText(badge, words[type]);
    setText(cost, `-${loss}`);
    if (type !== RoundResult.drawn) popUp(badge);
    if (loss > 0) popUp(cost);
  }
  protected override get rest(): number {
    return this._request.state === watchBattle ? TOLD + 1 : super.rest;
  }

  protected override over(): void {
    const { id = 0 } = this._mgr.playbackPlayerInfo ?? {};
    const { round } = this.played;
    const { state } = this._request;
    if (state === watchBattle) this._mgr.requestBattleStop(id, round);
    else if (state === schedulePlayback) this._mgr.requestReplayFightData(id, round + 1);
    else if (state === playback) this._ownIsOver();
  }

  // The player's own fights

  private get _marks(): PreliminaryMarks {
    return this.node.need('ownFights').needComponent(PreliminaryMarks);
  }
  private _playOwn(at: number): void {
    const record = this._fights[at];
    if (!record) return;
    this.isViewerLeft = isOwnLeft(record);
    this.play({ id: 0, round: at + 1, record, until: 0 });
  }
  private _ownIsOver(): void {
    // A fight that the player has chosen to see again.
    if (this._marks.seen === this._fights.length) return;
    const seconds = this._marks.reveal(this._mgr.isCompetitor);
    this.scheduleOnce(this._ownGoesOn, seconds + LOOK, { ignoreSpeed: true });
  }
  private _ownGoesOn(): void {
    const { seen } = this._marks;
    if (seen < this._fights.length) this._playOwn(seen);
    else if (this._request.isQualifierFirst) this._endFirst();
  }
  private _endFirst(): void {
    if (this._mgr.isCompetitor) gg.tzUtils.showToast('恭喜晋级64强！');
    this._leadsOn = true;
    // The player doesn't leave the tournament in between.
    this._leave({ muteEmitBackMain: true });
  }
  /** Plays the fight of the tapped mark again. */
  onMark({ target }: ClickEvent): void {
    if (!this._request.isQualifierFirst) this._playOwn(target.siblingIndex);
  }

  override hide(request: HideRequest): void {
    gg.eventManager.offTarget(this);
    // When the player is called to a match of their own, that match's mode is set already.
    if (gg.gameMgr.getGameMode() === GAMEMODE.peak_replay) super.hide(request);
    else request.onHided();
    this._mgr.playbackClosed(this._isLive, this._leadsOn);
  }
}

function popUp(node: Node): void {
  node.active = true;
  node.scale = 0;
  tween(node)
    .to(0.1, { scale: 1 })
    .delay(TOLD - 0.2)
    .to(0.1, { scale: 0 })
    .call(() => {
      node.active = false;
    })
    .ignoreSpeed()
    .start();
}
