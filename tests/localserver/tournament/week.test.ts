import { expect, test } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { Call } from '#localserver/requests/Call';
import { championships } from '#localserver/requests/championships';
import { luckIdOf } from '#localserver/services/player';
import { Session } from '#localserver/socket/Session';
import type { PlayerKey } from '#localserver/store';
import { placeOf } from '#localserver/tournament/finals';
import { Hall } from '#localserver/tournament/Hall';
import { rewardOf } from '#localserver/tournament/rewards';
import { Scene } from '#localserver/tournament/scene';
import { statusOf } from '#localserver/tournament/status';
import { Watcher } from '#localserver/tournament/Watcher';
import { matchesOf } from '#localserver/tournament/Week';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PeakFinalsState } from '#src/network/messages/matches';
import type { GivenRow } from '#src/network/messages/rooms';
import { PeakBattleOpenType } from '#src/network/messages/tournament';
import { ExternalMessage, SyncStatus } from '#src/network/proto/messages';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { builtRow } from '../arena/Duelist';
import { DEADLY, World } from './World';

const { battleEnd, preconcentration, preconcentrationBreak, rencounter, round64 } = PeakBattleOpenType;

const at = (day: number, hour: number, minute = 0): number => new Date(2026, 4, day, hour, minute).getTime();

test('a new server has a tournament behind it: 64 finalists, one champion', async () => {
  const world = new World();
  await world.settle();
  const { number, stage } = world.week;
  expect(stage).toBe(preconcentration);
  const last = world.store.tournaments.week(number - 1)!;
  expect([last.stage, last.out.length, new Set(last.out).size]).toEqual([battleEnd, 64, 64]);
  expect([1, 2, 3, 4, 5, 6].map((rounds) => matchesOf(last, rounds).length)).toEqual([32, 16, 8, 4, 2, 1]);
  const [final] = matchesOf(last, 6);
  expect(new Date(final!.begin!).getDay()).toBe(0);
  expect(placeOf(last, final!.seats[final!.winner!]!)).toBe(1);
});

test('each stage of the week begins on time, and a restarted server repeats nothing', async () => {
  const world = new World();
  await world.settle();
  const stages: [number, number][] = [];
  const see = () => stages.push([world.week.stage, world.week.rounds]);
  for (const [day, hour, minute] of [
    [22, 17, 59],
    [22, 18, 0],
    [22, 20, 0],
    [23, 19, 59],
    [23, 20, 0],
  ] as const) {
    await world.jump(day, hour, minute);
    see();
    await world.restart();
    const before = JSON.stringify(world.week);
    await world.settle();
    expect(JSON.stringify(world.week)).toBe(before);
  }
  expect(stages).toEqual([
    [preconcentration, 0],
    [preconcentrationBreak, 0],
    [round64, 1],
    [round64, 1],
    [rencounter, 1],
  ]);
  await world.live(23, 20, 59);
  // until Sunday
  expect(world.week).toMatchObject({ stage: rencounter, rounds: 4, opens: at(24, 20) });
  await world.live(24, 20, 59);
  expect(world.week.stage).toBe(battleEnd);
  await world.jump(25, 0);
  expect(world.week.stage).toBe(preconcentration);
});

test('rows that crash their fights don’t stop the tournament, and win only by lot, however good their trial was', async () => {
  const world = new World();
  const honest = await world.enter('honest', 99);
  const others = await Promise.all([1, 2, 3, 4, 5, 6, 7, 8].map((i) => world.enter(`deadly ${i}`, 99, DEADLY)));
  await world.jump(25, 0);
  const { tournaments } = world.store;
  const { number } = world.week;
  const prizes = tournaments.prizes(number - 1);
  expect(prizes.map(({ prize }) => prize.isTaken)).toEqual(Array(9).fill(true));
  const placeOfPlayer = (player: PlayerKey) =>
    prizes.find((each) => String(each.player) === String(player))!.prize.place;
  expect(placeOfPlayer(honest)).toBeGreaterThan(0);
  expect(others.map(placeOfPlayer)).toContain(0);
});

/** A row that an earlier version would have accepted: several of them are too much for the store. */
const deepRow = (): GivenRow => {
  let carried: object = { text: 'nobody counts this' };
  for (let i = 0; i < 1000; i++) carried = { carried };
  return [{ id: ActionPlant.nut, star: 1, more: { other: carried } }];
};

test('an entrant whose fights can’t be computed is replaced by a rival, and so is such a rival', async () => {
  const world = new World();
  const honest = await world.enter('honest', 99, builtRow(1));
  for (let i = 0; i < 10; i++) await world.enter(`deep ${i}`, 99, deepRow());
  const { ask } = world.store.fights;
  let trials = 0;
  world.store.fights.ask = (job, ...order) =>
    job === 'trials' && trials++ % 20 === 0 ? Promise.resolve(null) : ask(job, ...order);
  await world.jump(22, 21);
  const { tournaments } = world.store;
  const entrants = tournaments.entrants(world.week.number)!;
  expect([entrants.length, new Set(entrants.map(({ guest }) => guest.id)).size]).toEqual([128, 128]);
  expect(entrants.flatMap(({ guest }) => (guest.player ? [guest.name] : []))).toEqual(['honest']);
  await world.jump(25, 0);
  expect(tournaments.prize(world.week.number - 1, honest)).toMatchObject({ isTaken: true });
});

