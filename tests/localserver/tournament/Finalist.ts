import { finalsRounds } from '#content/modes/rounds';
import { prepare } from '#localserver/rivals/prepare';
import type { MatchFight, PeakFinalsState } from '#src/network/messages/matches';
import type { GivenRow } from '#src/network/messages/rooms';
import { PeakFightDataType } from '#src/network/messages/tournament';
import type { ResData, ResPrepareData, SyncStatus } from '#src/network/proto/messages';
import {
  EndPrepareC2S,
  JoinC2S,
  PrepareC2S,
  ReqBattleStopC2S,
  ReqFightDataC2S,
  ReqPlaybackC2S,
  ReqPrepareDataC2S,
  SaveLineupC2S,
} from '#src/network/proto/ProtoChampionships';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import type { Player } from '../client';
import { SocketClient } from '../socketClient';

const {
  ProtoChampionshipsResDataS2C: HALL,
  ProtoChampionshipsResFightDataS2C: FIGHT,
  ProtoChampionshipsResPrepareDataS2C: PREPARATION,
  ProtoChampionshipsSyncStatusS2C: STATUS,
} = ProtoEventType;

/** Does in the tournament what the game's screens do. */
export class Finalist {
  private constructor(
    readonly player: Player,
    public socket: SocketClient,
  ) {}

  static async enter(player: Player): Promise<Finalist> {
    await player.login();
    return new Finalist(player, await SocketClient.login(player.address, player.openId));
  }

  async joinHall(): Promise<ResData> {
    this.socket.send(new JoinC2S());
    return this.socket.next(HALL);
  }

  /** Waits for this state of the player's match. */
  async status(state: PeakFinalsState): Promise<SyncStatus> {
    for (;;) {
      const status = await this.socket.next(STATUS);
      if (status.status === state) return status;
    }
  }

  async look(): Promise<ResPrepareData> {
    this.socket.send(new ReqPrepareDataC2S());
    return this.socket.next(PREPARATION);
  }

  /** Buys like a plain player, and hands the row in. */
  async prepare(round: number): Promise<GivenRow> {
    const { battleLineup } = await this.look();
    const plan = { row: JSON.parse(battleLineup), bonuses: {}, cardLevel: 1, sunshine: 0, rounds: 1, talent: null };
    const { row } = prepare(plan, finalsRounds, round, round);
    this.socket.send(Object.assign(new SaveLineupC2S(), { battleLineup: JSON.stringify(row), round }));
    this.socket.send(Object.assign(new PrepareC2S(), { round }));
    this.endPreparation(round, row);
    return row;
  }
  endPreparation(round: number, row: GivenRow): void {
    this.socket.send(Object.assign(new EndPrepareC2S(), { battleLineup: JSON.stringify(row), round }));
  }

  async fight(id: number, round: number, type = PeakFightDataType.self): Promise<MatchFight | null> {
    this.socket.send(Object.assign(new ReqFightDataC2S(), { id, round, type }));
    const { fightData } = await this.socket.next(FIGHT);
    return fightData ? JSON.parse(fightData) : null;
  }

  leaveFight(id: number, round: number): void {
    this.socket.send(Object.assign(new ReqBattleStopC2S(), { id, round }));
  }

  watch(id: number): void {
    this.socket.send(Object.assign(new ReqPlaybackC2S(), { id }));
  }
}
