import { expect, test } from 'vitest';
import { MatchStatus, PeakFinalsState } from '#src/network/messages/arena';
import { localServer } from '../client';
import { Duelist } from './Duelist';

test('who searches alone meets a rival after eight seconds, and plays to an end that is booked', async () => {
  const { clock, player } = await localServer();
  const me = await Duelist.enter(player());
  expect(await me.search()).toBe(MatchStatus.searching);
  clock.now += 8000;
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

test('there is always something to watch, and everybody may like it once', async () => {
  const { player } = await localServer();
  const [me, other] = [await Duelist.enter(player()), await Duelist.enter(player('other'))];
  const [best, ...more] = await me.battles();
  expect(more.length).toBeGreaterThan(2);
  const { id, leftPlayer, round } = best!;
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
