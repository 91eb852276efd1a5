import { expect, test, vi } from 'vitest';
import { GAMEMODE } from '#src/enums/run';
import { RankType } from '#src/network/messages/RankType';
import { claim } from '#src/network/requests/claim';
import type { vq_common_serverdata } from '#src/platform/server/vq_common_serverdata';
import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from './fixture';

const reqSoloArenaSaveSunshineC2S = vi.fn();

async function requestsOf(run: (server: vq_common_serverdata) => void, mode = 0) {
  const { server, pass } = platformWorld({
    upper: {
      gameMgr: { getGameMode: () => mode, getRound: () => 4, getJBNum: () => 77 },
      arena: { reqSoloArenaSaveSunshineC2S },
    },
  });
  vq_common.config._init('10001', '10001');
  run(vq_common.serverdata);
  await pass(0);
  return server.requests.map(({ path, body }) => ({ path: path.split('data/')[1], body }));
}

test.each<[string, (server: vq_common_serverdata) => void, object]>([
  ['itemSpend/spendGoldCoinV1', (server) => server.spendGoldCoin(-30), { spendNum: 30 }],
  ['prepare/setSunshineV1', (server) => server.syncSunNum(true, 5), { num: 77, round: 4 }],
  ['prepare/addSunshineV1', (server) => server.syncSunNum(false, -5, 2), { num: -5, reason: 2 }],
  ['cup/getCupNumRankV1', (server) => server.getServerRankList(RankType.LD_WINNUM), {}],
  ['levelRank/getLevelRankV1', (server) => server.getServerRankList(RankType.BOSS_DIFF), { bossDifficulty: 3 }],
  [
    'demonTower/getRankingV1',
    (server) => server.getServerRankList(RankType.TOWER, undefined, undefined, undefined, 2),
    { type: 2 },
  ],
  ['scoreRank/getScoreRank', (server) => server.getServerRankList(RankType.SOLO), {}],
  ['activityOfUpStar/getConfigV1', (server) => server.getActivityOfUpStarConfig(), { gameId: 10001 }],
  [
    'noviceLevel/getNoviceLevelRewardV1',
    () => void claim('noviceLevel/getNoviceLevelRewardV1', { id: 3 }),
    { gameId: 10001, id: 3 },
  ],
])('%s', async (path, run, body) => {
  expect(await requestsOf(run)).toEqual([{ path, body: expect.objectContaining(body) }]);
});

test('after a sunshine change that never reached the server, the next one sends the total', async () => {
  let sunshine = 10;
  const { server, pass } = platformWorld({ upper: { gameMgr: { getJBNum: () => sunshine } } });
  server.spoil('prepare/setSunshineV1', 'refuse', 'refuse');
  vq_common.serverdata.syncSunNum(true, 10);
  await pass(8000);
  for (const left of [7, 4]) {
    sunshine = left;
    vq_common.serverdata.syncSunNum(false, -3, 2);
    await pass(100);
  }
  const told = server.requests.map(({ path, body }) => [path.split('prepare/')[1], (body as { num: number }).num]);
  expect(told.slice(-2)).toEqual([
    ['setSunshineV1', 7],
    ['addSunshineV1', -3],
  ]);
});

test('a profile without name and picture isn’t sent', async () => {
  expect(await requestsOf((server) => server.changeUserInfo('', ''))).toEqual([]);
});

test('the arena hears of sunshine changes too', async () => {
  await requestsOf((server) => server.syncSunNum(false, 5), GAMEMODE.battle1v1);
  expect(reqSoloArenaSaveSunshineC2S).toHaveBeenCalledOnce();
});
