import type { KeptRun } from '#src/battle/run/keeping';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakFightDataType } from '#src/network/messages/tournament';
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
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { rowNow } from '../rooms/RowReports';
import { readFight, readRow } from './fights';
import type { FinalsRoundData } from './PeakState';
import { topic } from './topic';

const send: typeof NetMgr.prototype.send = (message) => NetMgr.instance.send(message);
const ownRow = (): { battleLineup: string } => ({ battleLineup: JSON.stringify(rowNow().battleRoundList) });

/** The player's own match of the finals. The server leads; its screens follow `status`. */
export const match = topic({
  _onStatus(status: SyncStatus): void {
    const isOther = status.allStopTime !== this.status?.allStopTime || status.id !== this.status?.id;
    if (isOther) {
      this.peakFinalsBattleInfo = null;
      this.prepareBattleLineup = [];
    }
    if (isOther || status.round !== this.status?.round) this.fightServerData = null;
    this.isCompetitor = true;
    this.status = status;
    if (status.status === PeakFinalsState.downTime) this.nextRoundStartTime = status.startTime;
    this._forgetOtherRun(status);
    this._setStage(status);
    if (gg.gameMgr.getGameMode() !== GAMEMODE.peak_finals) this._call();
  },

  /** A stored run belongs to one match. */
  _forgetOtherRun({ allStopTime, round, rounds }: SyncStatus): void {
    const run = gg.userMgr.getGameData(GAMEMODE.peak_finals) as Partial<KeptRun> | null;
    const kept = (run?.peakFinalsRoundData ?? null) as FinalsRoundData | null;
    if (run && (kept?.bigRound !== rounds || kept.time !== allStopTime)) this._forgetRun(GAMEMODE.peak_finals);
    this._roundData = { bigRound: rounds, smallRound: round, time: allStopTime };
  },
  getPepeakFinalsRoundData(): FinalsRoundData | null {
    return this._roundData;
  },
  /** What a run brings with it says less than the server does. */
  setPepeakFinalsRoundData(round: unknown): void {
    if (!this.status) this._roundData = round as FinalsRoundData | null;
  },

  // The preparation

  /** `onArrived` of an earlier request isn't called any more. */
  ReqPrepareData(onArrived?: () => void): void {
    this._prepared = onArrived ?? null;
    send(new ReqPrepareDataC2S());
  },
  _onPrepareData(data: ResPrepareData): void {
    const lineup = readRow(data.battleLineup);
    if (!lineup) return;
    this.prepareBattleLineup = lineup;
    this.peakFinalsBattleInfo = {
      selfHp: data.hp,
      opponentHp: data.rivalHp,
      opponentInfo: data.rivalInfo,
      selfPrepare: data.prepare,
      opponentPrepare: data.rivalPrepare,
      isLeft: data.isLeft,
    };
    const { _prepared: arrived } = this;
    this._prepared = null;
    arrived?.();
  },

  saveLineup(): void {
    send(Object.assign(new SaveLineupC2S(), ownRow()));
  },
  Prepare(): void {
    send(new PrepareC2S());
  },
  endPrepare(): void {
    send(Object.assign(new EndPrepareC2S(), ownRow()));
  },
  /** The game goes to the background, and comes back. */
  Suspend(): void {
    send(new SuspendC2S());
  },
  Running(): void {
    send(new RunningC2S());
  },

  _onReady({ isLeft, prepare, userId }: SyncPrepare): void {
    if (this.peakFinalsBattleInfo && gg.gameMgr.getGameMode() === GAMEMODE.peak_finals) {
      const isOwn = userId === gg.userMgr.userSocketId;
      this.peakFinalsBattleInfo[isOwn ? 'selfPrepare' : 'opponentPrepare'] = prepare;
    }
    gg.eventManager.emit('Peak_UpdateReadyState', { isLeft, prepare, userID: userId });
  },

  // The fight

  ReqFightData(id: number, round: number, type: PeakFightDataType): void {
    send(Object.assign(new ReqFightDataC2S(), { id, round, type }));
  },
  _onFight(message: ResFightData): void {
    const fight = readFight(message);
    if (message.type !== PeakFightDataType.self) {
      this._onWatchedFight(message, fight);
      return;
    }
    if (!fight || message.id !== this.battleSessionId || message.round !== this.peakBattleState.round) return;
    this.fightServerData = fight;
    const isLeft = fight.rightPlayer !== vq_common.mpsdk.openid;
    this.peakFinalsBattleInfo = {
      selfHp: isLeft ? fight.leftHp : fight.rightHp,
      opponentHp: isLeft ? fight.rightHp : fight.leftHp,
      opponentInfo: (isLeft ? fight.rightPlayerInfo : fight.leftPlayerInfo) as never,
      selfPrepare: true,
      opponentPrepare: true,
      isLeft,
    };
    gg.eventManager.emit('PeakFinals_ToFight');
  },
  /** The player has seen it. */
  requestBattleStop(id: number, round: number): void {
    send(Object.assign(new ReqBattleStopC2S(), { id, round }));
  },

  resetFightServerData(): void {
    this.fightServerData = null;
  },
  resetPeakFinalsBattleInfo(): void {
    this.peakFinalsBattleInfo = null;
  },

  /** The player leaves a match that goes on; until he comes back by himself, nothing calls him to it. */
  leaveMatch(): void {
    this._leftMatch = this.status?.allStopTime ?? 0;
  },
});
