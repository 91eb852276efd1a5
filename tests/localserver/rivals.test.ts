import { expect, test } from 'vitest';
import { contenderFor, type Form, nextRung } from '#localserver/rivals/contenders';
import { playRun } from '#localserver/rivals/playRun';
import { RobotAdventure } from '#localserver/rivals/RobotAdventure';
import { readLineup } from '#src/battle/units/readLineup';
import { RoundResult } from '#src/enums/RoundResult';

const form: Form = { wins: 3, losses: 3, draws: 1, level: 2.8, rung: 0 };
const roundOf = (changes: Partial<Form>): number => contenderFor({ ...form, ...changes }, () => 0)!.round;

test('rivals have cards like the player’s, and the better the player does, the further they have come', () => {
  expect(contenderFor(form, () => 0)).toMatchObject({ level: 2 });
  expect(roundOf({ wins: 6, losses: 0 })).toBeGreaterThan(roundOf({}));
  expect(roundOf({ wins: 0, losses: 6 })).toBeLessThan(roundOf({}));
  expect(roundOf({ rung: 8 })).toBeGreaterThan(roundOf({}));
  expect(contenderFor({ ...form, wins: 0, losses: 0, draws: 0 }, () => 0)).toBeNull();
});

test('in the long run the best win two thirds of their runs, others half of them, and weak players a quarter', () => {
  const shareOf = (skill: number): number => {
    let rung = 0;
    const runs = Array.from({ length: 600 }, () => {
      const isFull = rung < skill;
      rung = nextRung(rung, isFull);
      return isFull;
    });
    return runs.filter(Boolean).length / runs.length;
  };
  expect(shareOf(15)).toBeCloseTo(2 / 3, 1);
  expect(shareOf(4)).toBeCloseTo(1 / 2, 1);
  expect(shareOf(-8)).toBeCloseTo(1 / 4, 1);
});

test('a rival’s rows grow from round to round, and can be met', () => {
  const stands = playRun({ rival: 0, level: 3 });
  const eaten = stands.map(({ row }) => row.reduce((sum, unit) => sum + 1 + (unit?.eatNum ?? 0), 0));
  expect(eaten.at(-1)).toBeGreaterThan(eaten[0]!);
  for (const { row } of stands) expect(readLineup(JSON.parse(JSON.stringify(row)))).not.toBeNull();
});

const { won, drawn, lost } = RoundResult;

test.each([
  ['the first draw is free', 9, [...Array(7).fill(won), drawn], 10],
  ['the second one isn’t', 9, [...Array(7).fill(won), drawn, drawn], 9],
  ['a defeat in the very first run is free', 0, [lost], 10],
])('a simulated adventure costs the lives that a player’s does: %s', (_what, finished, results, lives) => {
  class Rigged extends RobotAdventure {
    protected override fightOut(): RoundResult {
      return results[this.results.length]!;
    }
  }
  const run = new Rigged({ cards: new Map(), finished }, 1);
  for (const _ of results) run.fight();
  run.battle.destroy();
  expect(run.lives).toBe(lives);
});
