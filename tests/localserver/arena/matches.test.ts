import { setTimeout as wait } from 'node:timers/promises';
import { expect, onTestFinished, test } from 'vitest';
import { MatchStatus, PeakFinalsState } from '#src/network/messages/arena';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { ReqRetireRaceC2S, ReqSoloArenaSaveLineupC2S } from '#src/network/proto/ProtoSoloArena';
import { localServer, Player } from '../client';
import { Mortal } from '../Mortal';
import { Duelist } from './Duelist';

const { ProtoSoloArenaSyncSoloArenaPrepareS2C: READY } = ProtoEventType;

test('a player who searches alone meets a rival after eight seconds, and the match is booked at its end', async () => {
  const { clock, player } = await localServer();
  const me = await Duelist.enter(player());
  expect(await me.search()).toBe(MatchStatus.searching);
  clock.now += 8000;
  // The rival still builds a row, but a player who comes back now has to be led into the match.
  expect(await me.status()).toBe(PeakFinalsState.prepare);
  const { id, rivalBattleLineup, rivalInfo } = await me.found();
  expect(rivalInfo!.name).not.toBe('');
  expect(JSON.parse(rivalBattleLineup).filter(Boolean)).toHaveLength(5);
  let round = 1;
  for (; (await me.status()) !== PeakFinalsState.over; round++) {
    expect(await me.look()).toMatchObject({ id, round });
    await me.prepare();
    const fight = await me.watch();
    expect(fight.action_list.length).toBeGreaterThan(1);
    me.leaveFight(id, round);
  }
  expect(round).toBeGreaterThan(2);
  const result = await me.player.ask('soloArena/settlementV1', { battleId: id });
  expect(result.rewards).toHaveLength(1);
  const home = await me.player.ask('soloArena/homePageV1', {});
  expect(home).toMatchObject({ score: result.addScore, soloDailyCompletionNum: 1 });
});

test('there are always matches to watch, and each player can like one once', async () => {
  const { player } = await localServer();
  const [me, other] = [await Duelist.enter(player()), await Duelist.enter(player('other'))];
  const [best, ...more] = await me.battles();
  expect(more.length).toBeGreaterThan(2);
  const { id, leftPlayer, leftSectionId, round } = best!;
  // The matches are those of the best rivals on the ladder, who are in division 5.
  expect(leftSectionId).toBe(5);
  for (let played = 1; played <= round!; played++) {
    const fight = await me.replay(id!, played);
    expect(fight).toMatchObject({
      leftPlayer: leftPlayer!.userId,
      totalResult: played < round! ? 0 : expect.any(Number),
    });
  }
  await expect(me.replay(id!, round! + 1)).rejects.toThrow();
  expect([await me.like(id!), await me.like(id!), await other.like(id!)]).toEqual([1, 1, 2]);
});

/** Two players who search at the same time. */
async function pair(address?: string) {
  const server = address
    ? { clock: { now: 0 }, player: (name: string) => new Player(address, name) }
    : await localServer();
  const [a, b] = [await Duelist.enter(server.player('a'), 1), await Duelist.enter(server.player('b'), 2)];
  await a.search();
  await b.search();
  const { id, rivalInfo } = await a.found();
  await b.found();
  return { ...server, a, b, id, rivalInfo };
}

test('two players meet, see one fight from their own sides, and wait for each other', async () => {
  const { a, b, id, rivalInfo } = await pair();
  expect(rivalInfo!.userId).toBe(b.socket.userId);
  const [first] = await Promise.all([a.look(), b.look()]);
  expect(first).toMatchObject({ isLeft: true, hp: 5, rivalHp: 5, rivalPrepare: false });
  a.ready();
  expect(await b.socket.next(READY)).toMatchObject({ userId: a.socket.userId, prepare: true });
  b.ready();
  await b.socket.next(READY);
  // both are ready: the preparation ends as soon as their last skills are done
  expect((await a.look()).stopTime).toBeLessThan(first.stopTime);
  await a.prepare();
  expect(await a.status()).toBe(PeakFinalsState.prepare);
  expect([await a.look(), await b.look()]).toMatchObject([{ handedIn: true }, { handedIn: false }]);
  await b.prepare();
  const [mine, other] = await Promise.all([a.watch(), b.watch()]);
  expect([mine.leftPlayer, other.rightPlayer]).toEqual(['a', 'b']);
  // nobody learns the name with which the other one logs in
  expect([mine.rightPlayer, other.leftPlayer]).toEqual([b, a].map(({ socket }) => socket.userId));
  expect(other.action_list).toEqual(mine.action_list);
  a.leaveFight(id, 1);
  expect(await a.status()).toBe(PeakFinalsState.battle);
  a.leaveFight(id, 1);
  b.leaveFight(id, 1);
  expect(await b.status()).toBe(PeakFinalsState.prepare);
  const second = await a.look();
  expect(second).toMatchObject({ round: 2, hp: 5 - (mine.leftPlayerDeductBlood ?? 0) });
  // Late messages about the round before change nothing.
  a.endPreparation(1, []);
  a.ready(1);
  expect(await a.look()).toEqual(second);
  await b.prepare();
  expect(await b.status()).toBe(PeakFinalsState.prepare);
});

