import { expect, test } from 'vitest';
import type { Plant } from '#src/battle/units/Plant';
import type { AgaveSplash } from '#src/battle/units/records';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { fight } from '#tests/kit/fight';

const unit = { apple: { baseData: { hp: 10, att: 3 }, buffData: { hp: 4, att: 2 } } };

test.each<[string, (target: Plant) => void, rounds: number, left: number]>([
  ['shorter than what it has', (target) => void target.addSilence(3, null), 2, 3],
  ['longer than what it has', (target) => void target.addSilence(3, null), 5, 5],
  [
    'a boss',
    (target) => {
      target.isBoss = true;
    },
    2,
    0,
  ],
  [
    'a golden bell',
    (target) => {
      const foodState = FoodType.goldenbellcover;
      target.setBuffState(BuffType.Temp, { foodSkillTime: FoodSkillTime.None, foodState });
    },
    2,
    0,
  ],
])('silence: %s', (_, prepare, rounds, left) => {
  const world = fight({ left: [unit], right: [unit] }).stand();
  prepare(world.unit(0));
  world.unit(0).addSilence(rounds, world.unit(0, false));
  expect(world.unit(0).silenceRound).toBe(left);
});

test('frost leaves a unit its own strength, and takes nothing from one that is weaker already', () => {
  const world = fight({ left: [unit] }).stand();
  const apple = world.unit(0);
  apple.addTempData(-7, 0);
  apple.unfreePlant();
  expect(world.board()).toBe('apple 7/3');
  apple.freePlant();
  expect(world.board()).toBe('apple 7/5');
});

const splash = (percent: number, isForever: boolean): AgaveSplash => ({
  percent,
  isForever,
  attCount: 1,
  reducePercent: 0,
  maxAtt: 9,
  isValid: true,
  validCount: 1,
  totalValidCount: 1,
});

test.each([
  [splash(40, false), splash(30, true), 40],
  [splash(40, false), splash(50, false), 50],
  [splash(40, true), splash(50, false), 40],
  [splash(40, true), splash(30, true), 30],
])('agave cans: %o, then %o', (held, next, left) => {
  const world = fight({ left: [unit] });
  world.unit(0).addAgaveSputteringBuff(held);
  world.unit(0).addAgaveSputteringBuff(next);
  expect(world.unit(0).agaveSputtering?.percent).toBe(left);
});

test('a forged splash reaches no further than a row', () => {
  const world = fight({ left: [unit], right: [unit, unit] });
  const [own, struck] = [world.unit(0), world.battle.getAllPlants(false)[0]!];
  own.addAgaveSputteringBuff({ ...splash(40, true), attCount: 1e9 });
  expect(own.attSputtering(struck)?.plantsArr).toHaveLength(1);
  own.agaveSputtering = null;
  const parameter = Array<number>(11_000).fill(11_000);
  own.eatFoodData = [1, 2].map(() => ({
    foodSkillTime: FoodSkillTime.PlantAtt,
    foodState: FoodType.xiguazi,
    parameter,
  }));
  expect(own.getMaxXiGuaZiParam().attOff).toHaveLength(5);
});

test('a fight’s effects on units are gone after it, except for the lasting ones', () => {
  const world = fight({ left: [{ apple: { ...unit.apple, isHaveGuoKe_forever: true } }, unit] }).stand();
  const [apple, other] = [world.unit(0), world.unit(1)];
  for (const each of [apple, other]) {
    each.addTempData(-99, 5);
    each.addZhongDuBuff();
    each.addBurning();
    each.addSilence(2, null);
    each.unfreePlant();
    each.addSDNum(null);
  }
  other.addGuoKeBuff();
  apple.addAgaveSputteringBuff({ ...splash(40, true), validCount: 0, isValid: false, totalValidCount: 7 });
  world.run();
  const heard = world.events();
  world.battle.left.clearTempPlant();
  world.run();
  expect(world.board()).toBe('apple 14/5, apple 14/5');
  expect([apple, other].map((each) => each.isHaveGuoKeBuff())).toEqual([true, false]);
  expect(heard.map(({ eventTime }) => SkillTime[eventTime])).toEqual(['SelfGetGuoKe']);
  expect(other.isHaveZhongDuBuff() || other.isHaveBurning() || other.isHaveSilence()).toBe(false);
  expect([other.getSkillTime(), other.getSDNum()]).toEqual([[SkillTime.Sell], 0]);
  expect(apple.agaveSputtering).toMatchObject({ isValid: true, validCount: 7 });
});

test('a unit without a death skill passes its sparks on when it dies, silenced or not', () => {
  const world = fight({ left: [unit, unit] }).stand();
  const [dying, mate] = [world.unit(0), world.unit(1)];
  dying.addSDNum(null);
  dying.addSDNum(null);
  dying._sdBuffData = { hp: 2, att: 1 };
  dying.addSilence(3, null);
  world.battle.clock.run(dying.chuSi(null));
  world.run();
  expect([mate.getSDNum(), world.board()]).toEqual([2, 'apple 18/7']);
  for (let i = 0; i < 40; i++) world.battle.clock.run(dying.playSDMoveAni([mate], { hp: 0, att: 0 }, null));
  world.run();
  expect(mate.getSDNum()).toBe(30);
});
