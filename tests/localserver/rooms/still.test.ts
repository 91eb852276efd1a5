import { expect, test, vi } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import type { PlayedRound } from '#localserver/fights/RoundOrder';
import { rivalGuest } from '#localserver/rooms/guests';
import type { Room } from '#localserver/rooms/Room';
import type { RoomMode } from '#localserver/rooms/rules';
import { luckIdOf } from '#localserver/services/player';
import { announce } from '#localserver/socket/announce';
import type { Session } from '#localserver/socket/Session';
import type { PlayerKey } from '#localserver/store';
import { EAwardType } from '#src/enums/EAwardType';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { World } from '../tournament/World';

const PRICE = 5;

const rival = (id: string) =>
  rivalGuest({ id, name: '园丁', avatar: 1, headBox: 101, score: 0, cardLevel: 1, row: [] });

/** A world in which players sit down without a search. */
async function world(...names: string[]) {
  vi.spyOn(console, 'error').mockImplementation((...a) => void console.log(...a));
  const world = new World();
  const players = new Map<string, PlayerKey>();
  for (const name of names) players.set(name, await world.enter(name, 1));
  const key = (name: string): PlayerKey => players.get(name)!;
  const account = (name: string): Account => JSON.parse(world.store.accounts.get(key(name))!);
  return {
    world,
    account,
    roomOf: (name: string, mode: RoomMode) => world.store.rooms.roomOf(key(name), mode),
    edit: (name: string, change: (account: Account) => void) =>
      world.store.change(() => {
        const record = account(name);
        change(record);
        world.store.accounts.put(key(name), JSON.stringify(record));
      }),
    open: (mode: RoomMode, ...guests: string[]): Promise<Room> =>
      world.store.change(() => {
        const people = guests.map((name) => ({ ...rival(luckIdOf(key(name))), name, player: key(name) }));
        const rivals = Array.from({ length: (mode === 'ranked' ? 6 : 2) - people.length }, (_, i) => rival(`r${i}`));
        return world.store.rooms.open(mode, [...people, ...rivals], world.now);
      }),
    spoil: ({ id }: Room, how: object) => {
      const { roomStore } = world.store;
      return world.store.change(() => roomStore.write({ ...roomStore.read(id)!, ...how }));
    },
    live: async (minutes: number): Promise<void> => {
      for (const end = world.now + 60_000 * minutes; world.now < end; ) {
        world.now += 5000;
        await world.settle();
      }
    },
  };
}

const letters = ({ secrets }: Account) =>
  secrets.mails.filter(({ mailTitle }) => mailTitle === '对战取消通知').map(({ rewardInfoBeans }) => rewardInfoBeans);

test.each([
  ['can’t be read', { seats: null }],
  ['is of a mode that nobody knows', { mode: 'gone' }],
  ['has lost its pairs', { matches: null }],
])('a room that %s is closed within minutes, also after a restart, and all others play on', async (_what, how) => {
  const { account, edit, live, open, roomOf, spoil, world: here } = await world('stuck', 'other');
  await edit('stuck', ({ secrets }) => {
    secrets.paidAhead = PRICE;
  });
  const room = await open('ranked', 'stuck');
  await open('ranked', 'other');
  await here.settle();
  await spoil(room, how);
  await live(1);
  await here.restart();
  await live(5);

  expect([here.store.roomStore.ids().includes(room.id), roomOf('stuck', 'ranked')]).toEqual([false, null]);
  const after = account('stuck');
  expect(letters(after)).toEqual([[{ rewardType: 1, detailRewardType: EAwardType.VIT, rewardNum: PRICE }]]);
  expect(after.secrets).toMatchObject({ paidAhead: 0, standings: { rooms: { last: null, played: 0 } } });
  expect(roomOf('other', 'ranked')!.round).toBeGreaterThan(1);
});

test('a room whose fights can’t be stored is closed, and players who already had a rank keep it', async () => {
  const { account, edit, live, open, roomOf, world: here } = await world('gone', 'stuck');
  for (const name of ['gone', 'stuck'])
    await edit(name, ({ secrets }) => {
      secrets.paidAhead = PRICE;
    });
  await open('ranked', 'gone', 'stuck');
  const room = roomOf('gone', 'ranked')!;
  room.seats.find(({ guest }) => guest.name === 'gone')!.leaves = true;
  await here.store.change(() => here.store.rooms.note(room));
  await here.settle();
  const { ask } = here.store.fights;
  here.store.fights.ask = async (...order) => {
    const played = await ask(...order);
    let deep: unknown[] = [];
    for (let i = 0; i < 20_000; i++) deep = [deep];
    Object.assign((played as PlayedRound).fights[0]!.record!, { action_list: deep });
    return played as never;
  };
  await live(8);
  expect([roomOf('gone', 'ranked'), roomOf('stuck', 'ranked')]).toEqual([null, null]);
  expect([letters(account('gone')).length, letters(account('stuck')).length]).toEqual([0, 1]);
  expect(account('gone').secrets.standings.rooms!.last).toMatchObject({ id: room.id, rank: 6 });
});

test('a player’s broken record doesn’t keep the others from getting their rank', async () => {
  const { account, edit, live, open, roomOf, world: here } = await world('broken', 'other');
  await open('ranked', 'broken', 'other');
  await edit('broken', ({ secrets }) => {
    secrets.passes = null as never;
  });
  const room = roomOf('broken', 'ranked')!;
  for (const seat of room.seats) seat.leaves = !!seat.guest.player;
  await here.store.change(() => here.store.rooms.note(room));
  await live(0.1);
  expect(roomOf('broken', 'ranked')).toBeNull();
  expect(account('other').secrets.standings.rooms!.last).toMatchObject({ id: room.id });
});

test('a player with negative stamina pays nothing, and the room goes on', async () => {
  const { account, edit, live, open, roomOf, world: here } = await world('tester', 'other');
  await open('ranked', 'tester', 'other');
  await edit('tester', ({ physicalStrengthData }) => {
    physicalStrengthData.userPhysicalStrength = -20;
  });
  const room = roomOf('tester', 'ranked')!;
  room.seats[0]!.leaves = true;
  await here.store.change(() => here.store.rooms.note(room));
  await live(0.1);
  expect(account('tester').secrets.standings.rooms!.last).toMatchObject({ id: room.id, rank: 6 });
  await live(5);
  expect(roomOf('other', 'ranked')!.round).toBeGreaterThan(1);
});

test('a player whose match is closed is told so, and the list of replays doesn’t wait for it', async () => {
  const { live, open, spoil, world: here } = await world('me');
  const { replays, roomStore, rooms } = here.store;
  await spoil(await open('arena', 'me'), { matches: null });
  await here.store.change(() => replays.fill(here.now));
  for (const id of roomStore.ids()) await spoil({ id } as Room, { matches: null });
  const isReady = vi.fn();
  void replays.ready().then(isReady);
  await live(5);
  const told: number[] = [];
  announce({ find: () => ({ send: (id: number) => void told.push(id) }) as Session }, rooms.takeChanges());
  expect(told.slice(-2)).toEqual([
    ProtoEventType.ProtoSoloArenaNoticeSoloArenaJoinBattleS2C,
    ProtoEventType.ProtoSoloArenaResMatchStatusS2C,
  ]);
  expect(isReady).toHaveBeenCalled();
});
