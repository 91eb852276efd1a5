import { expect, test } from 'vitest';
import { askerOf } from '#src/battle/core/events';
import type { PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const apple = (hp: number): UnitSpec => ({ apple: { baseData: { hp, att: 1 } } });
const mine = (name: PlantName, att = 1): UnitSpec => ({
  [name]: { baseData: { hp: 5, att } },
});

interface Case {
  what: string;
  left: UnitSpec[];
  numbers: Record<string, number>;
  M?: number;
  /** The player's row, then the other one. */
  boards: [string, string];
}

test.each<Case>([
  {
    what: 'banana hits everybody',
    left: [apple(9), mine('banana')],
    numbers: { harm: 3 },
    boards: ['apple 6/1', 'apple 6/1, apple 6/1'],
  },
  {
    what: 'xrq hits some enemies',
    left: [apple(9), mine('xrq')],
    numbers: { harm: 3 },
    M: 2,
    boards: ['apple 9/1', 'apple 6/1, apple 6/1'],
  },
  {
    what: 'yingtao hits its neighbours',
    left: [apple(9), mine('yingtao', 4), apple(9)],
    numbers: { percent: 50, most: 9 },
    boards: ['apple 7/1, apple 7/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'yingtao in front hits the enemy in front',
    left: [mine('yingtao', 4), apple(9)],
    numbers: { percent: 100, most: 3 },
    boards: ['apple 6/1', 'apple 6/1, apple 9/1'],
  },
  {
    what: 'xiaonangua leaves a zombie',
    left: [apple(9), mine('xiaonangua'), apple(8)],
    numbers: { att: 2, hp: 3 },
    boards: ['apple 9/1, zombie 3/2, apple 8/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'lianhua hits all enemies',
    left: [apple(9), mine('lianhua')],
    numbers: { harm: 3 },
    boards: ['apple 9/1', 'apple 6/1, apple 6/1'],
  },
  {
    what: 'jianguo leaves shells to others',
    left: [apple(9), mine('jianguo')],
    numbers: { att: 2 },
    M: 2,
    boards: ['apple 9/3', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'peanut leaves a soldier for every three of its attack',
    left: [apple(9), mine('peanut', 8)],
    numbers: { att: 1, hp: 2, most: 5, moreHp: 9, moreAtt: 9 },
    boards: ['apple 9/1, zombie5 2/1, zombie5 2/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'peanut strengthens shells for soldiers without a place',
    left: [apple(9), { nut: { baseData: { hp: 4, att: 1 } } }, apple(9), apple(9), mine('peanut', 99)],
    numbers: { att: 1, hp: 2, most: 3, moreHp: 2, moreAtt: 1 },
    boards: ['apple 9/1, nut 8/3, apple 9/1, apple 9/1, zombie5 2/1', 'apple 9/1, apple 9/1'],
  },
  {
    what: 'pugongying strengthens as many as there are',
    left: [mine('pugongying'), apple(9)],
    numbers: { att: 2, hp: 3 },
    M: 2,
    boards: ['apple 12/3', 'apple 9/1, apple 9/1'],
  },
])('$what', ({ left, numbers, M, boards }) => {
  const world = fight({ left, right: [apple(9), apple(9)] }).stand();
  const dying = world.battle.left.buyedPlants.find((unit) => !['apple', 'nut'].includes(unit!.name))!;
  withNumbers(dying, numbers, M);
  world.battle.clock.run(dying.chuSi(null));
  world.run();
  expect([world.board(), world.board(false)]).toEqual(boards);
});

test('a black rose lets a death skill run again; the rearmost one is asked', () => {
  const world = fight({ left: [mine('xrq'), 'blockMG', 'blockMG'], right: [apple(20)] }).stand();
  const asked: number[] = [];
  for (const place of [1, 2]) {
    // biome-ignore lint/correctness/useYield: answers at once
    world.unit(place).grantRepeat = function* (repeatIdx) {
      asked.push(10 * place + repeatIdx);
      return repeatIdx < 2;
    };
  }
  withNumbers(world.unit(0), { harm: 3 }, 1);
  world.battle.clock.run(world.unit(0).chuSi(null));
  world.run();
  expect([asked, world.board(false)]).toEqual([[20, 21, 22], 'apple 11/1']);
});

test('a living unit that is asked for its death skill lives on, and nobody mourns', () => {
  const world = fight({ left: [mine('xrq'), 'yinghua'], right: [apple(9)] }).stand();
  withNumbers(world.unit(0), { harm: 3 }, 1);
  const heard = world.events();
  const asker = world.unit(1);
  world.tell({ eventTime: SkillTime.SelfDie, plant: world.unit(0), param: { isFromConvallaria: asker } });
  expect([world.board(), world.board(false)]).toEqual(['xrq 5/1, yinghua 3/3', 'apple 6/1']);
  const withered = heard.find(({ eventTime }) => eventTime === SkillTime.TeamMateDiaoLin);
  expect(askerOf(withered?.param)).toBe(asker);
});
