import { expect, test } from 'vitest';
import { RankType } from '#src/network/messages/RankType';
import type { RankRecord } from '#src/network/messages/ranks';
import { askRanks, askSoloRanks } from '#src/network/requests/ranks';
import { scriptedServer } from '../fixture';

const rows: RankRecord[] = [
  { ranking: 0, score: 90, name: '小苗', avatar: 7, plantIds: '[3, null, {"id":5,"cultivateLV":4,"plantSkin":31}]' },
  { ranking: '1', score: 80, avatar: 'http://pictures/me.png', plantIds: 'broken', change: -2 },
];
const own: RankRecord = { ranking: null, score: 12 };

test.each([
  [RankType.LD_Self, 'cup/getCupNumRankV1', { cupRankInfo: rows, userRankInfo: own }],
  [RankType.BOSS_DIFF, 'levelRank/getLevelRankV1', { levelRankInfo: rows, userRankInfo: { levelNum: 12 } }],
  [RankType.TIANTI, 'pvp/getPvpRankV1', { seasonData: { pvpSeasonRank: rows, userRankInfo: own } }],
  [RankType.TOWER, 'demonTower/getRankingV1', { layersRankList: rows, userRankInfo: own }],
  [RankType.SOLO, 'soloArena/getRankV1', { rankList: [...rows].reverse(), userRankInfo: own }],
] as const)('board %i is read from its own form of reply', async (kind, path, reply) => {
  const { answer } = scriptedServer();
  answer('soloArena/getConfigV1', { segmentConfig: {} });
  answer(path, reply);

  const ranks = (await askRanks(kind))!;

  expect(ranks.own).toMatchObject({ ranking: null, score: 12 });
  const [first, second] = ranks.rows;
  expect(second).toMatchObject({
    ranking: 1,
    score: 80,
    avatar: 'http://pictures/me.png',
    row: [],
    plant: null,
    change: -2,
  });
  expect(first).toMatchObject({ ranking: 0, name: '小苗', plant: { id: 3, level: 1 } });
  expect(first!.avatar).toMatch(/\/7\.png$/);
  expect(first!.row).toEqual([{ id: 3, plantSkin: 0, level: 1 }, null, { id: 5, plantSkin: 31, level: 4 }]);
});

test.each([{ star: 4 }, { level: 4 }, { cultivateLV: 4 }])(
  'a plant that a server describes by %j is shown at level 4',
  async (level) => {
    const { answer } = scriptedServer();
    answer('cup/getCupNumRankV1', { cupRankInfo: [{ ranking: 0, plantIds: JSON.stringify([{ id: 5, ...level }]) }] });
    expect((await askRanks(RankType.LD_Self))!.rows[0]!.row).toEqual([{ id: 5, plantSkin: 0, level: 4 }]);
  },
);

test('the result of a season lists the rewards of its places', async () => {
  const { answer } = scriptedServer();
  const reward = { rewardType: 1, detailRewardType: 2, rewardNum: 9 };
  answer('soloArena/getConfigV1', { segmentConfig: {} });
  answer('soloArena/getRankV1', {});
  answer('soloArena/getLastSeasonRankV1', { rankList: [{ ...rows[1]!, rewardInfoBeans: [reward] }, rows[0]!] });
  expect((await askSoloRanks())!.last.map(({ ranking, rewards }) => [ranking, rewards])).toEqual([
    [0, []],
    [1, [reward]],
  ]);
});

test('the caller is told when a ranking can’t be loaded', async () => {
  const { answer, toasts } = scriptedServer();
  answer('cup/getCupNumRankV1', null);
  expect(await askRanks(RankType.LD_WINNUM)).toBeNull();
  expect(toasts).toHaveLength(1);
});
