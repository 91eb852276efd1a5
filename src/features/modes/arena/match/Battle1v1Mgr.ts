import { services, type WallTimer, wait } from '#engine';
import type { Duel } from '#src/battle/prepare/duel/Duel';
import type { KeptRun } from '#src/battle/run/keeping';
import { rowNow } from '#src/battle/run/rowNow';
import { ArenaTalent } from '#src/battle/talents/arena/ArenaTalent';
import { arenaSaveOf } from '#src/battle/talents/arenaSaves';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { PeakFinalsState } from '#src/network/messages/matches';
import type { ClientMessage } from '#src/network/proto/classes';
import {
  BattleData,
  type ResRivalIsRetireRace,
  type ResSoloArenaFightData,
  type ResSoloArenaPrepareData,
  type ResSoloArenaStatus,
  type SyncSoloArenaPrepare,
} from '#src/network/proto/messages';
import type { ServerAnswer } from '#src/network/proto/ProtoEventS2C';
import {
  ReqRetireRaceC2S,
  ReqRivalIsRetireRaceC2S,
  ReqSoloArenaBattleStopC2S,
  ReqSoloArenaEndPrepareC2S,
  ReqSoloArenaFightDataC2S,
  ReqSoloArenaPrepareC2S,
  ReqSoloArenaPrepareDataC2S,
  ReqSoloArenaSaveLineupC2S,
  ReqSoloArenaSaveSunshineC2S,
  ReqSoloArenaSaveTalentC2S,
  ReqSoloArenaStatusC2S,
} from '#src/network/proto/ProtoSoloArena';
import { askSocket } from '#src/network/socket/askSocket';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type Battle1v1FightData, type Battle1v1PrepareData, readFight, readPreparation } from './records';

const AGAIN_MS = 300;
/** Changes of the row within this time are sent together. */
const GATHER_MS = 200;

const send: typeof NetMgr.prototype.send = (message) => NetMgr.instance.send(message);
/** Sends a message together with the round that the row on the board belongs to. */
const tell = <M extends ClientMessage & { round: number }>(message: M, fields: Partial<M> = {}): boolean =>
  send(Object.assign(message, { round: gg.gameMgr.rowRound }, fields));

export const isRunning = (state: PeakFinalsState): boolean =>
  state === PeakFinalsState.prepare || state === PeakFinalsState.battle;

/** The player's match in the arena. Its server leads; the panels ask `look` how it goes on. */
export class Battle1v1Mgr implements Duel {
  static get Inst(): Battle1v1Mgr {
    return single(Battle1v1Mgr);
  }

  /** Id of the latest match that the server has reported. */
  id = 0;
  battleState = PeakFinalsState.none;
  prepareData: Battle1v1PrepareData | null = null;
  fightData: Battle1v1FightData | null = null;
  private _saving: WallTimer | null = null;

  /** Called once, at the game's start. */
  init(): void {
    const { eventManager } = gg;
    const moved = ({ errorCode }: { errorCode: number }): void => {
      if (errorCode === 0) eventManager.emit('DuelMoved', true);
    };
    eventManager.on('ProtoSoloArenaSyncSoloArenaPrepareS2C', this._onReady, this);
    eventManager.on('ProtoSoloArenaNoticeSoloArenaJoinBattleS2C', moved, this);
    eventManager.on('ProtoSoloArenaResRetireRaceS2C', (answer) => this._onGivenUp(answer, false), this);
    eventManager.on('ProtoSoloArenaResRivalRetireRaceS2C', (answer) => this._onGivenUp(answer, true), this);
  }

  // The match, in the form that its panels expect

  get preparation(): Battle1v1PrepareData | null {
    return this.prepareData;
  }
  get fight(): Battle1v1FightData | null {
    return this.fightData;
  }

  async look(): Promise<PeakFinalsState> {
    for (;;) {
      const { id = 0, status = PeakFinalsState.none } =
        (await askSocket<ResSoloArenaStatus>(new ReqSoloArenaStatusC2S())) ?? {};
      this.battleState = status;
      const isPreparing = status === PeakFinalsState.prepare;
      if (!isRunning(status)) return status;
      if (await (isPreparing ? this._fetchPreparation() : this._fetchFight())) {
        // Some servers name the match only along with its data.
        this.id = id || (isPreparing ? this.prepareData : this.fightData)!.id;
        return status;
      }
      // Without data for this state, the match has moved on meanwhile: ask again.
      await wait(AGAIN_MS);
    }
  }
  private async _fetchPreparation(): Promise<boolean> {
    const data = await askSocket<ResSoloArenaPrepareData>(new ReqSoloArenaPrepareDataC2S());
    if (data) this.prepareData = readPreparation(data, this.prepareData);
    return !!data;
  }
  private async _fetchFight(): Promise<boolean> {
    const data = await askSocket<ResSoloArenaFightData>(new ReqSoloArenaFightDataC2S());
    const fight = data && readFight(data, vq_common.mpsdk.openid ?? undefined);
    if (fight) this.fightData = fight;
    return !!fight;
  }

