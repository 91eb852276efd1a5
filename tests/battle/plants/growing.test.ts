import { expect, test, vi } from 'vitest';
import type { PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { type FightWorld, fight, type UnitSpec, withNumbers } from '#tests/kit/fight';

const unit = (name: PlantName): UnitSpec => ({ [name]: { baseData: { hp: 5, att: 1 } } });

function* summon(world: FightWorld, name: PlantName, isLeft: boolean) {
  yield* world.unit(0, isLeft).ZhaoHuan(0, [{ name }], { staysWhole: true });
}

interface Case {
  what: string;
  left: UnitSpec[];
  M?: number;
  act: (world: FightWorld) => void;
  board: string;
}

/** The first unit gives 1 attack and 2 health. */
test.each<Case>([
  {
    what: 'mht counts the attacks of other fruits',
    left: [unit('mht'), unit('apple'), unit('nut')],
    M: 2,
    act(world) {
      for (const place of [0, 1, 2, 1, 1])
        world.tell({ eventTime: SkillTime.Attack, plant: world.unit(place), param: { attedPlant: null } });
    },
    board: 'mht 7/2, apple 5/1, nut 5/1',
  },
  {
    what: 'rsg strengthens the next one behind it when it is hurt',
    left: [unit('rsg'), unit('apple'), unit('nut')],
    act(world) {
      world.unit(1).isDie = true;
      world.unit(0).skillAttPlantTemp(world.unit(0, false), -1);
    },
    board: 'rsg 4/1, nut 7/2',
  },
  {
    what: 'gtg grows with the zombies of both sides, not with others',
    left: [unit('gtg')],
    act(world) {
      for (const [name, isLeft] of [
        ['zombie', false],
        ['zombie2', true],
        ['pandas', false],
      ] as const)
        world.battle.clock.run(summon(world, name, isLeft));
    },
    board: 'zombie2 1/1, gtg 9/3',
  },
])('$what', ({ left, M, act, board }) => {
  const world = fight({ left, right: ['apple'] }).stand();
  withNumbers(world.unit(0), { att: 1, hp: 2 }, M);
  act(world);
  world.run();
  expect(world.board()).toBe(board);
});

test('bbseed never grows beyond its limit, also after a fight in which it was hurt', () => {
  const world = fight({ left: [unit('bbseed')] }).stand();
  const seed = world.unit(0);
  withNumbers(seed, { mostHp: 9, mostAtt: 3 });
  seed.addTempData(-4, 0);
  seed.gain(8, 0, 'buffData');
  world.battle.left.clearTempPlant();
  expect(world.board()).toBe('bbseed 9/1');
});

test.each<[PlantName, usual: number, fast: number]>([
  ['taozi', 2, 3],
  ['mandela', 1, 3],
  ['yangtao', 1, 3],
  ['broccoli', 2, 4],
])('the skill of %s is shown at speed %i, and at speed %i where players watch many fights', (name, ...speeds) => {
  const seen = [GAMEMODE.nomal, GAMEMODE.tower].map((mode) => {
    const world = fight({ left: [name], mode }).prepare();
    const skeleton = vi.spyOn(world.battle.stage, 'skeleton');
    const self = world.unit(0);
    world.battle.clock.run(self.perform({ targets: [self], hp: 1, att: 1, each: [1] } as never));
    world.run();
    return skeleton.mock.calls.find(([, animation]) => animation === 'skill')?.[3];
  });
  expect(seen).toEqual(speeds);
});
