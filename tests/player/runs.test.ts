import { expect, test, vi } from 'vitest';
import type { GameMgr } from '#src/battle/run/GameMgr';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { RequestPath } from '#src/network/messages/requests/index';
import type { RunSave, UnitSave } from '#src/player/record/RunSave';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { playerWorld } from './fixture';

const { won, lost, drawn } = RoundResult;
const unit = (name: PlantName): UnitSave => ({ name });

/** A run hub whose board is changed by hand. */
async function play(mode: GAMEMODE, save: object = {}) {
  const board = {
    row: [unit('apple'), null] as (UnitSave | null)[],
    results: [] as RoundResult[],
    prepares: true,
    wins: 0,
  };
  const run = {
    battle: {
      getIsOnBeiZhan: () => board.prepares,
      getAllPlants: () => [],
      left: { shopGhostAddDataMap: { [ActionPlant.lucidum]: { hp: 3, att: 4 } } },
    },
    getGameSaveData: (): RunSave => ({
      plantLeftData: [...board.row],
      plantRightData: null,
      addShopGhostData: { hp: 1, att: 2 },
      roundData: [...board.results],
      lifeNum: 7,
    }),
    gettRoundSNum: () => board.wins,
    getMatchRighInfo: () => ({ roundsIndex: 2, userId: 'rival', userSectionData: ['theirs'] }),
  };
  const world = await playerWorld({ save, mode, upper: { gameMgr: run as unknown as GameMgr } });
  vi.spyOn(gg.gameMgr, 'gettRoundsType').mockImplementation(() => board.results);
  vi.spyOn(gg.gameMgr, 'getRound').mockImplementation(() => board.results.length);
  const sent = (path: RequestPath) => world.server.to(path).map(({ body }) => body);
  return { ...world, board, sent };
}

test('a snapshot of the fight holds the row of the preparation', async () => {
  const { user, board } = await play(GAMEMODE.nomal);
  const stored = () => user.getGameData()?.plantLeftData.map((place) => place?.name);
  user.saveGameData(false, false);
  expect(stored()).toEqual(['apple', undefined]);
  board.row = [unit('pear')];
  user.saveGameData(false, true);
  board.row = [null];
  board.prepares = false;
  user.saveGameData(false, false);
  expect(stored()).toEqual(['pear']);
  user.saveGameData(false, true);
  expect(stored()).toEqual([undefined]);
  user.saveGameData(false, false);
  expect(stored()).toEqual(['pear']);
  user.clearLeftTempData();
  user.saveGameData(false, false);
  expect(stored()).toEqual([undefined]);
});

test('every mode has a snapshot of its own, and some have none', async () => {
  const { user, uploads, pass } = await play(GAMEMODE.tower);
  const { nomal, test: training, teach, pvp } = GAMEMODE;
  user.saveGameData(false, true, false, false, training);
  await pass(100);
  expect(uploads()).toBe(0);
  user.saveGameData(false, true, false, false, nomal);
  user.saveGameData(false, true, false, false, teach);
  expect([user.data.gameData, user.getGameData(teach), user.getGameData(pvp)]).toEqual([null, null, null]);
  expect(user.data.gameData_tower).not.toBeNull();
  user.clearGameData();
  expect(user.data.gameData_tower).toBeNull();
});

test('the end of a round keeps its row and tells the server', async () => {
  const { user, board, sent, pass, reports } = await play(GAMEMODE.nomal, { roundAllNum: 4 });
  board.results = [won, lost, won];
  user.saveGameData(false, true, true);
  await pass(100);
  expect(user.data.roundData).toEqual([[], [], [unit('apple'), null]]);
  expect(user.data.otherData).toEqual([{}, {}, { lucidumAddAttNum: 4 }]);
  expect(sent('syncData/syncBattleResultV1')).toMatchObject([
    { battleResult: 3, matchOpenId: 'rival', roundsNum: 2, matchBattleList: ['theirs'] },
  ]);
  user.reportRound();
  expect(reports.mock.calls).toMatchObject([['melee_round_checkout', { melee_id: 5, round_seq_num: 3 }]]);
});

