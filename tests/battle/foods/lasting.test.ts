import { expect, test } from 'vitest';
import { Phase } from '#src/battle/core/BattleState';
import type { BattleEvent } from '#src/battle/core/events';
import type { FoodName } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import type { UnitRecord } from '#src/battle/units/records';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec } from '#tests/kit/fight';

/** The unit that eats. Its own skill does nothing for the zombies beside it, and these do nothing at all. */
const eater: UnitSpec = { lotus: { baseData: { hp: 10, att: 4 } } };
const other = (hp = 20, att = 1, more: Partial<UnitRecord> = {}): UnitSpec => ({
  zombie: { baseData: { hp, att }, ...more },
});

/** The first unit has eaten, and stands in a fight. */
function fed(foods: readonly FoodName[], left: readonly UnitSpec[] = [eater], right: readonly UnitSpec[] = [other()]) {
  const world = fight({ left, right }).prepare();
  const { battle } = world;
  const unit = world.unit(0);
  for (const name of foods) unit.eatShopFood(battle.createFood({ name }));
  world.run();
  battle.phase = Phase.fight;
  const tell = (event: BattleEvent) => {
    battle.PlantEvent(event);
    world.run();
  };
  /** Lets the unit strike, and returns what its attack was right before the blow. */
  const attack = (attedPlant = world.unit(0, false)) => {
    tell({ eventTime: SkillTime.Attack, plant: unit, param: { attedPlant } });
    const att = unit.getAtt();
    battle.clock.run(unit.attPlant(attedPlant));
    world.run();
    return att;
  };
  const die = () => {
    battle.clock.run(unit.chuSi(null));
    world.run();
  };
  return { world, battle, unit, tell, attack, die, foe: (place: number) => world.unit(place, false) };
}

test('the foods that a dead unit has eaten act in a fixed order, as far as there is room', () => {
  const eaten = ['niudan', 'shiZiJia', 'zhongzi'] as const;
  const some = fed(eaten, [eater, other()]);
  some.die();
  expect(some.world.board()).toMatch(/^zombie 5\/2, lotus 5\/5, \w+ \S+, zombie 20\/1$/);
  const full = fed(eaten, [eater, other(), other(), other(), other()]);
  full.die();
  expect(full.world.board()).toMatch(/^zombie 5\/2(, zombie 20\/1){4}$/);
  full.battle.left.clearTempPlant();
  // Only the seed lasts for the run.
  expect([full.world.board().split(', ')[0], full.unit.getSaveData()!.tempFoodBuff]).toEqual(['lotus 10/4', null]);
  expect(full.unit.getSaveData()!.foodBuff).toMatchObject([{ foodState: 'zhongzi', parameter: [2, 5] }]);
});

test.each([
  ['a music box', 'liuShengJi', 2],
  ['a cape', 'pifeng', 0],
] as const)('a unit that %s has made super is super, too, when a cross brings it back', (_what, food, eatNum) => {
  const { die, unit, world } = fed([food, 'shiZiJia'], [{ lotus: { eatNum } }]);
  die();
  const back = world.unit(0);
  expect([back === unit, unit.isSuperPlant(), back.isSuperPlant()]).toEqual([false, true, true]);
});

test('silence keeps the foods of a dying unit from acting', () => {
  const { die, unit, world } = fed(['zhongzi', 'shiZiJia'], [eater, other()]);
  unit.silenceRound = 1;
  die();
  expect(world.board()).toBe('zombie 20/1');
});

test('a capsule brings a plant of a lower tier, and a second one when a black rose grants it', () => {
  const { die, world } = fed(['niudan'], [eater, other()]);
  const { rank } = world.unit(0).getCfgInfo();
  let asked = 0;
  world.unit(1).grantRepeat = function* () {
    yield 0;
    return ++asked > 0;
  };
  die();
  const came = world.battle.left.buyedPlants.filter((unit) => unit?.isClone());
  expect([came.length, asked]).toEqual([2, 1]);
  expect(came.every((unit) => unit!.getCfgInfo().rank < rank)).toBe(true);
});

test('cola adds to each blow and to nothing else', () => {
  const { attack, unit } = fed(['kele']);
  expect([attack(), unit.getAtt(), attack(), unit.getAtt()]).toEqual([7, 4, 7, 4]);
});

test('a melon seed lets one attack splash behind its target, and does nothing for a poisoned unit', () => {
  const { attack, foe, unit } = fed(['xiguazi'], [eater], [other(), other()]);
  attack();
  attack();
  expect([foe(1).getHp(), unit._tmpBuffData]).toEqual([18, []]);
  const sick = fed([]).unit;
  sick.addZhongDuBuff();
  sick.eatShopFood(sick.battle.createFood({ name: 'xiguazi' }));
  expect(sick._tmpBuffData).toEqual([]);
});

test('a tornado hits the whole other row once; shells and shields absorb its damage, bells don’t', () => {
  const right = [other(3, 1), other(20, 1, { isHaveGuoKe: true }), other(), other()];
  const { battle, foe, tell, world } = fed(['longjuanfeng'], [eater], right);
  foe(2).updateProtecHP(2);
  foe(3).eatShopFood(battle.createFood({ name: 'goldenbellcover' }));
  const param = [0];
  tell({ eventTime: SkillTime.GameBeginPre, param });
  tell({ eventTime: SkillTime.GameBeginPre, param });
  expect(world.board(false)).toBe('zombie 20/1, zombie 19/1, zombie 17/1');
});

