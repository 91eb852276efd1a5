import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { Battle1v1Mgr } from '#src/features/modes/arena/match/Battle1v1Mgr';
import { PeakBattleMgr } from '#src/features/modes/tournament/PeakBattleMgr';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { forgetSingles } from '#src/framework/single';
import { PeakFinalsState } from '#src/network/messages/matches';
import type { ClientMessage } from '#src/network/proto/classes';
import {
  BattleData,
  ResPrepareData,
  ResSoloArenaPrepareData,
  ResSoloArenaStatus,
  SyncStatus,
} from '#src/network/proto/messages';
import { ReqPrepareDataC2S, RunningC2S, type SaveLineupC2S } from '#src/network/proto/ProtoChampionships';
import { type ReqSoloArenaSaveTalentC2S, ReqSoloArenaStatusC2S } from '#src/network/proto/ProtoSoloArena';
import { NetMgr } from '#src/network/socket/NetMgr';
import { vq_common } from '#src/platform/vq_common';
import { plug } from '#src/upper/index';
import { panelWorld } from '#tests/kit/panelWorld';

const { prepare } = PeakFinalsState;

/** The server of a match. */
class Server {
  /** What the player reports is lost on the way. */
  isDeaf = false;
  readonly id = 7;
  round = 1;
  row = JSON.stringify([{ id: ActionPlant.tomato }, null, null, null, null]);
  sunshine = 10;
  talentData = '';
  begun = false;
  /** Milliseconds that the match has gone on before the player comes. */
  age = 0;

  connect(): void {
    vq_common.servertime.setServertime(vq_common.servertime.now + this.age);
    vi.spyOn(NetMgr.instance, 'send').mockImplementation((message) => {
      this._hear(message);
      return true;
    });
    vi.spyOn(NetMgr.instance, 'request').mockImplementation((message, answered) =>
      answered({ errorCode: 0, obj: this._answer(message) }),
    );
  }

  private _hear(message: ClientMessage): void {
    const { eventManager } = gg;
    const { begun, id, round, row: battleLineup, sunshine } = this;
    if (message instanceof RunningC2S) {
      const obj = new SyncStatus({ id, rounds: 1, round, allStopTime: 9 * MINUTE, stopTime: later(), status: prepare });
      eventManager.emit('ProtoChampionshipsSyncStatusS2C', { errorCode: 0, obj });
    } else if (message instanceof ReqPrepareDataC2S) {
      const obj = new ResPrepareData({ battleLineup, sunshine, begun, hp: 10, rivalHp: 10 });
      eventManager.emit('ProtoChampionshipsResPrepareDataS2C', { errorCode: 0, obj });
    } else if (!this.isDeaf) this._note(message as Partial<SaveLineupC2S & ReqSoloArenaSaveTalentC2S>);
  }
  private _note({ battleLineup, round, sunshine, talentData }: Partial<SaveLineupC2S & ReqSoloArenaSaveTalentC2S>) {
    if (round !== this.round) return;
    if (battleLineup) Object.assign(this, { row: battleLineup, begun: true });
    this.sunshine = sunshine ?? this.sunshine;
    this.talentData = talentData ?? this.talentData;
  }

  private _answer(message: ClientMessage): object {
    const { begun, id, round, row: battleLineup, sunshine, talentData } = this;
    if (message instanceof ReqSoloArenaStatusC2S) return new ResSoloArenaStatus({ id, status: prepare });
    const battleData = new BattleData({ battleLineup, sunshine, talentData });
    return new ResSoloArenaPrepareData({ id, round, begun, stopTime: later(), battleData, hp: 5, rivalHp: 5 });
  }
}
const later = (): number => vq_common.servertime.now + MINUTE;