test('a closed room’s match goes to the better trial, and a broken record doesn’t hold up the week', async () => {
  const world = new World();
  const player = await world.enter('me', 99);
  await world.jump(22, 21);
  await world.live(23, 20, 0.1);
  const { accounts, rooms, roomStore, tournaments } = world.store;
  const room = rooms.roomOf(player, 'finals')!;
  await world.store.change(() => roomStore.write({ ...room, mode: 'gone' as never }));
  await world.live(23, 20, 8);
  const { matches, number, rounds } = world.week;
  const match = matches.find((each) => each.room === room.id)!;
  const entrants = tournaments.entrants(number)!;
  const [winner, loser] = [match.winner!, 1 - match.winner!].map((seat) => entrants[match.seats[seat]!]!);
  expect([winner!.guest.name, winner!.damage > loser!.damage, rounds > 1]).toEqual(['me', true, true]);

  const account: Account = JSON.parse(accounts.get(player)!);
  await world.store.change(() => accounts.put(player, JSON.stringify({ ...account, secrets: null })));
  await world.live(25, 0, 1);
  expect(world.week.number).toBe(number + 1);
});

test('an evening that the server slept through is held after a notice, unless it is too late', async () => {
  const world = new World();
  await world.settle();
  await world.jump(23, 22, 50);
  expect(world.week).toMatchObject({ stage: round64, opens: at(23, 22, 52), isLate: false });
  await world.live(23, 22, 53);
  expect(matchesOf(world.week, 1).every(({ begin }) => begin === at(23, 22, 52))).toBe(true);
  await world.jump(24, 23, 0);
  expect(world.week).toMatchObject({ stage: battleEnd, isLate: true });
  expect(matchesOf(world.week, 4)[0]!.begin).toBe(at(24, 20));
});

test('a match that the server’s sleep has cut off is decided as it stands, and the week goes on', async () => {
  const world = new World();
  await world.enter('me', 99);
  await world.jump(22, 21);
  await world.live(23, 20, 0.5);
  const open = matchesOf(world.week, 1).filter(({ room }) => room);
  expect(open).toMatchObject([{ begin: at(23, 20), winner: null }]);
  await world.restart();
  await world.jump(24, 9);
  expect(world.week).toMatchObject({ stage: rencounter, rounds: 4, opens: at(24, 20) });
  const ended = matchesOf(world.week, 1).find(({ id }) => id === open[0]!.id)!;
  expect(ended.end).toBeLessThanOrEqual(at(24, 0));
});

test('a finalist is told how the last match of a round has ended, and then of the next one', async () => {
  const world = new World();
  const player = await world.enter('me', 99);
  await world.jump(22, 21);
  await world.live(23, 20, 0.1);
  const { store } = world;
  const room = store.rooms.roomOf(player, 'finals')!;
  for (const seat of room.seats) seat.hasCome = true;
  await store.change(() => store.rooms.note(room));
  const told: [status: number, rounds: number, result: number][] = [];
  const session = new Session({
    on() {},
    close() {},
    terminate() {},
    bufferedAmount: 0,
    send(frame) {
      const { cmdMerge, data } = ExternalMessage.decode(frame);
      if (cmdMerge !== ProtoEventType.ProtoChampionshipsSyncStatusS2C) return;
      const { result, rounds, status } = SyncStatus.decode(data);
      told.push([status, rounds, result]);
    },
  });
  Object.assign(session, { player, userId: luckIdOf(player) });
  const hall = new Hall(store, () => world.now);
  for (let minutes = 0.2; minutes < 15 && world.week.rounds === 1; minutes += 0.1) {
    await world.live(23, 20, minutes);
    hall.tell([session]);
  }
  const won = matchesOf(world.week, 1).find((match) => match.room)!.winner! + 1;
  const { battle, downTime, over, prepare } = PeakFinalsState;
  expect(told.slice(0, 2)).toEqual([
    [prepare, 1, 0],
    [battle, 1, 0],
  ]);
  expect(told.slice(-2)).toEqual([
    [over, 1, won],
    [downTime, 2, 0],
  ]);
});

test('a finalist’s actions are passed on at once to their match and its viewers, and to nobody else', async () => {
  const world = new World();
  const players = [await world.enter('me', 99), await world.enter('other', 98), await world.enter('fan', 0)];
  await world.jump(22, 21);
  await world.live(23, 20, 0.1);
  const { store } = world;
  const hall = new Hall(store, () => world.now);
  const sessions = players.map((player) => {
    const session = new Session({ on() {}, close() {}, terminate() {}, bufferedAmount: 0, send() {} });
    return Object.assign(session, { player, userId: store.userIdOf(player) });
  });
  const [me, other, fan] = sessions as [Session, Session, Session];
  expect(hall.around(me, sessions)).toEqual([me]);
  const own = matchesOf(world.week, 1).find(({ room }) => room === store.rooms.roomOf(players[0]!, 'finals')!.id)!;
  hall.of(fan).watcher = new Watcher(own.id);
  expect(hall.around(me, sessions)).toEqual([me, fan]);
  expect(hall.around(other, sessions)).toEqual([other]);
  expect(hall.around(fan, sessions)).toEqual([fan]);
});

