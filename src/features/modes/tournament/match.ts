import { services } from '#engine';
import type { DuelFight } from '#src/battle/run/Duel';
import type { KeptRun } from '#src/battle/run/keeping';
import { GAMEMODE } from '#src/enums/run';
import { readJson } from '#src/framework/data/readJson';
import { gg } from '#src/framework/gg';
import { MatchWinner, PeakFinalsState } from '#src/network/messages/matches';
import { PeakFightDataType } from '#src/network/messages/tournament';
import type { ClientMessage } from '#src/network/proto/classes';
import type { ResFightData, ResPrepareData, SyncPrepare, SyncStatus } from '#src/network/proto/messages';
import {
  ReqBattleStopC2S,
  ReqFightDataC2S,
  ReqPrepareDataC2S,
  RunningC2S,
  SuspendC2S,
} from '#src/network/proto/ProtoChampionships';
import type { ServerEvent } from '#src/network/proto/ProtoEventS2C';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { readFight, readRow } from './fights';
import type { FinalsRoundData } from './PeakState';
import { topic } from './topic';

/** Slow lines take several seconds for an answer. */
const PATIENCE_MS = 10_000;

const send: typeof NetMgr.prototype.send = (message) => NetMgr.instance.send(message);

/**
 * Sends a message. Resolves to true when the server has answered, or to false when the question was lost with the
 * connection: after the next login, or after `PATIENCE_MS`.
 */
const ask = (message: ClientMessage, answer: ServerEvent): Promise<boolean> =>
  new Promise((resolve) => {
    const end = (isAnswered: boolean): void => {
      gg.eventManager.offTarget(resolve);
      resolve(isAnswered);
    };
    gg.eventManager.onOnce(answer, () => end(true), resolve);
    gg.eventManager.onOnce('ProtoAccountLoginResultS2C', () => end(false), resolve);
    services.wall.setTimeout(() => end(false), PATIENCE_MS);
    send(message);
  });

const own = [
  'hasWon',
  'isCompetitor',
  '_isLeftSeat',
  '_leftMatch',
  'nextRoundStartTime',
  '_roundData',
  'status',
] as const;

/** The player's own match of the finals, which its server leads. */
export const match = topic(own, {
  _onStatus(status: SyncStatus): void {
    const { status: before } = this;
    const isOther = status.id !== before?.id || status.allStopTime !== before.allStopTime;
    const isNews = isOther || status.round !== before.round || status.status !== before.status;
    if (isOther) this.duel.preparation = null;
    if (isOther || status.round !== before.round) this.duel.fight = null;
    this.isCompetitor = true;
    this.status = status;
    if (status.status === PeakFinalsState.downTime) this.nextRoundStartTime = status.startTime;
    if (status.status === PeakFinalsState.over)
      this.hasWon = status.result ? (status.result === MatchWinner.left) === this._isLeftSeat : null;
    this._forgetOtherRun(status);
    this._setStage(status);
    if (!isNews) return;
    const isPlaying = gg.gameMgr.getGameMode() === GAMEMODE.peak_finals;
    if (isPlaying && !status.isBack) gg.eventManager.emit('DuelMoved');
    // Nobody is called to a match that has ended.
    if (!isPlaying && status.status !== PeakFinalsState.over) this._call(!before);
  },

  /** Deletes the stored run if it belongs to another match. */
  _forgetOtherRun({ allStopTime, round, rounds }: SyncStatus): void {
    const run = gg.userMgr.getGameData(GAMEMODE.peak_finals) as Partial<KeptRun> | null;
    const kept = (run?.peakFinalsRoundData ?? null) as FinalsRoundData | null;
    if (run && (kept?.bigRound !== rounds || kept.time !== allStopTime)) this._forgetRun(GAMEMODE.peak_finals);
    this._roundData = { bigRound: rounds, smallRound: round, time: allStopTime };
  },
  getPepeakFinalsRoundData(): FinalsRoundData | null {
    return this._roundData;
  },
  /** Takes over the match named by a stored run, unless the server has already told the player's match. */
  setPepeakFinalsRoundData(round: unknown): void {
    if (!this.status) this._roundData = round as FinalsRoundData | null;
  },

  // The preparation

  ReqPrepareData(): Promise<boolean> {
    return ask(new ReqPrepareDataC2S(), 'ProtoChampionshipsResPrepareDataS2C');
  },
  _onPrepareData(data: ResPrepareData): void {
    const row = readRow(data.battleLineup);
    const { round } = this.peakBattleState;
    // When it comes late, the status already tells the end of the fight.
    if (!row || this.peakFinalsState !== PeakFinalsState.prepare) return;
    this._isLeftSeat = data.isLeft;
    this.duel.preparation = {
      id: this.battleSessionId,
      row,
      round,
      lives: [data.hp, data.rivalHp],
      isReady: data.prepare,
      isRivalReady: data.rivalPrepare,
      isHandedIn: data.handedIn,
      hasBegun: data.begun,
      sunshine: data.sunshine,
      bonuses: readJson(data.otherData),
      until: this.prepareBattleStopTime,
      rival: data.rivalInfo && { ...data.rivalInfo },
    };
  },

  saveSunshine(): void {
    this.duel.saveSunshine();
  },
  saveLineup(): void {
    this.duel.saveRowNow();
  },
  Prepare(): void {
    this.duel.sayReady();
  },
  endPrepare(): void {
    this.duel.endPreparation(gg.gameMgr.getJBNum());
  },
  /** Tells the server that the game goes into the background. `Running` ends that, and gets the match's status. */
  Suspend(): void {
    send(new SuspendC2S());
  },
  Running(): Promise<boolean> {
    return ask(new RunningC2S(), 'ProtoChampionshipsSyncStatusS2C');
  },

  _onReady(told: SyncPrepare): void {
    this.duel.hearReady(told);
    const { isLeft, prepare, userId } = told;
    gg.eventManager.emit('Peak_UpdateReadyState', { isLeft, prepare, userID: userId });
  },

  // The fight

  ReqFightData(id: number, round: number, type: PeakFightDataType): Promise<boolean> {
    return ask(Object.assign(new ReqFightDataC2S(), { id, round, type }), 'ProtoChampionshipsResFightDataS2C');
  },
  _onFight(message: ResFightData): void {
    const fight = readFight(message);
    if (message.type !== PeakFightDataType.self) this._onWatchedFight(message, fight);
    else if (fight && message.id === this.battleSessionId && message.round === this.peakBattleState.round) {
      this._isLeftSeat = fight.record.rightPlayer !== vq_common.mpsdk.openid;
      this.duel.fight = { ...fight, until: this.status?.stopTime ?? 0 };
    }
  },
  get fightServerData(): DuelFight | null {
    return this.duel.fight;
  },
  /** Tells the server that the player has seen the fight. */
  requestBattleStop(id: number, round: number): void {
    send(Object.assign(new ReqBattleStopC2S(), { id, round }));
  },

  /** The player's opponent, for the panels that show one. */
  get peakFinalsBattleInfo(): { opponentInfo: { avatar: string; name: string } | null } {
    return { opponentInfo: this.duel.preparation?.rival ?? null };
  },

  /** Called when the player leaves or declines a match that goes on. Nothing calls them to it until they return. */
  leaveMatch(): void {
    this._leftMatch = this.status?.allStopTime ?? 0;
  },
});
