import { expect, test, vi } from 'vitest';
import { GAMEMODE } from '#src/enums/run';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { owned, playerWorld } from './fixture';

// ids by rank: 1 to 4, 11 to 13, 21
const plants = Object.fromEntries(
  [1, 2, 3, 4, 11, 12, 13, 21].map((id) => [id, [Math.floor(id / 10) + 1, id % 2 ? 1 : 99]]),
) as Record<number, [number, number]>;
const all = owned(Object.fromEntries(Object.keys(plants).map((id) => [id, 1])));

async function editor(slots: number[], save: object = {}, server: object = all) {
  const world = await playerWorld({ save, server, plants });
  vi.spyOn(vq_common.config, 'editTeams', 'get').mockReturnValue([...slots, 0, 0, 0, 0, 0].slice(0, 6));
  return world;
}

test('an empty team is filled when it is read', async () => {
  const { user, uploads } = await editor([2, 9, 9], {}, owned({ 1: 1, 2: 1, 3: 1, 12: 1 }));
  expect(user.getTeamData(1)).toEqual([1, 2, 12]);
  expect(user.data.teamEditor.team1Data).toBe(user.getTeamData(1));
  expect([user.getTeamData(11), user.getTeamData(12), user.getTeamData(9)]).toEqual([[1, 2, 12], [1, 3, 12], []]);
  expect(uploads()).toBe(0);
});

test('fewer places drop the last plants of a rank, more places take in owned ones', async () => {
  const teams = { team1Data: [4, 3, 2, 11, 999], team2Data: [1], team5Data: [1, 2, 3, 4] };
  const { user } = await editor([2, 3, 1], { teamEditor: teams });
  user.checkTeamConfigNumChange();
  expect([user.team1Data, user.team2Data, user.team5Data]).toEqual([
    [4, 3, 11, 12, 13],
    [1, 2],
    [1, 2],
  ]);
});

test('when a plant moves to a full rank, the first one there leaves the team, and an owned one fills the gap', async () => {
  const team = { teamEditor: { team1Data: [1, 2, 11, 12] } };
  const { user } = await editor([2, 2], team, owned({ 1: 1, 2: 1, 4: 1, 11: 1, 12: 1 }));
  serverTables.allConfigData = {
    ...serverTables.allConfigData,
    cardConfig: serverTables.allConfigData.cardConfig.map((row) => (row.id === 2 ? { ...row, rank: 2 } : row)),
  };
  user.checkTeamRankChange();
  expect(user.team1Data).toEqual([1, 11, 12, 4]);
});

test('a new plant joins the teams that have room', async () => {
  const teams = { team1Data: [1, 2], team2Data: [1], team3Data: [1, 3], team4Data: [3], team5Data: [1] };
  const { user } = await editor([2], { teamEditor: teams });
  user.onUnlockPlant(3);
  expect([1, 2, 3, 4, 5].map((team) => user.getTeamData(team))).toEqual([[1, 2], [1, 3], [1, 3], [3], [1, 3]]);
});

test('every mode has its team', async () => {
  const { user, toasts } = await editor([2], { teamEditor: { currTeamIndex: 3, currTeamIndexForever: 5 } });
  const { forever, teach, chanllenge, dispatch, main, peak_replay, peak_finals } = GAMEMODE;
  expect([forever, teach, chanllenge, dispatch].map((mode) => user.getCurrTeamIndex(mode))).toEqual([3, 3, 1, -1]);
  user.setCurrTeamIndex(peak_replay, 4);
  expect([user.getCurrTeamIndex(peak_finals), user.getCurrTeam(dispatch)]).toEqual([4, []]);
  user.setCurrTeamIndex(main, 2);
  expect([user.getCurrTeamIndex(main), toasts]).toEqual([3, ['未获取到游戏模式']]);
});

test('a team without a name gets one from its number', async () => {
  const { user, console } = await editor([2], { teamEditor: {} });
  expect([user.getTeamName(2), user.getTeamName(0)]).toEqual(['队伍2', undefined]);
  expect([user.data.teamEditor.teamNameArray?.[1], console.at(-1)]).toEqual(['队伍2', '队伍下标错误']);
});

test('the editor opens once a rank has more plants than places', async () => {
  const { user } = await editor([4, 3, 2]);
  expect([user.isOpenTeam(), user.teamHasOneForRanks([1]), user.teamHasOverForRanks([2, 0])]).toEqual([
    false,
    true,
    [true, false],
  ]);
  vi.spyOn(vq_common.config, 'editTeams', 'get').mockReturnValue([4, 2, 2, 0, 0, 0]);
  expect(user.isOpenTeam()).toBe(true);
});
