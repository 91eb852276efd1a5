import { expect, test } from 'vitest';
import { schoolOfTeam } from '#src/battle/run/teamSchool';
import { ERewardState } from '#src/enums/states';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import { filledSteps } from '#src/features/collection/strategyBook/rewardTrack';
import type { CardCollectionRow, StarRewardRow } from '#src/tables/server/index';
import { owned, playerWorld } from '#tests/player/fixture';

const set: CardCollectionRow = {
  id: 3,
  name: '反击流',
  teamType: 3,
  itemRank: 1,
  cardId: [1, 2, 3, 4],
  nums: [2, 4],
  reward: [
    [2, 100],
    [1, 20],
  ],
  starReward: [31, 32],
};
const stars = [5, 8].map((star, i): StarRewardRow => ({ id: 31 + i, star, rewardInfoBeanList: [] }));
const tables = { cardCollectionRewardConfig: [set], starRewardConfig: stars };

const { unmet, canGet, alreadyGet } = ERewardState;

type Case = [
  what: string,
  levels: Record<number, number>,
  plants: string,
  stars: string,
  states: ERewardState[],
  filled: number,
];

test.each<Case>([
  ['enough plants for the first step', { 1: 9, 2: 1 }, '[]', '[]', [canGet, unmet, unmet, unmet], 1],
  ['stars wait for the last plant', { 1: 9, 2: 9 }, '[0]', '[]', [alreadyGet, unmet, unmet, unmet], 1.5],
  ['stars wait for its reward, too', { 1: 9, 2: 1, 3: 1, 4: 1 }, '[0]', '[]', [alreadyGet, canGet, unmet, unmet], 2],
  [
    'then the first reward for stars opens',
    { 1: 9, 2: 1, 3: 1, 4: 1 },
    '[0,1]',
    '[]',
    [alreadyGet, alreadyGet, canGet, unmet],
    3,
  ],
  [
    'and after it the next one',
    { 1: 9, 2: 1, 3: 1, 4: 1 },
    '[0,1]',
    '[31]',
    [alreadyGet, alreadyGet, alreadyGet, canGet],
    4,
  ],
])(
  'the rewards of a set open one after the other: %s',
  async (_what, levels, plantsTaken, starsTaken, states, filled) => {
    await playerWorld({ server: owned(levels), tables });
    const guide = GbaMgr.Inst;
    guide.updateAwardRecordData({ 3: plantsTaken });
    guide.updateStarAwardRecordData({ 3: starsTaken });
    const track = guide.getRewardTrack(set);
    expect(track.map(({ status }) => status)).toEqual(states);
    expect(filledSteps(track)).toBe(filled);
    expect(guide.checkRedPoint()).toBe(states.includes(canGet));
    expect(guide.getCollectGenre()).toBe(Object.keys(levels).length === 4 ? 1 : 0);
  },
);

test('a reward that is claimed is no longer offered, also when its answer comes after that of the next one', async () => {
  const path = 'card/getCardCollectionRewardV1';
  const { server, pass } = await playerWorld({ server: owned({ 1: 1, 2: 1, 3: 1, 4: 1 }), tables });
  const rewardInfoBeans = [{ rewardType: 3, detailRewardType: 7, rewardNum: 1 }];
  server.answer(path, { rewardInfoBeans, cardCollectionRewardMap: { 3: '[0]' } });
  server.spoil(path, 'lose');
  const claim = GbaMgr.Inst.requestAward(3, 0);
  await pass(100);
  server.answer(path, { rewardInfoBeans: [], cardCollectionRewardMap: { 3: '[0,1]' } });
  void GbaMgr.Inst.requestAward(3, 1);
  await pass(10_000);
  expect([await claim, GbaMgr.Inst.checkRedPoint()]).toEqual([rewardInfoBeans, false]);
});

test('the sets are requested only if the login has brought none, and callers go on even after an error', async () => {
  const { server, pass } = await playerWorld({ tables: { cardCollectionRewardConfig: [] } });
  const guide = GbaMgr.Inst;
  let ready = 0;
  const ask = () => guide.requestConfig(() => ready++);
  server.answer('config/getCardCollectionRewardConfigV1', { error: 5 });
  ask();
  await pass(100);
  expect([ready, guide.configArr]).toEqual([1, []]);
  server.answer('config/getCardCollectionRewardConfigV1', { cardCollectionRewardConfig: [set] });
  ask();
  await pass(100);
  ask();
  expect([ready, guide.getGenreType('3')]).toEqual([3, 3]);
  expect(server.to('config/getCardCollectionRewardConfigV1')).toHaveLength(2);
  // Fights show the school that a row belongs to.
  expect(schoolOfTeam(set.cardId).type).toBe(set.id);
});
