import { EventEmitter } from 'node:events';
import type { Worker } from 'node:worker_threads';
import { expect, test, vi } from 'vitest';
import { plants } from '#content/battle/plants';
import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { computeRound } from '#localserver/fights/computeRound';
import { Fights } from '#localserver/fights/Fights';
import { fightOut, type SkipOrder } from '#localserver/fights/fightOut';
import { playRound } from '#localserver/fights/playRound';
import type { Pair, RoundOrder } from '#localserver/fights/RoundOrder';
import type { Message } from '#localserver/fights/worker';
import { winsLayer } from '#localserver/missions/fightLayer';
import type { Plan } from '#localserver/rivals/Plan';
import { Skips } from '#localserver/skips/Skips';
import type { PlayerKey } from '#localserver/store';
import type { Lineup, UnitRecord } from '#src/battle/units/records';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { ActionPlant } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import type { MissionLayer } from '#src/network/messages/requests/dispatchNew';
import { type EndlessRobot, SkipState } from '#src/network/messages/requests/pve';
import { type OwnedRune, RuneQuality } from '#src/tables/rows/runes';
import { fight } from '#tests/kit/fight';

/** A thread that answers when the test says so. */
class Thread extends EventEmitter {
  orders: unknown[] = [];
  isOver = false;
  postMessage({ order }: Message): void {
    this.orders.push(order);
  }
  terminate(): Promise<number> {
    this.isOver = true;
    return Promise.resolve(1);
  }
}

function thread() {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers();
  const threads: Thread[] = [];
  const fights = new Fights(() => {
    threads.push(new Thread());
    return threads.at(-1) as unknown as Worker;
  });
  return { fights, threads };
}
const order = (seed: number) => ({ seed }) as RoundOrder;

test('a round that fails or takes too long doesn’t affect the others', async () => {
  const { fights, threads } = thread();
  const rounds = [1, 2, 3, 4].map((seed) => fights.ask('round', order(seed)));
  const [first] = threads;
  first!.emit('message', 'ready');
  first!.emit('error', new Error('a broken row'));
  threads[1]!.emit('message', 'ready');
  vi.advanceTimersByTime(5000);
  expect(threads.map(({ isOver }) => isOver)).toEqual([true, true, false]);
  // too late
  threads[1]!.emit('message', 'second');
  threads[2]!.emit('message', 'ready');
  threads[2]!.emit('message', 'third');
  threads[2]!.emit('message', 'fourth');
  expect(await Promise.all(rounds)).toEqual([null, null, 'third', 'fourth']);
  expect(threads.map(({ orders }) => orders)).toEqual([[order(1)], [order(2)], [order(3), order(4)]]);
});

test('an order that can’t be sent to the thread doesn’t affect the others', async () => {
  const { fights, threads } = thread();
  const rounds = [1, 2].map((seed) => fights.ask('round', order(seed)));
  const [first] = threads;
  vi.spyOn(first!, 'postMessage').mockImplementationOnce(() => {
    throw new RangeError('Maximum call stack size exceeded');
  });
  first!.emit('message', 'ready');
  first!.emit('message', 'second');
  expect(await Promise.all(rounds)).toEqual([null, 'second']);
});

test('a round that fails is computed again fight by fight, and only the fight that breaks it is lost', async () => {
  const { fights, threads } = thread();
  const plan = (name: string) => ({ row: [], bonuses: {}, name, rounds: 1 }) as unknown as Plan;
  const pair = (left: number, right: number): Pair => ({ left, right, isImage: false, isRightFirst: false });
  const pairs = [pair(0, 3), pair(1, 2)];
  const seats = ['a', 'deadly', 'b', 'c'].map(plan);
  const played = computeRound(fights, { ...order(1), pairs, seats, drawsLots: true });
  const last = () => threads.at(-1)!;
  const starts = async (count: number) => {
    await vi.waitFor(() => expect(threads).toHaveLength(count));
    last().emit('message', 'ready');
  };
  await starts(1);
  last().emit('error', new Error('a deadly row'));
  await starts(2);
  const [alone] = last().orders as RoundOrder[];
  expect([alone!.pairs, alone!.seats.map(({ rounds }) => rounds)]).toEqual([[pairs[0]], [1, 0, 0, 1]]);
  const fought = { record: {}, winner: 3, survivors: [2] };
  last().emit('message', { seats: ['a fought', '', '', 'c fought'], fights: [fought] });
  await vi.waitFor(() => expect(last().orders).toHaveLength(2));
  last().emit('error', new Error('a deadly row'));
  const { fights: all, seats: after } = await played;
  expect([all[0], all[1]!.record]).toEqual([fought, null]);
  expect([1, 2]).toContain(all[1]!.winner);
  expect([after[0], after[3], after[1]!.kills]).toEqual(['a fought', 'c fought', 0]);
});

test('where no thread can start, every round is given up', async () => {
  const { fights, threads } = thread();
  const rounds = [1, 2].map((seed) => fights.ask('round', order(seed)));
  threads[0]!.emit('error', new Error('no such file'));
  threads[1]!.emit('error', new Error('no such file'));
  expect([await Promise.all(rounds), threads.length]).toEqual([[null, null], 2]);
});

