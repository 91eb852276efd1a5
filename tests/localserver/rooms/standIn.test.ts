import { expect, test } from 'vitest';
import { runeConfig } from '#content/battle/runes';
import { rankedRounds } from '#content/modes/rounds';
import { prepare } from '#localserver/rivals/prepare';
import type { GivenRow } from '#src/network/messages/rooms';

const ROUND = 8;
const plan = { bonuses: {}, sunshine: 9, rounds: 1, talent: null, hasBegun: true };
const cardsIn = (row: GivenRow) => row.map((unit) => unit && [unit.id, unit.star, unit.runes]);

test('a rival who goes on for a player keeps the stars and runes of their units', () => {
  const built = prepare({ ...plan, row: [], cardLevel: 9, rounds: ROUND, hasBegun: false }, rankedRounds, ROUND, 1);
  const runes = [{ incrementId: 1, id: runeConfig[0]!.id, level: 3 }];
  const row = built.row.map((unit) => unit && { ...unit, runes });
  expect(row.filter(Boolean)).toHaveLength(5);
  const after = prepare({ ...plan, row, cardLevel: 2, isReady: true }, rankedRounds, ROUND, 1);
  expect(cardsIn(after.row)).toEqual(cardsIn(row));
});
