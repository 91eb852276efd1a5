import { expect, test } from 'vitest';
import type { PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const unit = (name: PlantName, hp = 5, att = 1, cultivateLV = 1): UnitSpec => ({
  [name]: { baseData: { hp, att }, cultivateLV },
});

const die = (world: FightWorld, place: number, killer = world.unit(0, false)): void => {
  world.battle.clock.run(world.unit(place).chuSi(killer));
  world.run();
};
const begin = (world: FightWorld): void => world.tell({ eventTime: SkillTime.GameBegin, param: [0, 1, 2, 3, 4] });

interface Case {
  what: string;
  /** The first one acts. */
  left: UnitSpec[];
  right?: UnitSpec[];
  numbers: Record<string, number>;
  M?: number;
  act: (world: FightWorld) => void;
  /** The player's row, then the other one. */
  boards: [string, string];
}

const foes = [unit('apple', 20), unit('apple', 20)];

test.each<Case>([
  {
    what: 'pitaya burns all enemies',
    left: [unit('pitaya')],
    numbers: { harm: 3 },
    act: begin,
    boards: ['pitaya 5/1', 'apple 17/1, apple 17/1'],
  },
  {
    what: 'pitaya with its talent burns a tenth of their health besides',
    left: [unit('pitaya', 5, 1, 10)],
    numbers: { harm: 3 },
    act: begin,
    boards: ['pitaya 5/1', 'apple 15/1, apple 15/1'],
  },
  {
    what: 'corn answers the kills of vegetables, with its talent more than once',
    left: [unit('corn', 5, 1, 6), unit('nut'), unit('tomato')],
    right: Array<UnitSpec>(5).fill(unit('apple')),
    numbers: { harm: 50 },
    act(world) {
      for (const killer of [1, 2]) {
        world.battle.clock.run(world.unit(killer, false).chuSi(world.unit(killer)));
        world.run();
      }
    },
    boards: ['corn 5/1, nut 5/1, tomato 5/1', 'apple 5/1'],
  },
  {
    what: 'jzg strikes back as often as it is hurt',
    left: [unit('jzg')],
    numbers: { harm: 2 },
    M: 2,
    act(world) {
      for (let i = 0; i < 2; i++) world.unit(0).skillAttPlantTemp(world.unit(0, false), -1);
      world.run();
    },
    boards: ['jzg 3/1', 'apple 16/1, apple 16/1'],
  },
  {
    what: 'seaweed avenges ghosts, so many of them',
    left: [unit('seaweed'), unit('nut'), unit('luoshi'), unit('mandela')],
    numbers: { harm: 2, times: 1 },
    M: 2,
    act(world) {
      for (const place of [1, 2, 3]) die(world, place);
    },
    boards: ['seaweed 5/1', 'apple 18/1, apple 18/1'],
  },
  {
    what: 'wandou avenges everybody but itself',
    left: [unit('wandou'), unit('nut'), unit('apple'), unit('apple')],
    numbers: { harm: 2 },
    M: 5,
    act(world) {
      for (const place of [1, 2, 0, 3]) die(world, place);
    },
    boards: ['', 'apple 16/1, apple 16/1'],
  },
  {
    what: 'bah raises zombies from the fallen but not from zombies',
    left: [unit('bah'), unit('nut', 10, 3), unit('apple'), unit('apple')],
    numbers: { percent: 20, times: 2 },
    act(world) {
      die(world, 1);
      die(world, 1);
    },
    boards: ['bah 5/1, apple 5/1, apple 5/1', 'apple 20/1, apple 20/1'],
  },
])('$what', ({ left, right = foes, numbers, M, act, boards }) => {
  const world = fight({ left, right }).stand();
  withNumbers(world.unit(0), numbers, M);
  act(world);
  expect([world.board(), world.board(false)]).toEqual(boards);
});