test('rounds are computed before endless runs, whose results aren’t kept for ever', async () => {
  const { fights, threads } = thread();
  const skips = new Skips(fights);
  const player = (name: number): PlayerKey => ['1', String(name), '201'];
  const runs = Array.from({ length: 200 }, (_, name) => skips.begin(player(name), name as unknown as SkipOrder));
  void skips.begin(player(7), 7 as unknown as SkipOrder);
  const round = fights.ask('round', order(1));
  const [only] = threads;
  only!.emit('message', 'ready');
  only!.emit('message', 'fought');
  expect(await round).toBe('fought');
  for (const _ of runs) only!.emit('message', { roundsIndex: 9 });
  await Promise.all(runs);
  expect(only!.orders).toEqual([order(1), ...runs.keys()]);
  expect(runs.filter((_, name) => skips.stateOf(player(name)).skipResult).length).toBeLessThan(100);
  expect([199, 0].map((name) => skips.stateOf(player(name)).skipState)).toEqual([SkipState.done, SkipState.none]);
});

test('an endless run that was given up before its turn isn’t fought out', async () => {
  const { fights, threads } = thread();
  const skips = new Skips(fights);
  const player = (name: string): PlayerKey => ['1', name, '201'];
  const begin = (name: string) => void skips.begin(player(name), name as unknown as SkipOrder);
  for (const name of ['a', 'b', 'c', 'c']) begin(name);
  skips.forget(player('b'));
  const [only] = threads;
  only!.emit('message', 'ready');
  only!.emit('message', { roundsIndex: 9 });
  only!.emit('message', { roundsIndex: 7 });
  await vi.waitFor(() => expect(skips.stateOf(player('c')).skipResult).toEqual({ roundsIndex: 7 }));
  expect(only!.orders).toEqual(['a', 'c']);
  expect(skips.stateOf(player('b')).skipState).toBe(SkipState.none);
});

test('the splash that a luoshi has made its own lasts through all fights of a match', () => {
  const splash = { time: 1, attOff: [50], attNum: 1, maxAtt: -1 };
  const luoshi = fight({ left: [{ luoshi: { other: { splash } } }] }).unit(0);
  const seats = [[luoshi.changeToServeData(0)], []].map((row) => ({ row, bonuses: {}, rounds: 0 }) as unknown as Plan);
  const pairs = [{ left: 0, right: 1, isImage: false, isRightFirst: false }];
  const { row } = playRound({ seed: 1, round: 1, rounds: [], seats, pairs }).seats[0]!;
  const next = fight({ left: [{ luoshi: PLANT_INFO_to_SAVEPLANTSTAUCK(row)[0]! }] }).unit(0);
  expect(next.getFoodDataIsHaveType(FoodType.xiguazi)).toBe(true);
});

const skip = (own: Pick<SkipOrder, 'levels' | 'row' | 'runes'>, userSectionData: Lineup) => {
  const opponents = [{ roundsIndex: 1, userSectionData } as unknown as EndlessRobot];
  return fightOut({ ...own, bonuses: {}, opponents, openId: 'me' });
};

test('a unit that appears during a skipped floor’s fight has the star of the player’s own plant of its kind', () => {
  const levels = new Map(plants.map(({ id }) => [id, id === ActionPlant.fruit ? 1 : 9]));
  const { action_list } = skip({ row: [{ name: 'fruit' }], levels, runes: [] }, [{ name: 'apple', cultivateLV: 16 }]);
  expect(action_list.flat().find(({ cloneInfo }) => cloneInfo)?.cloneInfo).toMatchObject([{ star: 9 }]);
});

test('runes strengthen units in the fights that the server computes, too', () => {
  const { id } = runeConfig.find(({ quality }) => quality === RuneQuality.Purple)!;
  const { level } = runeSkillValueConfig.findLast((row) => row.id === id)!;
  const runes = [{ incrementId: 1, id, level } as OwnedRune];
  const apple = { id: ActionPlant.apple, star: 16 };
  const seats = [{ ...apple, runes }, apple].map(
    (unit) => ({ row: [unit], bonuses: {}, rounds: 0 }) as unknown as Plan,
  );
  const pairs = [{ left: 0, right: 1, isImage: false, isRightFirst: false }];
  expect(playRound({ seed: 1, round: 1, rounds: [], seats, pairs }).fights[0]!.winner).toBe(0);

  const plain: UnitRecord = { name: 'apple', cultivateLV: 16 };
  const levels = new Map([[ActionPlant.apple, 16]]);
  const own = runes.map((rune) => ({ ...rune, wornPlantId: ActionPlant.apple }));
  expect(skip({ row: [plain], levels, runes: own }, [plain]).battle_result).toBe(1);

  const layer = { bossshow: ActionPlant.yangcongboss, hp: '10|10' } as MissionLayer;
  const wins = (worn: OwnedRune[]) => winsLayer(layer, [ActionPlant.apple], { level: () => 16, runes: () => worn });
  expect([wins([]), wins(runes)]).toEqual([false, true]);
});