  sayReady(): void {
    tell(new ReqSoloArenaPrepareC2S());
  }
  private _onReady({ errorCode, obj }: ServerAnswer<SyncSoloArenaPrepare>): void {
    const data = this.prepareData;
    if (errorCode !== 0 || !data) return;
    if (obj.userId === gg.userMgr.userSocketId) data.isReady = obj.prepare;
    else data.isRivalReady = obj.prepare;
    gg.eventManager.emit('DuelReady');
  }

  // The row

  /**
   * The row is only saved during the preparation, and not before the effects of its beginning are over: a reloaded page
   * runs them again, and the row would have them twice.
   */
  private get _isPreparing(): boolean {
    const { gameMgr } = gg;
    const isIn = !!this.prepareData && gameMgr.getGameMode() === GAMEMODE.battle1v1;
    return isIn && !gameMgr.isPreparationDue && gameMgr.battle.getIsOnBeiZhan();
  }
  private get _lineup(): string {
    return JSON.stringify(rowNow().battleRoundList);
  }
  get talentSave() {
    const { talent } = gg.gameMgr.battle.left;
    return talent instanceof ArenaTalent ? arenaSaveOf(talent) : null;
  }

  saveRow(delay = GATHER_MS): void {
    if (this._isPreparing) this._saving ??= services.wall.setTimeout(() => this.saveRowNow(), delay);
  }
  saveRowNow(): void {
    services.wall.clear(this._saving);
    this._saving = null;
    if (!this._isPreparing) return;
    tell(new ReqSoloArenaSaveLineupC2S(), { battleLineup: this._lineup });
    this.reqSoloArenaSaveTalentC2S();
    this.tellSunshine();
  }
  reqSoloArenaSaveLineupC2S(): void {
    this.saveRow();
  }
  /**
   * Saves the row and the talent along with the sunshine: a reloaded page mustn't have both the sunshine and what it
   * was spent on, or what it came from. Saves at once, since that page also has the shop that was paid for.
   */
  reqSoloArenaSaveSunshineC2S(): void {
    services.wall.clear(this._saving);
    this._saving = null;
    this.saveRow(0);
  }
  tellSunshine(): void {
    tell(new ReqSoloArenaSaveSunshineC2S(), { sunshine: gg.gameMgr.getJBNum() });
  }
  reqSoloArenaSaveTalentC2S(): void {
    const talentData = JSON.stringify(this.talentSave);
    if (this._isPreparing && this.talentSave) tell(new ReqSoloArenaSaveTalentC2S(), { talentData });
  }

  endPreparation(sunshine: number): void {
    services.wall.clear(this._saving);
    this._saving = null;
    const { _lineup: battleLineup, talentSave } = this;
    const talentData = talentSave ? JSON.stringify(talentSave) : '';
    const battleData = new BattleData({ battleLineup, sunshine, talentData });
    tell(new ReqSoloArenaEndPrepareC2S(), { battleData });
  }
  leaveFight(): void {
    const { id = 0, round = 0 } = this.fightData ?? {};
    send(Object.assign(new ReqSoloArenaBattleStopC2S(), { id, round }));
  }

  // The way in and out

  reqRetireRaceC2S(): void {
    send(new ReqRetireRaceC2S());
  }
  /** Asks the server whether the rival has given up this match. */
  async hasRivalLeft(): Promise<boolean> {
    const question = Object.assign(new ReqRivalIsRetireRaceC2S(), { id: this.id });
    return (await askSocket<ResRivalIsRetireRace>(question))?.retireRace ?? false;
  }
  private _onGivenUp({ errorCode }: { errorCode: number }, isRival: boolean): void {
    if (errorCode !== 0) return;
    gg.eventManager.emit('Game1v1Battle_GiveUp', isRival);
    gg.eventManager.emit('DuelMoved');
  }

  /** Enters the match. `shown` runs behind the curtain, before the battle is loaded. */
  toGameplay(shown?: () => void): void {
    const run = gg.userMgr.getGameData(GAMEMODE.battle1v1) as Partial<KeptRun> | null;
    if (run?.matchId !== this.id) gg.userMgr.clearGameData(GAMEMODE.battle1v1);
    gg.gameMgr.setGameMode(GAMEMODE.battle1v1);
    ViewMgr.Inst.goGame(shown);
  }

  /** Enters a match that goes on; false when there is none. */
  async goOn(): Promise<boolean> {
    const state = await this.look();
    if (!isRunning(state)) return false;
    const isFirst = state === PeakFinalsState.prepare;
    this.toGameplay(() => isFirst && gg.audioMgr?.playEffect('game1v1/game1v1_prepareFlag'));
    return true;
  }

  resetData(): void {
    services.wall.clear(this._saving);
    Object.assign(this, { battleState: PeakFinalsState.none, prepareData: null, fightData: null });
    this._saving = null;
  }
}
