import { expect, test } from 'vitest';
import { type CupPlace, moveOf, neighboursOf } from '#src/features/modes/results/cupPlaces';
import type { Rank } from '#src/network/requests/ranks';
import { playerWorld } from '#tests/player/fixture';

const placeAt = (ranking: number, score: number): CupPlace => ({ ranking, score, avatar: '', headBox: 0 });
const rankAt = (ranking: number | null, score: number): Rank => ({
  ranking,
  score,
  name: '',
  avatar: '',
  headBox: 0,
  change: 0,
  row: [],
  plant: null,
  helper: null,
  levelId: 0,
});
/** A trophy road with two parts, which begin at 0 and at 100 trophies. */
const tables = { pveScoreConfig: [0, 100].map((levelAward, i) => ({ id: i, level: i, levelAward, whether: 1 })) };

test.each([
  ['climbs', placeAt(9, 40), rankAt(7, 50), true, 1, 9],
  ['stays', placeAt(9, 40), rankAt(9, 41), true, 0, 9],
  ['falls behind', placeAt(9, 40), rankAt(12, 40), true, -1, 9],
  ['comes among new people', placeAt(0, 99), rankAt(80, 101), true, 1, 1000],
  ['loses their place with the part of the road', placeAt(80, 101), rankAt(3, 95), false, -1, 80],
  ['loses without a place', placeAt(1000, 9), rankAt(null, 4), false, -1, 1000],
] as const)('the ranking strip shows a player who %s', async (_, last, own, isWon, way, from) => {
  await playerWorld({ tables });
  const move = moveOf({ own, rows: [] }, last, isWon);
  expect([move.way, move.before.ranking]).toEqual([way, from]);
});

test('rivals whom the player overtakes move from above to below', async () => {
  await playerWorld({ tables });
  const rows = Array.from({ length: 8 }, (_, i) => rankAt(i, 80 - 10 * i));
  const own = rows[3]!;
  const { before, after } = moveOf({ own, rows }, placeAt(5, 22), true);
  const scores = (place: CupPlace, above: boolean) =>
    neighboursOf(place, { own, rows }, above).map(({ ranking, score }) => [ranking, score]);
  // The player has 50 and isn't among them.
  expect(scores(before, true)).toEqual([
    [3, 40],
    [4, 30],
  ]);
  expect(scores(after, false)).toEqual([
    [4, 40],
    [5, 30],
  ]);
  expect(scores(placeAt(1, 70), true)).toEqual([[0, 80]]);
});
