import { type ClickEvent, convertPoint, type Node, ScrollView, stopTweens, type Touch, tween } from '#engine';
import { Phase } from '#src/battle/core/BattleState';
import { outcomeOf } from '#src/battle/core/record/FightRecord';
import { GameFighting_Replay } from '#src/battle/fight/duel/GameFighting_Replay';
import { factsOfUnit, tellFacts } from '#src/battle/prepare/facts';
import { UnitView } from '#src/battle/screen/UnitView';
import type { Plant } from '#src/battle/units/Plant';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MatchFight } from '#src/network/messages/matches';
import { PeakFightDataType, PRELIMINARY_FIGHTS } from '#src/network/messages/tournament';
import type { PlaybackPrepareData, PlayerInfo, SyncBattleLineup } from '#src/network/proto/messages';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { type PlaybackRequest, readRow, TPeakBattlePlaybackType } from '../fights';
import { PeakBattleMgr } from '../PeakBattleMgr';
import { shortName } from '../shortName';
import { WordBarrage } from '../talk/WordBarrage';
import { HIDDEN, STRIDE } from './marks';

const { playback, schedulePlayback, watchBattle, watchBattlePrepare } = TPeakBattlePlaybackType;
/** Seconds for which each result of the preliminary is shown before what follows. */
const LOOK = 2;
/** Seconds in which the curtain before a row closes or opens, and for which it waits before either. */
const CURTAIN = 0.35;
const PAUSE = 0.5;
/** Seconds in which a mark turns round to show its result, and in which the line then grows. */
const REVEAL = 0.4;
const DRAW = 0.3;
/** Seconds for which the result of a live fight stands beside the heads. */
const TOLD = 2.2;

/** Matches of others as they go on, those of the schedule, and the player's own fights of the preliminary. */
export class PeakBattlePlaybackFight extends GameFighting_Replay<PlaybackRequest> {
  static override readonly className: string = 'PeakBattlePlaybackFight';
  protected override readonly panel = PanelConfigs.peakBattlePlaybackFight;
  protected override readonly mode = GAMEMODE.peak_replay;
  protected override isViewerLeft = true;

  private _mgr = PeakBattleMgr.Inst;
  private _request!: PlaybackRequest;
  private _stopTime = 0;
  /** Who stands at each place of the preparation. These units belong to no battle. */
  private _units = new Map<Node, Plant>();
  /** The player's fights of the preliminary. */
  private _fights: readonly MatchFight[] = [];
  /** Number of these fights that have been shown. */
  private _seen = 0;
  /** The player has seen how the preliminary went, and sees the finals' page next. */
  private _leadsOn = false;

  override show(request: ShowRequest<PlaybackRequest>): Promise<void> {
    const { eventManager } = gg;
    eventManager.on('PeakFinals_UpdatePlaybackData', this._take, this);
    eventManager.on('updateSyncBattleLineup', this._takeRows, this);
    eventManager.on('Peak_UpdateReadyState', this._drawReady, this);
    this._request = request.data!;
    return super.show(request);
  }

  override onLoad(): void {
    super.onLoad();
    this._preparation.on('touchStart', this._onPreparation, this);
  }