test('a clock that is set back undoes later stages of the tournament, but keeps the entries', async () => {
  const world = new World();
  const player = await world.enter('me', 8);
  await world.jump(24, 23);
  const { number } = world.week;
  await world.jump(22, 17, 40);
  expect(world.week).toMatchObject({ number, stage: preconcentration, matches: [] });
  expect(world.store.tournaments.entry(number, player)).not.toBeNull();
  await world.jump(22, 21);
  expect(world.week.stage).toBe(round64);
  await world.jump(5, 12);
  expect(world.week).toMatchObject({ number: number - 2, stage: preconcentration });
});

test('a clock that is put right changes no result and brings no second prize', async () => {
  const world = new World();
  const player = await world.enter('me', 99);
  const results = (): unknown => [1, 2, 3].map((round) => matchesOf(world.week, round).map(({ winner }) => winner));
  const prizes = (): number =>
    (JSON.parse(world.store.accounts.get(player)!) as Account).secrets.mails.filter(
      ({ mailTitle }) => mailTitle === '巅峰赛奖励',
    ).length;
  await world.jump(23, 19, 59);
  // The player stays away and loses a match that would be won if it were played again.
  await world.live(24, 20, 1);
  const played = results();
  await world.jump(24, 19, 58);
  expect(results()).toEqual(played);
  await world.live(25, 0, 30);
  await world.jump(24, 23, 30);
  await world.live(25, 0, 30);
  expect(prizes()).toBe(1);
});

test('a corrected clock calls no player back into a match that has ended', async () => {
  const world = new World();
  const player = await world.enter('me', 99);
  await world.jump(22, 21);
  await world.live(23, 20, 5);
  const status = () => statusOf(new Scene(world.store, world.now), luckIdOf(player))?.status;
  expect(status()).toBe(PeakFinalsState.over);
  await world.jump(23, 19, 59);
  expect(status()).toBe(PeakFinalsState.over);
});

test.each([
  { before: 3, after: 1, field: 128 },
  // As many players as there are places: an invented rival joins together with the late one.
  { before: 128, after: 1, field: 130 },
  { before: 129, after: 1, field: 130 },
])(
  'all $before players who have qualified fight and get rewards, and so do the $after with a late trial',
  async (counts) => {
    const world = new World();
    const players: PlayerKey[] = [];
    const enter = async (count: number): Promise<void> => {
      for (let i = 0; i < count; i++) players.push(await world.enter(`p${players.length}`, 1 + (players.length % 9)));
    };
    await enter(counts.before);
    await world.jump(22, 19);
    await enter(counts.after);
    await world.jump(22, 20, 1);
    const { tournaments } = world.store;
    const { number } = world.week;
    const entrants = tournaments.entrants(number)!;
    expect([entrants.length, new Set(entrants.map(({ guest }) => guest.id)).size]).toEqual([
      counts.field,
      counts.field,
    ]);
    const fights = entrants.flatMap(({ guest }, i) => (guest.player ? [tournaments.ownFights(number, i).length] : []));
    expect(fights).toEqual(players.map(() => 4));
    await world.jump(24, 23, 0);
    expect(tournaments.prizes(number)).toHaveLength(players.length);
    await world.jump(25, 1);
    expect(tournaments.prizes(number).filter(({ prize }) => !prize.isTaken)).toEqual([]);
  },
);

test('an entrant gets the reward once: claimed, or by mail on Monday', async () => {
  const world = new World();
  const champion = await world.enter('best', 99);
  const other = await world.enter('other', 0);
  await world.jump(24, 23, 0);
  const { tournaments } = world.store;
  const { number } = world.week;
  expect([champion, other].map((player) => tournaments.prize(number, player))).toEqual([
    { place: 1, isTaken: false },
    { place: 0, isTaken: false },
  ]);
  const claim = () => {
    const call = new Call(world.store, world.now, champion);
    const reply = championships['championships/getRankRewardV1']!(call, {});
    call.save();
    return reply;
  };
  expect(await world.store.change(claim)).toEqual({ rewards: rewardOf(1) });
  await expect(world.store.change(claim)).rejects.toThrow('暂时不能领取');
  const lettersOf = (player: typeof other) =>
    (JSON.parse(world.store.accounts.get(player)!) as Account).secrets.mails.filter(
      ({ mailTitle }) => mailTitle === '巅峰赛奖励',
    );
  await world.jump(25, 8);
  await world.restart();
  await world.jump(31, 23);
  await world.jump(25 + 7, 8);
  expect([lettersOf(champion).length, lettersOf(other).length]).toEqual([0, 1]);
  expect(lettersOf(other)[0]!.rewardInfoBeans.length).toBeGreaterThan(0);
});
