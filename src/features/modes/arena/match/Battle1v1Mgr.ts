import { Duel, type DuelMessages } from '#src/battle/run/Duel';
import type { KeptRun } from '#src/battle/run/keeping';
import { ArenaTalent } from '#src/battle/talents/arena/ArenaTalent';
import { arenaSaveOf } from '#src/battle/talents/arenaSaves';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { isRunning, PeakFinalsState } from '#src/network/messages/matches';
import {
  BattleData,
  type ResRivalIsRetireRace,
  type ResSoloArenaFightData,
  type ResSoloArenaPrepareData,
  type ResSoloArenaStatus,
} from '#src/network/proto/messages';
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

const messages: DuelMessages = {
  ready: (round) => Object.assign(new ReqSoloArenaPrepareC2S(), { round }),
  save: ({ battleLineup, round, sunshine, talentData }) => [
    Object.assign(new ReqSoloArenaSaveLineupC2S(), { round, battleLineup }),
    ...(talentData ? [Object.assign(new ReqSoloArenaSaveTalentC2S(), { round, talentData })] : []),
    Object.assign(new ReqSoloArenaSaveSunshineC2S(), { round, sunshine }),
  ],
  handIn: ({ battleLineup, round, sunshine, talentData }) => {
    const battleData = new BattleData({ battleLineup, sunshine, talentData });
    return Object.assign(new ReqSoloArenaEndPrepareC2S(), { round, battleData });
  },
  seen: (id, round) => Object.assign(new ReqSoloArenaBattleStopC2S(), { id, round }),
};

/** The player's match in the arena. */
export class Battle1v1Mgr extends Duel<Battle1v1PrepareData, Battle1v1FightData> {
  static get Inst(): Battle1v1Mgr {
    return single(Battle1v1Mgr);
  }

  /** Id of the latest match that the server has reported. */
  id = 0;
  battleState = PeakFinalsState.none;
  protected override readonly mode = GAMEMODE.battle1v1;
  protected override readonly messages = messages;

  /** Called once, at the game's start. */
  init(): void {
    const { eventManager } = gg;
    eventManager.on('ProtoSoloArenaSyncSoloArenaPrepareS2C', ({ errorCode, obj }) => {
      if (errorCode === 0) this.hearReady(obj);
    });
    eventManager.on('ProtoSoloArenaNoticeSoloArenaJoinBattleS2C', ({ errorCode }) => {
      if (errorCode === 0) eventManager.emit('DuelMoved', true);
    });
    eventManager.on('ProtoSoloArenaResRetireRaceS2C', (answer) => this._onGivenUp(answer, false));
    eventManager.on('ProtoSoloArenaResRivalRetireRaceS2C', (answer) => this._onGivenUp(answer, true));
  }

  get prepareData(): Battle1v1PrepareData | null {
    return this.preparation;
  }
  get fightData(): Battle1v1FightData | null {
    return this.fight;
  }

  protected override async ask(): Promise<PeakFinalsState> {
    const { id = 0, status = PeakFinalsState.none } =
      (await askSocket<ResSoloArenaStatus>(new ReqSoloArenaStatusC2S())) ?? {};
    this.id = id || this.id;
    this.battleState = status;
    return status;
  }
  protected override async fetch(state: PeakFinalsState): Promise<boolean> {
    const news = state === PeakFinalsState.prepare ? await this._fetchPreparation() : await this._fetchFight();
    // Some servers name the match only along with its data.
    this.id = news?.id || this.id;
    return !!news;
  }
  private async _fetchPreparation(): Promise<Battle1v1PrepareData | null> {
    const data = await askSocket<ResSoloArenaPrepareData>(new ReqSoloArenaPrepareDataC2S());
    if (data) this.preparation = readPreparation(data, this.preparation);
    return data && this.preparation;
  }
  private async _fetchFight(): Promise<Battle1v1FightData | null> {
    const data = await askSocket<ResSoloArenaFightData>(new ReqSoloArenaFightDataC2S());
    const fight = data && readFight(data, vq_common.mpsdk.openid ?? undefined);
    if (fight) this.fight = fight;
    return fight;
  }

  // The row

  get talentSave() {
    const { talent } = gg.gameMgr.battle.left;
    return talent instanceof ArenaTalent ? arenaSaveOf(talent) : null;
  }
  protected override get talentData(): string {
    return this.talentSave ? JSON.stringify(this.talentSave) : '';
  }
  reqSoloArenaSaveLineupC2S(): void {
    this.saveRow();
  }
  reqSoloArenaSaveSunshineC2S(): void {
    this.saveSunshine();
  }
  reqSoloArenaSaveTalentC2S(): void {
    this.saveRowNow();
  }
  /** Tells what a thief has left. The row isn't known yet: the preparation begins after the theft. */
  tellSunshine(): void {
    const { gameMgr } = gg;
    const left = { round: gameMgr.rowRound, sunshine: gameMgr.getJBNum() };
    NetMgr.instance.send(Object.assign(new ReqSoloArenaSaveSunshineC2S(), left));
  }

  // The way in and out

  reqRetireRaceC2S(): void {
    NetMgr.instance.send(new ReqRetireRaceC2S());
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

  /** Enters a match that goes on, if `isWanted` still holds then. False when it isn't entered. */
  async goOn(isWanted: () => boolean): Promise<boolean> {
    const state = await this.look();
    if (!isRunning(state) || !isWanted()) return false;
    const isFirst = state === PeakFinalsState.prepare;
    this.toGameplay(() => isFirst && gg.audioMgr?.playEffect('game1v1/game1v1_prepareFlag'));
    return true;
  }

  resetData(): void {
    this.battleState = PeakFinalsState.none;
    this.forget();
  }
}
