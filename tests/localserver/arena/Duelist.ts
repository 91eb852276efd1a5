import { arenaRounds } from '#content/modes/rounds';
import { prepare } from '#localserver/rivals/prepare';
import type { ArenaTalentSave } from '#src/battle/talents/arenaSaves';
import { type MatchFight, PeakFinalsState } from '#src/network/messages/arena';
import type { GivenRow } from '#src/network/messages/rooms';
import { BattleData, type ResSoloArenaPrepareData } from '#src/network/proto/messages';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import {
  ReqExcitingBattleListC2S,
  ReqLikeC2S,
  ReqPlaybackDataC2S,
  ReqSoloArenaBattleStopC2S,
  ReqSoloArenaEndPrepareC2S,
  ReqSoloArenaFightDataC2S,
  ReqSoloArenaMatchC2S,
  ReqSoloArenaPrepareC2S,
  ReqSoloArenaPrepareDataC2S,
  ReqSoloArenaSaveTalentC2S,
  ReqSoloArenaStatusC2S,
} from '#src/network/proto/ProtoSoloArena';
import type { Player } from '../client';
import { SocketClient } from '../socketClient';

const {
  ProtoSoloArenaNoticeSoloArenaJoinBattleS2C: PHASE,
  ProtoSoloArenaResMatchStatusS2C: SEARCH,
  ProtoSoloArenaResSoloArenaFightDataS2C: FIGHT,
  ProtoSoloArenaResSoloArenaMatchResultS2C: FOUND,
  ProtoSoloArenaResSoloArenaPrepareDataS2C: PREPARATION,
  ProtoSoloArenaResSoloArenaStatusS2C: STATUS,
} = ProtoEventType;

/** The row that a plain player has built before the matches. */
export const builtRow = (seed: number): GivenRow =>
  prepare({ row: [], bonuses: {}, cardLevel: 1, sunshine: 0, rounds: 10, talent: null }, arenaRounds, 10, seed).row;

/** Does in a match what the game's screens do. */
export class Duelist {
  readonly fights: MatchFight[] = [];

  private constructor(
    readonly player: Player,
    public socket: SocketClient,
  ) {}

  static async enter(player: Player, seed = 1): Promise<Duelist> {
    await player.login();
    const lineup = builtRow(seed) as never;
    await player.ask('soloArena/syncTeamLineupV1', { teamId: 1, lineup, otherData: {} });
    return new Duelist(player, await SocketClient.login(player.address, player.openId));
  }

  /** Logs in again after a lost connection, or after another start of the server. */
  async comeBack(address = this.player.address): Promise<void> {
    this.player.address = address;
    this.socket = await SocketClient.login(address, this.player.openId);
  }

  async search(): Promise<number> {
    const search = new ReqSoloArenaMatchC2S();
    search.team = 1;
    this.socket.send(search);
    return (await this.socket.next(SEARCH)).status;
  }
  found() {
    return this.socket.next(FOUND);
  }

  async status(): Promise<PeakFinalsState> {
    this.socket.send(new ReqSoloArenaStatusC2S());
    return (await this.socket.next(STATUS)).status;
  }
  async look(): Promise<ResSoloArenaPrepareData> {
    this.socket.send(new ReqSoloArenaPrepareDataC2S());
    return this.socket.next(PREPARATION);
  }
  ready(round = 0): void {
    this.socket.send(Object.assign(new ReqSoloArenaPrepareC2S(), { round }));
  }

  save(talent: ArenaTalentSave): void {
    this.socket.send(Object.assign(new ReqSoloArenaSaveTalentC2S(), { talentData: JSON.stringify(talent) }));
  }

  /** Takes the first talent of the offer, buys like a plain player and hands the row in. */
  async prepare(): Promise<void> {
    const { battleData, round, selectTalentList } = await this.look();
    const [offer] = selectTalentList;
    const talent: ArenaTalentSave = { id: offer!.id!, lv: offer!.lv!, round: round - 1, param: null, luncher: true };
    this.save(talent);
    const plan = { row: JSON.parse(battleData!.battleLineup!), bonuses: {}, cardLevel: 1, rounds: 1, talent: null };
    const { row } = prepare({ ...plan, sunshine: battleData!.sunshine! }, arenaRounds, round, round);
    this.endPreparation(round, row, talent);
  }
  endPreparation(round: number, row: GivenRow, talent: ArenaTalentSave | null = null): void {
    const [battleLineup, talentData] = [row, talent].map((told) => JSON.stringify(told)) as [string, string];
    const battleData = new BattleData({ battleLineup, sunshine: 0, talentData });
    this.socket.send(Object.assign(new ReqSoloArenaEndPrepareC2S(), { battleData, round }));
  }

  /** Waits until the fight is announced, and fetches it. */
  async watch(): Promise<MatchFight> {
    while ((await this.status()) !== PeakFinalsState.battle) await this.socket.next(PHASE);
    this.socket.send(new ReqSoloArenaFightDataC2S());
    const { fightData } = await this.socket.next(FIGHT);
    const fight: MatchFight = JSON.parse(fightData);
    this.fights.push(fight);
    return fight;
  }
  leaveFight(id: number, round: number): void {
    this.socket.send(Object.assign(new ReqSoloArenaBattleStopC2S(), { id, round }));
  }

  async battles() {
    this.socket.send(new ReqExcitingBattleListC2S());
    return (await this.socket.next(ProtoEventType.ProtoSoloArenaResExcitingBattleListS2C)).infoList;
  }
  async replay(id: number, round: number): Promise<MatchFight> {
    this.socket.send(Object.assign(new ReqPlaybackDataC2S(), { id, round }));
    return JSON.parse((await this.socket.next(ProtoEventType.ProtoSoloArenaResPlaybackDataS2C)).fightData);
  }
  async like(id: number): Promise<number> {
    this.socket.send(Object.assign(new ReqLikeC2S(), { id }));
    return (await this.socket.next(ProtoEventType.ProtoSoloArenaResLikeS2C)).likes;
  }
}