/** Loads the game, and enters the match. An earlier page has left `device`, and uploaded `save`. */
async function come(isArena: boolean, server: Server, device?: typeof services.store, save: object = {}) {
  const world = await panelWorld({ save });
  if (device) services.store = device;
  const curtain = (_isOpen: boolean, done = () => {}) => done();
  Object.assign(gg.tzUtils, { showCommonAni1: curtain, showCommonAni5: curtain });
  server.connect();
  const [arena, peakBattle] = [Battle1v1Mgr.Inst, PeakBattleMgr.Inst];
  plug({ arena, peakBattle });
  peakBattle.init();
  await (isArena ? arena : peakBattle.duel).look();
  gg.gameMgr.matchId = arena.id;
  gg.gameMgr.setGameMode(isArena ? GAMEMODE.battle1v1 : GAMEMODE.peak_finals);
  await world.open(isArena ? PanelConfigs.GameView_1v1Battle : PanelConfigs.GameView_PeakFinals);
  await vi.dynamicImportSettled();
  await world.run(3);
  return { ...world, panel: gg.gameMgr.getGamePlayCom() as unknown as GamePlay };
}

const { apple, pear, tomato } = ActionPlant;
/** The tomato brings a can as the preparation begins. */
const standing = () => {
  const { left } = gg.gameMgr.battle;
  return {
    row: left.buyedPlants.flatMap((unit) => unit?.plantType ?? []),
    sunshine: gg.gameMgr.getJBNum(),
    cans: left.guanTouFoods.filter(Boolean).length,
    shop: left.shopPlants.map(({ plantData }) => plantData?.action),
  };
};

/** Closes the page, and returns what it leaves. */
function close(server: Server) {
  const left = { before: standing(), save: structuredClone(gg.userMgr.data), store: services.store };
  forgetSingles();
  vi.restoreAllMocks();
  server.isDeaf = false;
  return left;
}

/** The player buys without a connection, and closes the page. */
async function shopping(isArena: boolean, server: Server) {
  const { panel, run } = await come(isArena, server);
  server.isDeaf = true;
  gg.gameMgr.battle.left._putOffer(0, apple);
  panel.buyShopItemToSlef(0, 2);
  await run(2);
  panel.onRefreshShopClick();
  await run(2);
  expect(standing()).toMatchObject({ row: [tomato, apple], sunshine: 6, cans: 1 });
  return close(server);
}

interface Loss {
  /** Nothing of this round arrives, not even that its preparation has begun. */
  isWhole?: boolean;
  /** The run isn't stored either. */
  isRunLost?: boolean;
}
const losses: [string, Loss][] = [
  ['what was bought', {}],
  ['what was bought, and the cloud the run', { isRunLost: true }],
  ['the whole preparation', { isWhole: true }],
  ['the whole preparation, and the cloud the run', { isWhole: true, isRunLost: true }],
];

test.each(losses.flatMap(([what, loss]) => ['arena', 'finals'].map((mode) => [mode, what, loss] as const)))(
  'in the %s, a reload after the server has missed %s neither loses nor doubles anything',
  async (mode, _what, { isRunLost, isWhole = false }) => {
    const server = new Server();
    server.isDeaf = isWhole;
    const { before, save, store } = await shopping(mode === 'arena', server);
    await come(mode === 'arena', server, store, isRunLost ? {} : save);
    expect(standing()).toEqual(before);
  },
);

test.each(['arena', 'finals'])(
  'in the %s, what the server has missed of a round that is over stays lost',
  async (mode) => {
    const server = new Server();
    const { save, store } = await shopping(mode === 'arena', server);
    Object.assign(server, { round: 2, sunshine: 12, begun: false });
    await come(mode === 'arena', server, store, save);
    expect(standing()).toMatchObject({ row: [tomato], sunshine: 12, cans: 1 });
  },
);

test.each(['arena', 'finals'])(
  'in the %s, what was bought on another device is still there when the player returns to the first one',
  async (mode) => {
    const isArena = mode === 'arena';
    const server = new Server();
    const first = await shopping(isArena, server);
    // Without a connection, nothing was uploaded either.
    server.age += 20_000;
    const { panel, run } = await come(isArena, server);
    gg.gameMgr.battle.left._putOffer(0, pear);
    panel.buyShopItemToSlef(0, 3);
    await run(2);
    const second = close(server);
    expect(second.before.row).toEqual([tomato, pear]);
    server.age += 20_000;
    await come(isArena, server, first.store, second.save);
    expect(standing()).toEqual(second.before);
    // After a lost connection, the page tells once more what it knows.
    const { row } = server;
    (isArena ? Battle1v1Mgr.Inst : PeakBattleMgr.Inst.duel).repeat();
    expect(server.row).toBe(row);
  },
);