test.each([
  ['a newcomer’s', 3, 0],
  ['a later', 5, 1],
])('the end of %s run is counted, stored and reported', async (_what, roundAllNum, uploads) => {
  const rows = [[unit('apple')], [null, null]];
  const save = { roundAllNum, roundData: rows, otherData: [{ bwcAddHPNum: 1 }, { bwcAddHPNum: 1 }] };
  const { user, board, sent, pass, reports } = await play(GAMEMODE.nomal, save);
  Object.assign(board, { results: [won, lost, drawn], wins: 10 });
  user.saveGameData(true, true, false, true);
  await pass(100);
  const rounds = { roundInfo: [[unit('apple')], []], otherDataList: [{ bwcAddHPNum: 1 }, {}], groupIdArray: [-1, -1] };
  expect(sent('syncData/syncRoundInfoV1')).toMatchObject(Array(uploads).fill(rounds));
  expect(user.data).toMatchObject({ roundAllNum: roundAllNum + 1, roundData: [], tenWin_teamArr: [unit('apple')] });
  const stats = { num_won_rounds: 1, num_lost_rounds: 1, num_ties_rounds: 1 };
  expect(reports.mock.calls).toMatchObject([['melee_session_checkout', { session_stats_info: stats, leftover_hp: 7 }]]);
  expect(user.getReportRound()).toBe('3_1_1_1_7');
});

test('an endless best counts only once the server has it', async () => {
  const { user, board, sent, pass, server } = await play(GAMEMODE.forever);
  const path = 'endlessMode/updateWinNumV1';
  user.setHistoryForeverNum(1);
  Object.assign(board, { results: [won], wins: 12 });
  const win = async (): Promise<number> => {
    user.saveGameData(false, true, true);
    await pass(100);
    return user.getHistoryForeverNum();
  };
  server.answer(path, { error: 500 });
  expect(await win()).toBe(1);
  server.answer(path, { error: 0 });
  expect(await win()).toBe(2);
  expect(await win()).toBe(2);
  expect(sent(path).map(({ winNum }) => winNum)).toEqual([2, 2]);
  expect(user.forever_teamArr).toEqual([unit('apple')]);
});

test('clearing a run forgets all that was counted in it', async () => {
  const counted = { refreshShop_count: 2, refreshShopCountForBigRound_shangshangqian: 3 };
  const { user, board } = await play(GAMEMODE.nomal, { buffCardArr: [1], isSelecBuffCard: true, ...counted });
  expect([3, 3, 7].map((food) => user.addUseFoodTemp(food))).toEqual([
    [1, 1],
    [2, 2],
    [3, 1],
  ]);
  user.addRefreshTempNum();
  user.saveGameData(false, true);
  user.clearGameData();
  const uncounted = { refreshShop_count: 0, refreshShopCountForBigRound_shangshangqian: 0 };
  expect(user.data).toMatchObject({ gameData: null, buffCardArr: [], isSelecBuffCard: false, ...uncounted });
  expect([user.addUseFoodTemp(7), user.getRefreshTempNum(), user.getReportRound()]).toEqual([[1, 1], 0, '0_0_0_0_10']);
  Object.assign(board, { row: [unit('pear')], prepares: false });
  user.saveGameData(false, false);
  expect(user.getGameData()?.plantLeftData).toEqual([unit('pear')]);
});

test('the row of the tenth win is kept', async () => {
  const { user, board } = await play(GAMEMODE.nomal);
  board.results = [lost, ...Array(11).fill(won)];
  user.data.roundData = board.results.map((_, i) => [i === 10 ? unit('pear') : unit('apple'), null]);
  user.saveTenWinTeam();
  expect(user.tenWin_teamArr).toEqual([unit('pear')]);
});

test.each([
  ['has ended without the player no longer keeps', serverBattleState.none, false],
  ['goes on keeps', serverBattleState.battle1v1, true],
])('a match that %s its team from being changed', async (_what, battleState, isKept) => {
  const run = { roundData: [] };
  const save = { gameData_1v1Battle: run, gameData_pvp: run, gameData_peakFinals: run };
  await playerWorld({ save, server: { battleState } });
  const { battle1v1, peak_finals, pvp } = GAMEMODE;
  const kept = [battle1v1, peak_finals, pvp].map((mode) => gg.gameMgr.modeCanChangeTeam(mode));
  expect(kept).toEqual([isKept, isKept, isKept]);
});
