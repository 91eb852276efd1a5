import { expect, test } from 'vitest';
import { rivalGuest } from '#localserver/rooms/guests';
import { newSeat, Phase, type Room } from '#localserver/rooms/Room';
import { DAY } from '#src/framework/data/TimeUtils';
import { Desk } from '../Desk';

const rival = { id: 'r', name: '园丁', avatar: 1, headBox: 101, score: 0, cardLevel: 1, row: [] };

const finished = (id: string, now: number): Room => ({
  id,
  mode: 'arena',
  seed: 1,
  round: 3,
  phase: Phase.over,
  since: now,
  until: now + DAY,
  matches: [],
  earlier: [],
  seats: [1, 2].map((rank) => ({ ...newSeat(rivalGuest(rival), 5, 10), rank })),
});

test('a server that starts leaves finished rooms alone until they are forgotten', async () => {
  const desk = new Desk();
  await desk.change(() => desk.store.roomStore.write(finished('1', desk.now)));
  await desk.restart();
  const changes = () =>
    desk.change(() => {
      desk.store.rooms.carryOut(desk.now);
      return desk.store.rooms.takeChanges();
    });
  expect(await changes()).toEqual([]);
  expect(desk.store.roomStore.read('1')).not.toBeNull();
  desk.now += DAY;
  await changes();
  expect(desk.store.roomStore.read('1')).toBeNull();
});

test('of all matches of the arena, the newest can be watched', async () => {
  const desk = new Desk();
  const { replays } = desk.store;
  await desk.change(() => {
    for (let i = 1; i <= 150; i++) replays.add(finished(String(i), desk.now), desk.now + i);
  });
  expect(replays.list(desk.now + 200).map(({ id }) => id)).toEqual(
    Array.from({ length: 10 }, (_, i) => String(150 - i)),
  );
  expect([replays.find('60') !== null, replays.find('40')]).toEqual([true, null]);
});
