import { expect, onTestFinished, test } from 'vitest';
import { rankedDivisions } from '#content/modes/rankedRooms';
import { serverTables } from '#content/serverTables';
import { seasonAt } from '#localserver/calendar';
import { Call } from '#localserver/requests/Call';
import { pvp } from '#localserver/requests/pvp';
import { room } from '#localserver/requests/room';
import { shop } from '#localserver/requests/shop';
import { soloArena } from '#localserver/requests/soloArena';
import { bookMatch, useVideo } from '#localserver/standings/matches';
import { claimPass } from '#localserver/standings/passes';
import { standingOf } from '#localserver/standings/Standing';
import { rewardsOfPlace } from '#localserver/standings/seasonRewards';
import { claimStep, openSteps } from '#localserver/standings/steps';
import { type PlayerKey, Store } from '#localserver/store';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { divisionOf } from '#src/network/messages/ranks';
import { type RoomRank, SeriesState } from '#src/network/messages/rooms';
import { folder } from './client';

const { none, promotion, relegation } = SeriesState;
const ME: PlayerKey = ['1', 'me', '201'];

function newcomer(score = 0, now = new Date(2026, 4, 20, 12).getTime()) {
  const store = new Store(folder());
  onTestFinished(() => store.close());
  const call = new Call(store, now, ME);
  call.register();
  const standing = standingOf(call, 'rooms');
  Object.assign(standing, { score, best: score });
  let matches = 0;
  const play = (...ranks: number[]) =>
    ranks.map((rank) => bookMatch(call, 'rooms', { id: `${++matches}`, rank, row: [] }));
  return { call, standing, play };
}

test.each([
  ['beginners lose nothing', 10, [6], 10, none],
  ['other players lose points', 700, [6], 690, none],
  ['fourth place is a defeat, too', 700, [4], 698, none],
  ['the top of a division leads to its series', 480, [1], 499, promotion],
  ['a match of a series brings no points', 480, [1, 1], 499, promotion],
  ['two victories of three lead up', 480, [1, 3, 6, 2], 699, none],
  ['two defeats lead back', 480, [1, 6, 1, 4], 299, none],
  ['a player about to fall out of a division plays a series for it', 505, [6], 500, relegation],
  ['two victories keep the division', 505, [6, 1, 1], 700, none],
  ['two defeats cost it', 505, [6, 4, 4], 300, none],
  ['the last division has no end', 2490, [1], 2540, none],
])('%s', (_what, from, ranks, to, series) => {
  const { play, standing } = newcomer(from);
  play(...ranks);
  expect(standing).toMatchObject({ score: to, series, played: ranks.length });
});

test('coins have a limit that grows with the division, and the first victories of a day bring most of the pass', () => {
  const { call, play, standing } = newcomer();
  play(1, 1, 1, 1);
  expect([standing.today.coins, call.account.arenaCoin]).toEqual([300, 300]);
  expect(call.account.secrets.passes.rooms!.level).toBe(3 + 3 + 3 + 1);
  play(...Array<number>(9).fill(6));
  expect(call.account.secrets.passes.rooms!.level).toBe(15);
});

test('a video undoes a defeat, also the one that has decided a series, and works once', () => {
  const { call, play, standing } = newcomer(480);
  play(1, 6, 4);
  expect(standing).toMatchObject({ score: 299, series: none });
  expect(useVideo(call, 'rooms', '3')).toEqual([]);
  expect(standing).toMatchObject({ score: 499, series: promotion, results: [0] });
  expect(() => useVideo(call, 'rooms', '3')).toThrow();
  play(2);
  expect(() => useVideo(call, 'rooms', '3')).toThrow();
  const coins = call.account.arenaCoin;
  const [bonus, plant] = useVideo(call, 'rooms', '4');
  // as far as the day's limit goes
  expect([call.account.arenaCoin - coins, bonus!.detailRewardType]).toEqual([20, EAwardType.pvpGold]);
  // the first one of a day always brings a plant
  expect(plant!.rewardType).toBe(ERewardTypes.card);
});

test.each([
  ['a defeat in the two highest divisions stays', 1750, 6, {}],
  ['victories bring only so many videos a day', 0, 1, { wonVideos: 100 }],
  ['no video brings more coins than the day’s limit', 0, 1, { coins: 10_000 }],
])('%s', (_what, score, rank, today) => {
  const { call, play, standing } = newcomer(score);
  play(rank);
  Object.assign(standing.today, today);
  expect(() => useVideo(call, 'rooms', '1')).toThrow();
});

test('no score is too high for the highest division', () => {
  expect(divisionOf(100_000, rankedDivisions)).toBe(5);
});

test('the result of a match names the series in which it was played', () => {
  const { call, play, standing } = newcomer(480);
  play(1, 2, 3);
  expect(standing).toMatchObject({ score: 699, series: none, results: [] });
  const { rankData } = room['room/getRoomRankV1']!(call, { roomId: '3' });
  const { before } = JSON.parse(Object.values(rankData!)[0]!) as RoomRank;
  expect(before).toEqual({ score: 499, series: promotion, results: [1] });
  Object.assign(standingOf(call, 'arena'), { score: 499, series: promotion, results: [0] });
  bookMatch(call, 'arena', { id: '4', rank: 2, row: [] });
  const settlement = soloArena['soloArena/settlementV1']!(call, {});
  expect(settlement).toMatchObject({ state: promotion, specialCompetitionStateList: [0, 0] });
});

