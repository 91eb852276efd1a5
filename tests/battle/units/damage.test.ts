import { expect, test } from 'vitest';
import { HarmType } from '#src/battle/units/damage';
import { EFFECTS } from '#src/battle/units/effects';
import type { HitOptions } from '#src/battle/units/hits';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { fight, type UnitSpec } from '#tests/kit/fight';

const { Permanent, Temp } = BuffType;

const unit = (hp: number, att: number): UnitSpec => ({ apple: { baseData: { hp, att } } });
const give = (to: Plant, foodState: FoodType, parameter: number[] = [], list = Temp) =>
  to.setBuffState(list, { foodSkillTime: FoodSkillTime.None, foodState, parameter });

test('luck, both reductions, vulnerability and shield change a blow in a fixed order; half of it becomes thorns', () => {
  const world = fight({ left: [unit(50, 1)], right: [unit(50, 10)] }).stand();
  const [target, attacker] = [world.unit(0), world.unit(0, false)];
  give(attacker, FoodType.criticalHit, [2, 100, HarmType.all]);
  target.setSelfHurtSub(3);
  target.setSelfHurtSubPercent(20);
  give(target, FoodType.yiShang, [50, 1], Permanent);
  target.updateProtecHP(5);
  // looked up first, without using anything up
  expect(target.getSelfCurrntAttNum(attacker, false)).toEqual({ attNum: 14, realAtt: 10, isCritica: true });
  world.battle.clock.run(target.attPlant(attacker));
  expect([target.getHp(), target.getProtectHP(), target.getFantanHp()]).toEqual([36, 0, 7]);
  expect(attacker.getFoodData(FoodType.criticalHit)).toBeNull();
});

test.each<[string, (target: Plant, attacker: Plant) => void, number]>([
  ['plain', () => {}, 4],
  ['a shell takes it all', (target) => void target.addGuoKeBuff(), 0],
  [
    'poison kills through a shield',
    (target, attacker) => {
      attacker.addZhongDuBuff();
      target.updateProtecHP(5);
    },
    25,
  ],
  [
    'poison through a shell and a shield',
    (target, attacker) => {
      attacker.addZhongDuBuff();
      target.addGuoKeBuff();
      target.updateProtecHP(5);
    },
    0,
  ],
  [
    'poison on the shield of a boss',
    (target, attacker) => {
      attacker.addZhongDuBuff();
      target.isBoss = true;
      target.updateProtecHP(3);
    },
    1,
  ],
  [
    'a silenced poisonous unit only strikes',
    (_, attacker) => {
      attacker.addZhongDuBuff();
      attacker.addSilence(1, null);
    },
    4,
  ],
  [
    'a boss resists poison',
    (target, attacker) => {
      attacker.addZhongDuBuff();
      target.isBoss = true;
    },
    4,
  ],
  ['percents leave at least 1', (target) => target.setSelfHurtSubPercent(100), 1],
  [
    'but nothing gets through a shell',
    (target) => {
      target.setSelfHurtSubPercent(50);
      target.addGuoKeBuff();
    },
    0,
  ],
  ['a flat reduction may leave nothing', (target) => target.setSelfHurtSub(9), 0],
  [
    'fire marks',
    (target) => {
      target.fire_mark = { count: 2, extraAtt: 3 };
    },
    10,
  ],
  ['units of a school', (target) => give(target, FoodType.Categories_YiShang, [250, 0, PlantCategories.Guo]), 10],
  ['units of another school', (target) => give(target, FoodType.Categories_YiShang, [250, 0, PlantCategories.Ke]), 4],
])('a blow of 4 on a unit with 20 health: %s', (_, prepare, damage) => {
  const world = fight({ left: [unit(20, 1)], right: [unit(20, 4)] }).stand();
  prepare(world.unit(0), world.unit(0, false));
  expect(world.unit(0).getSelfCurrntAttNum(world.unit(0, false), true).attNum).toBe(damage);
});