test('an extinguisher puts out the poison of the struck unit before the blow', () => {
  const { attack, foe } = fed(['extinguisher']);
  for (let i = 0; i < 2; i++) {
    foe(0).addZhongDuBuff();
    attack();
    expect(foe(0).isHaveZhongDuBuff()).toBe(false);
  }
});

test('a golden bell stops one skill hit or silence by a plant, but nothing by a boss', () => {
  const { foe, unit } = fed(['goldenbellcover'], [eater], [other(), other()]);
  const plantSkill = { isPlantSkill: true };
  unit.skillAttPlantTemp(foe(0), -3);
  foe(1).isBoss = true;
  unit.skillAttPlantTemp(foe(1), -3, 0, plantSkill);
  expect(unit.getHp()).toBe(4);
  unit.addSilence(2, foe(0));
  expect([unit.getHp(), unit.isHaveSilence()]).toEqual([4, false]);
  unit.skillAttPlantTemp(foe(0), -3, 0, plantSkill);
  expect(unit.getHp()).toBe(1);
});

test('parasitic grass grows again when its host dies', () => {
  const { battle, die, unit, world } = fed([], [eater, other()]);
  battle.createFood({ name: 'link', gtlv: 2 }).useFood(unit);
  expect(unit.parasiticStar).toBe(3);
  // The grass comes back with this percentage of the strength that it gave its host. In the game its talent sets it.
  unit.eatFoodData[0]!.parameter = [50];
  unit.setParasiticAdd(9, 4);
  unit.isHaveGuoKe_forever = true;
  die();
  expect(world.board()).toBe('parasiticgrass 5/2, zombie 20/1');
  expect(world.unit(0).isHaveGuoKeBuff()).toBe(true);
});

/** States that talents and bosses leave. */
const state = (foodState: FoodType, foodSkillTime: FoodSkillTime, parameter: number[]) => ({
  foodSkillTime,
  foodState,
  parameter,
});

test('a unit that drinks blood heals up to the health that it had, for a limited number of attacks', () => {
  const { foe, tell, unit } = fed([]);
  unit.setBeginFightHpAndAtt(10, 4);
  unit.setBuffState(BuffType.Temp, state(FoodType.suckBlood, FoodSkillTime.PlantAttOver, [2, 50]));
  unit.addTempData(-6, 0);
  const param = { attedPlant: foe(0), realAtt: 9, attedPlantRealAtt: 0, sputteringObj: null };
  const health = [1, 2, 3].map(() => {
    tell({ eventTime: SkillTime.AttackOver, plant: unit, param });
    return unit.getHp();
  });
  expect([health, unit._tmpBuffData]).toEqual([[8, 10, 10], []]);
});

test.each<[string, (unit: Plant) => void, [hp: number, att: number]]>([
  ['takes its percents of both', () => {}, [15, 8]],
  ['is worth nothing against a shell, which breaks', (unit) => unit.addGuoKeBuff(), [20, 8]],
  [
    'breaks a shell even when a quarter of the health is nothing',
    (unit) => {
      unit.addTempData(-17, 0);
      unit.addGuoKeBuff();
    },
    [3, 8],
  ],
  [
    'is worth nothing against a bell',
    (unit) => unit.eatShopFood(unit.battle.createFood({ name: 'goldenbellcover' })),
    [20, 8],
  ],
  ['is taken by a shield first', (unit) => unit.updateProtecHP(3), [18, 8]],
  ['is reduced like a hit', (unit) => unit.setSelfHurtSub(2), [17, 8]],
  [
    'leaves bosses alone',
    (unit) => {
      unit.isBoss = true;
    },
    [20, 10],
  ],
])('withering %s', (_, prepare, left) => {
  const { foe, tell, unit } = fed([], [eater], [other(20, 10)]);
  unit.setBuffState(BuffType.Temp, state(FoodType.KuWei, FoodSkillTime.PlantAtt, [20, 25]));
  prepare(foe(0));
  for (let i = 0; i < 2; i++) tell({ eventTime: SkillTime.Attack, plant: unit, param: { attedPlant: foe(0) } });
  expect([foe(0).getHp(), foe(0).getAtt(), foe(0).isHaveGuoKeBuff()]).toEqual([...left, false]);
});

test('withering reaches the next enemy if a team-mate has just felled the one in front', () => {
  const { foe, tell, unit, world } = fed([], [eater, 'lbh'], [other(1, 10), other(20, 10)]);
  unit.setBuffState(BuffType.Temp, state(FoodType.KuWei, FoodSkillTime.PlantAtt, [20, 25]));
  const events = world.events();
  tell({ eventTime: SkillTime.Attack, plant: unit, param: { attedPlant: foe(0) } });
  expect(events.filter(({ eventTime }) => eventTime === SkillTime.TeamOneDie)).toHaveLength(1);
  expect([foe(1).getHp(), foe(1).getAtt()]).toEqual([15, 8]);
});