test('steps on the road of scores are taken once, with the plant that was chosen', () => {
  const { call, standing } = newcomer(530);
  standing.score = 300;
  expect(openSteps('rooms', standing)).toEqual([5, 6, 7, 8, 9, 10]);
  expect(() => claimStep(call, 'rooms', 10)).toThrow();
  expect(() => claimStep(call, 'rooms', 10, ActionPlant.agave)).toThrow();
  const rare = serverTables.cardConfig.find(({ quality, wayArray }) => quality === 2 && wayArray.includes(1))!;
  const { mapId, rewards } = claimStep(call, 'rooms', 10, rare.id);
  expect(rewards).toContainEqual({ rewardType: ERewardTypes.card, detailRewardType: rare.id, rewardNum: 3 });
  expect([mapId, call.account.userMapSkin]).toEqual([102, [1, 102]]);
  expect(() => claimStep(call, 'rooms', 10, rare.id)).toThrow();
  expect(() => claimStep(call, 'rooms', 11)).toThrow();
});

test('a reward of the pass that the player already has is paid in coins', () => {
  const { call } = newcomer();
  call.account.secrets.passes.rooms!.level = 10;
  call.account.pvpTalentIds = ['13'];
  expect(claimPass(call.account, 'rooms').map(({ detailRewardType }) => detailRewardType)).toEqual([
    EAwardType.GOLD,
    EAwardType.pvpGold,
  ]);
  expect(() => claimPass(call.account, 'rooms')).toThrow();
});

test('a pass brings its plant and opens the paid track; it is bought once a season, and can be raised', () => {
  const { call } = newcomer();
  const { account } = call;
  const buy = (index: number, configId = 0) => {
    const { indent } = shop['shop/generateOrderV1']!(call, { index, configId });
    return shop['shop/shopBuyV1']!(call, { index, configId, cpOrderNo: indent, sessionKey: '' });
  };
  const rare = serverTables.cardConfig.find(({ quality, wayArray }) => quality === 2 && wayArray.includes(1))!;
  expect(() => buy(301)).toThrow();
  expect(() => buy(303)).toThrow();
  buy(26);
  expect(claimPass(call.account, 'rooms')).toHaveLength(4);
  buy(301, rare.id);
  expect(JSON.parse(account.userCardMap[rare.id]!)).toMatchObject({ excessCardsNum: 9 });
  expect(account.secrets.passes.rooms).toMatchObject({ level: 20, paid: 1, pay: { chosen: { 0: rare.id } } });
  expect(claimPass(call.account, 'rooms')).toHaveLength(4);
  for (const id of [301, 302]) expect(() => buy(id, rare.id)).toThrow();
  buy(303);
  expect(account.secrets.passes.rooms!.paid).toBe(2);
  expect(account.pvpTalentIds).toContain('18');
  account.secrets.passes.rooms!.level = 145;
  expect(() => buy(26)).toThrow('剩余等级不足');
  buy(25);
  expect(() => buy(25)).toThrow('剩余等级不足');
});

test('the best of a season win its frame', () => {
  const frames = (ranking: number) =>
    rewardsOfPlace('rooms', 2400, ranking).flatMap(({ detailRewardType, rewardType }) =>
      rewardType === ERewardTypes.headBox ? detailRewardType : [],
    );
  expect([0, 9, 10].map(frames)).toEqual([[104], [104], []]);
});

test.each([
  ['ranked rooms', pvp['pvp/homePageV1']!],
  ['arena', soloArena['soloArena/homePageV1']!],
])('%s: the time at which a season closes still belongs to its last day', async (_mode, home) => {
  const lastNoon = seasonAt(new Date(2026, 4, 20).getTime()).end - DAY / 2;
  const { seasonCloseTime } = (await home(newcomer(0, lastNoon).call, {})) as { seasonCloseTime: number };
  expect(new Date(seasonCloseTime).getDate()).toBe(new Date(lastNoon).getDate());
});

test('a season ends with a letter, new scores, a new pass and the last ranking', async () => {
  const { call, play } = newcomer(2480);
  await call.store.change(() => {
    play(1, 6);
    call.save();
  });
  const { end, number } = seasonAt(call.now);
  const later = new Call(call.store, end + 1000, ME);
  const { account } = later;
  const letters = account.secrets.mails.filter(({ mailTitle }) => mailTitle === '战旗竞技场赛季奖励');
  expect(letters.map(({ rewardInfoBeans }) => rewardInfoBeans!.length > 0)).toEqual([true]);
  // a division lower
  expect(standingOf(later, 'rooms')).toMatchObject({
    season: number + 1,
    score: 1500,
    best: 1500,
    played: 0,
    steps: {},
  });
  expect(account.secrets.passes.rooms).toMatchObject({ season: number + 1, level: 0, paid: 0 });
  const ranks = pvp['pvp/getPvpRankV1']!(later, {});
  const { pvpLastRank, userRankInfo } = ranks.lastSeasonRankData!;
  expect(userRankInfo).toMatchObject({ score: 2520, rewardInfoBeans: letters[0]!.rewardInfoBeans });
  expect(pvpLastRank).toContainEqual(userRankInfo);
  // Nobody rises or falls any more.
  expect(pvpLastRank!.filter(({ change }) => change)).toEqual([]);
  await call.store.change(() => later.save());
  // a clock that is set back takes nothing away, and gives nothing again
  const back = new Call(call.store, end - 1000, ME);
  expect([back.account.secrets.mails.length, standingOf(back, 'rooms').season]).toEqual([
    account.secrets.mails.length,
    number + 1,
  ]);
});