  protected override begin(): void {
    const { _request: request } = this;
    this._fights = (request.fightListData ?? []).slice(-PRELIMINARY_FIGHTS);
    this._drawMarks();
    this._take(request);
    if (this._mgr.playbackLineupData) this._takeRows(this._mgr.playbackLineupData);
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

  private _prepare(data: PlaybackPrepareData): void {
    const change = (): void => {
      if (this.isValid && this._request.prepareData === data) {
        this.node.opacity = 255;
        this._showPreparation(data);
      }
      gg.tzUtils.showCommonAni1(true);
    };
    gg.tzUtils.showCommonAni1(false, change);
  }
  private _showPreparation(data: PlaybackPrepareData): void {
    const { leftPlayer = null, rightPlayer = null } = this._mgr.playbackPlayerInfo ?? {};
    const view = this._preparation;
    view.active = true;
    this.hideAllInfoWin();
    this.gameUINode.active = false;
    setText(view.need('titlePlate/round'), `-第${data.round}回合-`);
    this._drawPlayer('left', leftPlayer, data.leftHp);
    this._drawPlayer('right', rightPlayer, data.rightHp);
    this._drawReady({ isLeft: true, prepare: data.leftPrepare });
    this._drawReady({ isLeft: false, prepare: data.rightPrepare });
    // The units show what matters in a preparation, also after a fight, which may not even have come to its end here.
    this.fight?.stop();
    gg.gameMgr.battle.phase = Phase.prepare;
    this._drawRow('left', data.leftBattleLineup);
    this._drawRow('right', data.rightBattleLineup);
    this._stopTime = data.stopTime;
    this.schedule(this._tickPreparation, 1, { ignoreSpeed: true });
    this._tickPreparation();
  }
  private get _preparation(): Node {
    return this.node.need('preparation');
  }
  private _tickPreparation(): void {
    setText(this._preparation.need('countdown'), TimeUtils.getTimeMMSS(this._stopTime - vq_common.servertime.now));
  }
  private _drawPlayer(side: 'left' | 'right', player: PlayerInfo | null, lives: number): void {
    const part = this._preparation.need(side);
    setText(part.need('name'), shortName(player?.name));
    setText(part.need('lives'), lives);
    void part.need('head').needComponent(HeadIcon).setData(player?.avatar, 0);
  }
  private _drawReady({ isLeft, prepare }: { isLeft: boolean; prepare: boolean }): void {
    this._preparation.need(isLeft ? 'left' : 'right').need('ready').active = prepare;
  }
  /** Draws the row of one side; its foremost unit stands next to the middle. */
  private _drawRow(side: 'left' | 'right', text: string): void {
    const isLeft = side === 'left';
    const records = PLANT_INFO_to_SAVEPLANTSTAUCK(readRow(text) ?? []);
    const places = this._preparation.need(`${side}Row`).children;
    for (const [i, place] of places.entries()) {
      this._units.get(place)?.destroy();
      this._units.delete(place);
      const record = records[isLeft ? places.length - 1 - i : i];
      const unit = record && gg.gameMgr.battle.createUnit(record, isLeft);
      if (!unit) continue;
      this._units.set(place, unit);
      const { node } = UnitView.of(unit);
      place.addChild(node);
      node.setPosition(0, 0);
    }
  }
  /** Describes the unit above it, until the player touches something else. */
  onUnit({ target }: ClickEvent): void {
    const unit = this._units.get(target);
    if (!unit) return;
    const info = this._preparation.need('unitInfo');
    tellFacts(info, factsOfUnit(unit));
    const room = (this.node.width - info.width) / 2 - 8;
    info.x = Math.max(-room, Math.min(room, convertPoint(target, this._preparation).x));
    info.active = true;
  }
  /** Closes what is told when the player touches anything but a long text, which scrolls. */
  private _onPreparation({ target }: Touch): void {
    if (!target?.getComponent(ScrollView)) this.hideAllInfoWin();
  }
  override hideAllInfoWin(): void {
    super.hideAllInfoWin();
    this._preparation.need('unitInfo').active = false;
  }

  /** Both players have ended their preparation: shows their rows from behind a curtain, and then asks for the fight. */
  private _takeRows({ id, leftBattleLineup, rightBattleLineup, round }: SyncBattleLineup): void {
    this._mgr.clearPlaybackLineupData();
    if (this._request.state !== watchBattlePrepare) return;
    this.unschedule(this._tickPreparation);
    const { prepareData } = this._request;
    const change = (): void => {
      // The match may have gone on to its next preparation.
      if (this._request.prepareData !== prepareData) return;
      if (leftBattleLineup) this._drawRow('left', leftBattleLineup);
      if (rightBattleLineup) this._drawRow('right', rightBattleLineup);
    };
    for (const side of ['left', 'right'] as const) this._drawCurtain(side);
    this.scheduleOnce(change, PAUSE + CURTAIN, { ignoreSpeed: true });
    const ask = () => void this._mgr.ReqFightData(id, round, PeakFightDataType.watchBattle);
    this.scheduleOnce(ask, 2 * (PAUSE + CURTAIN), { ignoreSpeed: true });
  }
  /** Hides the row of one side for a moment. */
  private _drawCurtain(side: 'left' | 'right'): void {
    const curtain = this._preparation.need(`${side}Curtain`);
    stopTweens(curtain);
    curtain.active = true;
    curtain.scaleY = 0;
    tween(curtain)
      .delay(PAUSE)
      .to(CURTAIN, { scaleY: 1 }, 'sineOut')
      .delay(PAUSE)
      .to(CURTAIN, { scaleY: 0 }, 'sineIn')
      .call(() => {
        curtain.active = false;
      })
      .ignoreSpeed()
      .start();
  }

  // Fights

  override fightingStart(clip: string | null): void {
    this._preparation.active = false;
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

  private _playOwn(at: number): void {
    const record = this._fights[at];
    if (!record) return;
    this.isViewerLeft = record.rightPlayer !== vq_common.mpsdk.openid;
    this.play({ round: at + 1, record, until: 0 });
  }

  protected override over(): void {
    const { id = 0 } = this._mgr.playbackPlayerInfo ?? {};
    const { round } = this.played;
    const { state } = this._request;
    if (state === watchBattle) this._mgr.requestBattleStop(id, round);
    else if (state === schedulePlayback) this._mgr.requestReplayFightData(id, round + 1);
    else if (state === playback) this._ownIsOver();
  }
  /** Reveals the result, and draws the line on: to the next mark, or from the last one to the place in the finals. */
  private _ownIsOver(): void {
    const { _fights: fights, _mgr: mgr } = this;
    // A fight that the player has chosen to see again.
    if (this._seen >= fights.length) return;
    const seen = ++this._seen;
    const isLast = seen === fights.length;
    const goesOn = mgr.isCompetitor || !isLast;
    tween(this.node.need('marks').children[seen - 1]!)
      .to(0.05, { scale: 1.5 })
      .to(0.15, { scale: 0 })
      .call(() => this._drawMarks())
      .to(0.15, { scale: 1.5 })
      .to(0.05, { scale: 1 })
      .ignoreSpeed()
      .start();
    const line = tween(this.node.need('line')).delay(REVEAL);
    if (goesOn) line.to(DRAW, { width: seen * STRIDE });
    if (isLast && goesOn) line.call(() => this._showPromotion());
    line.ignoreSpeed().start();
    this.scheduleOnce(this._ownGoesOn, REVEAL + (goesOn ? DRAW : 0) + LOOK, { ignoreSpeed: true });
  }
  private _ownGoesOn(): void {
    if (this._seen < this._fights.length) this._playOwn(this._seen);
    else if (this._request.isQualifierFirst) this._endFirst();
  }
  private _endFirst(): void {
    if (this._mgr.isCompetitor) gg.tzUtils.showToast('恭喜晋级64强！');
    this._leadsOn = true;
    // The player doesn't leave the tournament in between.
    this._leave({ muteEmitBackMain: true });
  }

  private _showPromotion(): void {
    const flag = this.node.need('promoted');
    // At the end of the line.
    flag.x = ((this._fights.length + 1) * STRIDE + flag.width) / 2;
    flag.active = true;
    flag.scale = 0;
    tween(flag).to(0.2, { scale: 1.3 }).to(0.2, { scale: 1 }).ignoreSpeed().start();
  }
  private _drawMarks(): void {
    const isSecret = !!this._request.isQualifierFirst;
    const row = this.node.need('marks');
    row.active = this._fights.length > 0;
    this.node.need('line').x = ((1 - this._fights.length) * STRIDE) / 2;
    for (const [i, mark] of row.children.entries()) {
      const record = this._fights[i];
      mark.active = !!record;
      if (!record) continue;
      const { type } = outcomeOf(record, record.rightPlayer !== vq_common.mpsdk.openid);
      const isHidden = isSecret && i >= this._seen;
      mark.needComponent(BoxSwitch).index = isHidden ? HIDDEN : type;
      setText(mark, isHidden ? '?' : words[type]);
    }
  }
  /** Plays the fight of the tapped mark again. */
  onMark({ target }: ClickEvent): void {
    if (!this._request.isQualifierFirst) this._playOwn(target.siblingIndex);
  }

  override hide(request: HideRequest): void {
    gg.eventManager.offTarget(this);
    for (const unit of this._units.values()) unit.destroy();
    // When the player is called to a match of their own, that match's mode is set already.
    if (gg.gameMgr.getGameMode() === this.mode) super.hide(request);
    else request.onHided();
    this._mgr.playbackClosed(this._isLive, this._leadsOn);
  }
}

const words: Readonly<Record<RoundResult, string>> = {
  [RoundResult.lost]: '负',
  [RoundResult.drawn]: '平',
  [RoundResult.won]: '胜',
};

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