test('a player who is gone counts as ready until they are back', async () => {
  const { a, b, clock } = await pair();
  b.socket.close();
  for (let seconds = 0; seconds < 20; seconds += 5) {
    clock.now += 5000;
    await a.status();
  }
  const { userId } = b.socket;
  expect(await a.socket.next(READY)).toMatchObject({ userId, prepare: true });
  a.ready();
  expect((await a.look()).stopTime).toBe(clock.now);
  await b.comeBack();
  expect(await b.look()).toMatchObject({ prepare: false, rivalPrepare: true });
  await a.socket.next(READY);
  expect(await a.socket.next(READY)).toMatchObject({ userId, prepare: false });
});

test('a match goes on without its players: their last saved rows fight, and the result is booked', async () => {
  const { a, b, clock, id } = await pair();
  await a.prepare();
  b.socket.close();
  // In steps: after a longer break the server assumes that everybody has slept.
  for (const { battleTime } = await a.look(); clock.now <= battleTime; clock.now += 5000) await a.status();
  const fight = await a.watch();
  expect(fight.action_list[0]![0]!.rightBattleArray!.filter(Boolean)).toHaveLength(5);
  a.socket.close();
  const home = () => a.player.ask('soloArena/homePageV1', {});
  while ((await home()).soloDailyCompletionNum === 0) {
    clock.now += 5000;
    await wait(20);
  }
  const results = await Promise.all([a, b].map(({ player }) => player.ask('soloArena/settlementV1', { battleId: id })));
  expect(results.map(({ battleResult }) => battleResult).sort()).toEqual([0, 1]);
  clock.now += 60_000;
  expect(await home()).toMatchObject({ score: results[0]!.score, soloDailyCompletionNum: 1 });
  expect(await a.player.ask('soloArena/settlementV1', {})).toEqual(results[0]);
});

test('a player who gives up has lost at once, and both players are told', async () => {
  const { a, b, id } = await pair();
  b.socket.send(new ReqRetireRaceC2S());
  expect(await b.socket.next(ProtoEventType.ProtoSoloArenaResRetireRaceS2C)).toMatchObject({ id, result: 0 });
  expect(await a.socket.next(ProtoEventType.ProtoSoloArenaResRivalRetireRaceS2C)).toMatchObject({ id, result: 1 });
  expect(await a.status()).toBe(PeakFinalsState.over);
  expect(await a.player.ask('soloArena/settlementV1', {})).toMatchObject({ battleResult: 1, soloWinNum: 1 });
  // The player who gave up was told that there is no reward then.
  expect(await b.player.ask('soloArena/settlementV1', {})).toMatchObject({ battleResult: 0, rewards: [] });
  expect(await a.search()).toBe(MatchStatus.searching);
});

test('repeated requests make one search, which ends with the connection', async () => {
  const { clock, player } = await localServer();
  const me = await Duelist.enter(player());
  expect([await me.search(), await me.search()]).toEqual([MatchStatus.searching, MatchStatus.searching]);
  // The connection is lost, or another window takes its place.
  for (const isLost of [true, false]) {
    if (isLost) me.socket.close();
    await wait(50);
    await me.comeBack();
    clock.now += 8000;
    expect(await me.search()).toBe(MatchStatus.searching);
  }
  clock.now += 8000;
  await me.found();
  expect(await me.search()).toBe(MatchStatus.inMatch);
});

test('rows and talents that the player can’t have are passed over', async () => {
  const { a } = await pair();
  const { battleData, selectTalentList } = await a.look();
  const row = JSON.parse(battleData!.battleLineup!);
  const strong = row.map((unit: object) => ({ ...unit, buffAtt: 9999 }));
  a.socket.send(Object.assign(new ReqSoloArenaSaveLineupC2S(), { battleLineup: JSON.stringify(strong) }));
  const ids = selectTalentList.map(({ id }) => id);
  const id = [1, 2, 3, 4].find((other) => !ids.includes(other));
  a.save({ id: id!, lv: 1, round: 0, param: null, luncher: false });
  const after = await a.look();
  expect([JSON.parse(after.battleData!.battleLineup!), after.battleData!.talentData]).toEqual([row, '']);
  a.save({ id: ids[0]!, lv: 1, round: 0, param: null, luncher: false });
  expect(JSON.parse((await a.look()).battleData!.talentData!)).toMatchObject({ id: ids[0], luncher: false });
});

test('a match goes on where it was when the server dies or its clock jumps, and is booked once', async () => {
  const server = new Mortal();
  onTestFinished(() => server.kill());
  await server.start();
  const { a, b, id } = await pair(server.address);
  const restart = async () => {
    await server.kill();
    await server.start();
    for (const player of [a, b]) await player.comeBack(server.address);
  };
  for (let round = 1; (await a.status()) !== PeakFinalsState.over; round++) {
    await a.prepare();
    // the reply shows that the server has received the row
    await a.status();
    if (round === 1) await restart();
    await b.prepare();
    const fights = await Promise.all([a.watch(), b.watch()]);
    if (round === 2) {
      await restart();
      expect(await a.watch()).toEqual(fights[0]);
    }
    if (round > 2) server.pass((round % 2 === 0 ? -1 : 1) * 30 * 60_000);
    for (const player of [a, b]) player.leaveFight(id, round);
    await Promise.all([a.status(), b.status()]);
  }
  const homes = await Promise.all([a, b].map(({ player }) => player.ask('soloArena/homePageV1', {})));
  expect(homes.map(({ soloDailyCompletionNum }) => soloDailyCompletionNum)).toEqual([1, 1]);
  expect(homes.map(({ score }) => score).sort()).toEqual([0, 50]);
});
