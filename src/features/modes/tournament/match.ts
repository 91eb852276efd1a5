import { services, wait } from '#engine';
import type { KeptRun } from '#src/battle/run/keeping';
import { rowNow } from '#src/battle/run/rowNow';
import { GAMEMODE } from '#src/enums/run';
import { readJson } from '#src/framework/data/readJson';
import { gg } from '#src/framework/gg';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakFightDataType } from '#src/network/messages/tournament';
import type { ClientMessage } from '#src/network/proto/classes';
import type { ResFightData, ResPrepareData, SyncPrepare, SyncStatus } from '#src/network/proto/messages';
import {
  EndPrepareC2S,
  PrepareC2S,
  ReqBattleStopC2S,
  ReqFightDataC2S,
  ReqPrepareDataC2S,
  RunningC2S,
  SaveLineupC2S,
  SuspendC2S,
} from '#src/network/proto/ProtoChampionships';
import type { ServerEvent } from '#src/network/proto/ProtoEventS2C';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { readFight, readRow } from './fights';
import type { FinalsRoundData } from './PeakState';
import { topic } from './topic';

const PATIENCE_MS = 3000;
const AGAIN_MS = 500;

const send: typeof NetMgr.prototype.send = (message) => NetMgr.instance.send(message);
const ownRow = () => ({ battleLineup: JSON.stringify(rowNow().battleRoundList), round: gg.gameMgr.rowRound });

/** Sends a message. Resolves when the server has answered, or after `PATIENCE_MS`. */
const ask = (message: ClientMessage, answer: ServerEvent): Promise<void> =>
  new Promise((resolve) => {
    const end = (): void => {
      gg.eventManager.offTarget(end);
      resolve();
    };
    gg.eventManager.onOnce(answer, end, end);
    services.wall.setTimeout(end, PATIENCE_MS);
    send(message);
  });

const own = [
  'fightServerData',
  'isCompetitor',
  'isLeftSeat',
  '_leftMatch',
  'nextRoundStartTime',
  'preparation',
  'result',
  '_roundData',
  'status',
] as const;

/** The player's own match of the finals, which its server leads. */
export const match = topic(own, {
  _onStatus(status: SyncStatus): void {
    const { status: before } = this;
    const isOther = status.id !== before?.id || status.allStopTime !== before.allStopTime;
    const isNews = isOther || status.round !== before.round || status.status !== before.status;
    if (isOther) this.preparation = null;
    if (isOther || status.round !== before.round) this.fightServerData = null;
    this.isCompetitor = true;
    this.status = status;
    if (status.status === PeakFinalsState.downTime) this.nextRoundStartTime = status.startTime;
    if (status.status === PeakFinalsState.over) this.result = { id: status.id, winner: status.result };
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

  /** Fetches how the match stands, with the row or the fight that belongs to it. */
  async lookAtMatch(): Promise<PeakFinalsState> {
    for (;;) {
      await this.Running();
      const { battleSessionId: id, peakFinalsState: state } = this;
      const { round } = this.peakBattleState;
      if (state === PeakFinalsState.prepare) await this.ReqPrepareData();
      else if (state === PeakFinalsState.battle) await this.ReqFightData(id, round, PeakFightDataType.self);
      else return state;
      const held = state === PeakFinalsState.prepare ? this.preparation : this.fightServerData;
      if (state === this.peakFinalsState && held?.round === this.peakBattleState.round) return state;
      // The match has moved on between the two answers: ask again.
      await wait(AGAIN_MS);
    }
  },

  // The preparation

  ReqPrepareData(): Promise<void> {
    return ask(new ReqPrepareDataC2S(), 'ProtoChampionshipsResPrepareDataS2C');
  },
  _onPrepareData(data: ResPrepareData): void {
    const row = readRow(data.battleLineup);
    const { round } = this.peakBattleState;
    if (!row || !this.status) return;
    this.isLeftSeat = data.isLeft;
    this.preparation = {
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

  saveLineup(): void {
    send(Object.assign(new SaveLineupC2S(), ownRow(), { sunshine: gg.gameMgr.getJBNum() }));
  },
  Prepare(): void {
    send(Object.assign(new PrepareC2S(), { round: gg.gameMgr.rowRound }));
  },
  endPrepare(): void {
    send(Object.assign(new EndPrepareC2S(), ownRow()));
  },
  /** Tells the server that the game goes into the background. `Running` ends that, and gets the match's status. */
  Suspend(): void {
    send(new SuspendC2S());
  },
  Running(): Promise<void> {
    return ask(new RunningC2S(), 'ProtoChampionshipsSyncStatusS2C');
  },

  _onReady({ isLeft, prepare, userId }: SyncPrepare): void {
    const { preparation } = this;
    if (preparation && gg.gameMgr.getGameMode() === GAMEMODE.peak_finals) {
      if (userId === gg.userMgr.userSocketId) preparation.isReady = prepare;
      else preparation.isRivalReady = prepare;
      gg.eventManager.emit('DuelReady');
    }
    gg.eventManager.emit('Peak_UpdateReadyState', { isLeft, prepare, userID: userId });
  },

  // The fight

  ReqFightData(id: number, round: number, type: PeakFightDataType): Promise<void> {
    return ask(Object.assign(new ReqFightDataC2S(), { id, round, type }), 'ProtoChampionshipsResFightDataS2C');
  },
  _onFight(message: ResFightData): void {
    const fight = readFight(message);
    if (message.type !== PeakFightDataType.self) this._onWatchedFight(message, fight);
    else if (fight && message.id === this.battleSessionId && message.round === this.peakBattleState.round) {
      this.isLeftSeat = fight.record.rightPlayer !== vq_common.mpsdk.openid;
      this.fightServerData = { ...fight, until: this.status?.stopTime ?? 0 };
    }
  },
  /** Tells the server that the player has seen the fight. */
  requestBattleStop(id: number, round: number): void {
    send(Object.assign(new ReqBattleStopC2S(), { id, round }));
  },

  /** The player's opponent, for the panels that show one. */
  get peakFinalsBattleInfo(): { opponentInfo: { avatar: string; name: string } | null } {
    return { opponentInfo: this.preparation?.rival ?? null };
  },

  /** Called when the player leaves or declines a match that goes on. Nothing calls them to it until they return. */
  leaveMatch(): void {
    this._leftMatch = this.status?.allStopTime ?? 0;
  },
});
