import { expect, test } from 'vitest';
import { runeConfig } from '#content/battle/runes';
import { isPossibleRow } from '#localserver/accounts/lineups';
import { newAccount } from '#localserver/accounts/newAccount';
import { keepPlant } from '#localserver/accounts/plants';
import { addRune } from '#localserver/accounts/runes';
import { Adventure } from '#localserver/rivals/Adventure';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { momentOf } from '#src/battle/units/foodMoments';
import { readLineup } from '#src/battle/units/readLineup';
import type { SavedFoodState, UnitRecord, WornRune } from '#src/battle/units/records';
import { FoodType } from '#src/enums/skill';
import { newPlant } from '#src/player/record/ServerRecord';

const BEST = 16;
const account = newAccount(Date.now());
for (const [id] of allCards(BEST)) keepPlant(account, newPlant(id, BEST));

test('all rows of long runs with the best cards are believed', () => {
  const refused: unknown[] = [];
  let toughest = 0;
  for (const seed of [1, 2, 3]) {
    const run = new Adventure({ cards: allCards(BEST), finished: 20 }, seed);
    for (let round = 0; round < 60; round++) {
      run.sunshine *= seed;
      playRound(run);
      const row = run.battle.left.buyedPlants.map((unit) => unit?.getSaveData() ?? null);
      toughest = Math.max(toughest, ...row.map((unit) => unit?.hurtSubPercent ?? 0));
      const read = readLineup(JSON.parse(JSON.stringify(row)));
      if (!read || !isPossibleRow(account, read, round)) refused.push([seed, round, row]);
      run.lives = 10;
      run.fight();
    }
  }
  expect(refused).toEqual([]);
  // `hurtSubPercent`, the percentage of damage that a unit is spared, grows in every round, even beyond 100.
  expect(toughest).toBeGreaterThan(100);
});

const isBelieved = (unit: Omit<UnitRecord, 'name'>, round: number, name: UnitRecord['name'] = 'nut', count = 1) =>
  isPossibleRow(account, readLineup(Array(count).fill({ name, cultivateLV: 1, ...unit }))!, round);
const storm = (harm: number): SavedFoodState => ({
  foodSkillTime: momentOf(FoodType.longjuanfeng),
  foodState: 'longjuanfeng',
  parameter: [harm],
});

test.each<[string, Omit<UnitRecord, 'name'>]>([
  ['more than the best cards have gained by then', { buffData: { hp: 150, att: 1 } }],
  ['a thousand copies', { eatNum: 1000 }],
  ['copies that have brought more than they can', { eatGrowth: 1000 }],
  ['almost no harm', { hurtSubPercent: 99 }],
  [
    'a splash of 400 percent',
    { foodBuff: [{ foodSkillTime: -98, foodState: 'xiguazi', parameter: [-1, 400, 1, -1, 1] }] },
  ],
  ['blows that count tenfold', { tempFoodBuff: [{ foodSkillTime: -1, foodState: 67, parameter: [10, 100, 0] }] }],
  ['a storm of fifty', { tempFoodBuff: [storm(50)] }],
  ['ten storms of one unit', { tempFoodBuff: Array(10).fill(storm(3)) }],
  ['a drink of a thousand', { foodBuff: [{ foodSkillTime: -98, foodState: 'kele', parameter: [1000] }] }],
  ['strength that hides behind weakness', { buffData: { hp: 9000, att: 9000 }, tempData: { hp: -9000, att: -9000 } }],
  ['a count of its own', { other: 1000 }],
])('a row of a first round can’t have %s', (_what, unit) => {
  expect([isBelieved({}, 0), isBelieved(unit, 0)]).toEqual([true, false]);
});

test('in the first rounds one unit may be very strong, but not the whole row', () => {
  const strong = { buffData: { hp: 50, att: 50 } };
  const believed = [0, 5].map((round) => [1, 5].map((count) => isBelieved(strong, round, 'nut', count)));
  expect(believed).toEqual([
    [true, false],
    [true, true],
  ]);
});

test('a plant that a talent has made super in the first round is believed', () => {
  const grown = { buffData: { hp: 62, att: 40 }, tempData: { hp: 26, att: 0 }, baseOtherData: { hp: 8, att: 3 } };
  expect(isBelieved({ eatNum: 3, ...grown }, 0, 'baoCai')).toBe(true);
});

test('a splash that was lent by the best card and then kept is believed', () => {
  const lent: SavedFoodState = { foodSkillTime: -98, foodState: 'xiguazi', parameter: [1, 190, 1, -1, 1] };
  expect(isBelieved({ tempFoodBuff: [lent] }, 11, 'luoshi')).toBe(true);
});

test('strength that a parasite has added to its host counts once', () => {
  const host = { buffData: { hp: 52, att: 36 }, parasiticAdd: [28, 19] as const };
  expect([isBelieved(host, 0), isBelieved({ parasiticAdd: [28, 190] }, 0)]).toEqual([true, false]);
});

test('a rune counts once, for the plant that wears it', () => {
  const owner = structuredClone(account);
  const [first, second] = [addRune(owner, runeConfig[0]!.id), addRune(owner, runeConfig[0]!.id)];
  const isWorn = (...row: WornRune[][]) =>
    isPossibleRow(
      owner,
      row.map((runes, i) => ({ name: i === 2 ? 'apple' : 'nut', cultivateLV: 1, runes }) as UnitRecord),
    );
  expect([isWorn([first, second], [first, second], []), isWorn([first], [], [second])]).toEqual([true, true]);
  expect([isWorn([first, first]), isWorn([first], [], [first])]).toEqual([false, false]);
});

test('only its talent makes a unit tougher, round by round', () => {
  const rounds = [0, 17, Number.POSITIVE_INFINITY];
  const tough = (name: UnitRecord['name']) => rounds.map((round) => isBelieved({ hurtSubPercent: 102 }, round, name));
  expect([tough('nut'), tough('apple')]).toEqual([
    [false, true, true],
    [false, false, false],
  ]);
});