test.each<[string, (target: Plant, source: Plant) => void, HitOptions, left: string]>([
  ['a shield', (target) => target.updateProtecHP(3), {}, '13/4'],
  ['a shell', (target) => void target.addGuoKeBuff(), {}, '20/4'],
  [
    'a pierced shell',
    (target) => {
      target.addGuoKeBuff();
      target.updateProtecHP(3);
    },
    { isPiercing: true },
    '10/4',
  ],
  ['a golden bell', (target) => give(target, FoodType.goldenbellcover), { isPlantSkill: true }, '20/4'],
  ['a bell against what is no plant skill', (target) => give(target, FoodType.goldenbellcover), {}, '10/4'],
  [
    'an immune boss',
    (target) => {
      target.isBoss = true;
    },
    { immunity: ActionPlant.redMG },
    '20/4',
  ],
  ['lasting extra damage', (_, source) => give(source, FoodType.skillCollateralDamage, [0.5]), {}, '4/4'],
])('a skill that hits for 10: %s', (_, prepare, options, left) => {
  const world = fight({ left: [unit(20, 4)], right: [unit(20, 12)] }).stand();
  const [target, source] = [world.unit(0), world.unit(0, false)];
  prepare(target, source);
  target.skillAttPlantTemp(source, -10, 0, options);
  expect(`${target.getHp()}/${target.getAtt()}`).toBe(left);
  expect(target.isHaveGuoKeBuff()).toBe(options.isPiercing ?? false);
});

test('a skill hit that a shield absorbs counts as hurting the unit, but not as damage of the attacker', () => {
  const world = fight({ left: [unit(20, 4)], right: [unit(20, 12)] }).stand();
  const heard = world.events();
  world.unit(0).updateProtecHP(20);
  expect(world.unit(0).skillAttPlantTemp(world.unit(0, false), -10).damage).toBe(0);
  world.run();
  expect(heard.map(({ eventTime, param }) => [SkillTime[eventTime], param])).toEqual([['SelfHunt', 0]]);
});

test('a skill’s hit on a shell lasts until the shell has broken', () => {
  const world = fight({ left: [unit(20, 4)], right: [unit(20, 12)] }).stand();
  world.unit(0).addGuoKeBuff();
  const { seconds } = world.unit(0).skillAttPlantTemp(world.unit(0, false), -10);
  expect(seconds).toBeGreaterThanOrEqual(EFFECTS.shieldOut.seconds);
});

test.each([true, false])('skill damage is reported to the side that deals it (player: %s)', (isLeft) => {
  const world = fight({ left: [unit(20, 4)], right: [unit(20, 4)] }).stand();
  const sides: boolean[] = [];
  world.battle.events.handlers.plantTalent = ({ eventTime }, side) => {
    if (eventTime === SkillTime.SkillHurt) sides.push(side);
    return null;
  };
  world.unit(0, !isLeft).skillAttPlantTemp(world.unit(0, isLeft), -3);
  world.run();
  expect(sides).toEqual([isLeft]);
});

test('an agave can splashes the units behind the target, each less; a unit killed by it falls afterwards', () => {
  const world = fight({ left: [unit(9, 10)], right: [unit(9, 1), null, unit(9, 1), unit(4, 1), unit(9, 1)] }).stand();
  const splash = { percent: 50, attCount: 3, reducePercent: 10, maxAtt: 9, validCount: 1, totalValidCount: 1 };
  world.unit(0).addAgaveSputteringBuff({ ...splash, isValid: true, isForever: false });
  const heard = world.events();
  const result = world.unit(0).attSputtering(world.unit(0, false));
  expect(result?.harmArr).toEqual([5, 4, 3]);
  expect(world.board(false)).toBe('apple 9/1, apple 4/1, apple 6/1');
  world.run();
  const deaths = [SkillTime.SelfDie, SkillTime.TeamOneDie, SkillTime.KilledEnemy, SkillTime.KilledByTeamMate];
  expect(heard.map(({ eventTime }) => eventTime).filter((time) => deaths.includes(time))).toEqual([
    SkillTime.SelfDie,
    SkillTime.KilledByTeamMate,
  ]);
  expect(world.unit(0).attSputtering(world.unit(0, false))).toBeNull();
});
