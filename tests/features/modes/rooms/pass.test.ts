import { expect, test } from 'vitest';
import { ERewardTypes } from '#src/enums/rewards';
import { type MatchResult, sequelOf } from '#src/features/modes/seasons/MatchResult';
import { giftOf } from '#src/features/modes/seasons/pass/giftOf';
import { Pass } from '#src/features/modes/seasons/pass/Pass';
import type { PassHome, PassMode } from '#src/features/modes/seasons/pass/PassMode';
import { SeriesState } from '#src/network/messages/rooms';
import { type ShopConfigRow, serverTables } from '#src/tables/server/index';
import { playerWorld } from '#tests/player/fixture';
import { matchMode, matchResult, passHome } from './samples';

serverTables.allConfigData = { shopConfig: [] } as never;

const gold = { rewardType: ERewardTypes.props, detailRewardType: 1, rewardNum: 100 };
const plant = { rewardType: ERewardTypes.optionalCard, detailRewardType: 2, rewardNum: 3 };
const mode = {
  goods: {},
  table: {
    seasonEndTime: 0,
    rewardsConfig: [
      { id: 2, level: 10, freeRewardInfo: plant, payRewardInfo: plant },
      { id: 1, level: 5, freeRewardInfo: gold, payRewardInfo: gold },
      { id: 3, level: 15, freeRewardInfo: null, payRewardInfo: gold },
    ],
  },
} as unknown as PassMode;

const open = (home: Partial<PassHome>): readonly [string[], number | undefined] => {
  const pass = new Pass(mode, passHome(home));
  return [pass.ready.map(({ isPaid, step }) => `${isPaid ? 'paid' : 'free'} ${step.id}`), pass.unchosen?.step.id];
};

test('a pass tells what can be taken, and which plant has to be chosen before', () => {
  expect(open({ level: 4 })).toEqual([[], undefined]);
  // A choice among the free rewards can wait as long as something else can be claimed.
  expect(open({ level: 12 })).toEqual([['free 1', 'free 2'], undefined]);
  expect(open({ level: 12, free: { claimed: { 1: '1' }, chosen: {} } })).toEqual([['free 2'], 2]);
  const paid = { claimed: { 1: '1' }, chosen: {} };
  expect(open({ level: 12, state: 1, paid })).toEqual([['free 1', 'free 2', 'paid 2'], 2]);
  expect(open({ level: 12, state: 1, paid: { ...paid, chosen: { 2: '36' } } })[1]).toBe(undefined);
});

test('super rare plants to choose from stand out on a season’s pass until their step is taken from', () => {
  const best = { ...plant, detailRewardType: 3 };
  const step = { id: 7, level: 5, freeRewardInfo: plant, payRewardInfo: best };
  const groundsAfter = (claimed: Record<string, string>) => {
    const pass = new Pass(mode, passHome({ free: { claimed, chosen: {} } }));
    return [false, true].map((isPaid) => pass.rewardOf(step, isPaid)!.ground);
  };
  expect([groundsAfter({}), groundsAfter({ 7: '1' })]).toEqual([
    [1, 2],
    [1, 1],
  ]);
});

test('the progress on a pass ends at its last step', () => {
  const walked = (level: number): number => new Pass(mode, passHome({ level })).walked;
  expect([0, 5, 7.5, 15, 99].map(walked)).toEqual([0, 0, 0.5, 2, 2]);
});

test('a luxury pass is shown by its plant, without one by its gift, not by the diamonds beside it', async () => {
  await playerWorld();
  const { card, props } = ERewardTypes;
  const shownOf = (...reward: [itemType: ERewardTypes, itemId: number][]) => {
    const row = { goodsId: 7, reward: reward.map(([itemType, itemId]) => ({ itemType, itemId, itemNum: 1 })) };
    serverTables.allConfigData = { ...serverTables.allConfigData, shopConfig: [row as unknown as ShopConfigRow] };
    return giftOf(7)?.detailRewardType;
  };
  expect(shownOf([props, 1], [props, 44], [card, 9])).toBe(9);
  expect(shownOf([props, 1], [props, 46], [props, 45])).toBe(45);
  expect(shownOf([props, 1])).toBeUndefined();
});

const { promotion, relegation } = SeriesState;
const after = (result: Partial<MatchResult>, series = SeriesState.none, videos = 1, coinsLeft = 50) =>
  sequelOf(matchResult({ ...result, mode: matchMode({ series, coinsLeft, videos: { won: videos, lost: videos } }) }));

test.each([
  ['a victory may bring more', after({}), 'video'],
  ['but not without coins for today', after({}, SeriesState.none, 1, 0), null],
  ['a defeat that cost points can be undone', after({ isWon: false, score: -20 }), 'video'],
  ['a defeat that cost none can’t', after({ isWon: false, score: 0 }), null],
  ['nor can one after the last video of the day', after({ isWon: false, score: -20 }, SeriesState.none, 0), null],
  ['two victories end a series', after({ results: [1, 1] }, promotion), 'series'],
  ['one victory doesn’t', after({ results: [0, 1] }, promotion), null],
  ['a lost match of a series can be undone', after({ isWon: false, results: [0] }, relegation), 'video'],
])('%s', (_, sequel, expected) => expect(sequel).toBe(expected));
