import { expect, test, vi } from 'vitest';
import type { UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { type FightWorld, fight } from '#tests/kit/fight';
import { garden, unit } from './garden';

/** Strength that a new grass at level 1 gives to the unit that it joins. */
const OWN = { hp: 6, att: 4 };

test('parasitic grass joins the unit ahead or the one it is dropped on, and makes later ones stronger', () => {
  const { board, buy, left, pool, sell, world } = garden([unit('apple'), null, unit('nut')]);
  const copies = pool().parasiticgrass!;
  buy('parasiticgrass', 1);
  expect([board(), left.buyedPlants[1]]).toEqual([`apple ${5 + OWN.hp}/${1 + OWN.att}, nut 5/1`, null]);
  const more = left.parasiticgrass_addShopPlantData;
  buy('parasiticgrass', 2);
  const nut = world.unit(2);
  expect([nut.getHp(), nut.getAtt()]).toEqual([5 + OWN.hp + more.hp, 1 + OWN.att + more.att]);
  for (let i = 0; i < 9; i++) buy('parasiticgrass', 2);
  expect(left.parasiticgrass_addShopPlantData).toEqual({ hp: 3 * more.hp, att: 3 * more.att });
  sell(2);
  expect(pool().parasiticgrass).toBe(copies + 10);
});

test('parasitic grass is heard first, and its roots are seen on the host when it has gone', () => {
  const { battle, buy, world } = garden([unit('apple')]);
  const seen: [seconds: number, what: string][] = [];
  const note = (what: string) => seen.push([Number((battle.clock.now - start).toFixed(1)), what]);
  const start = battle.clock.now;
  const host = world.unit(0);
  vi.spyOn(host, 'effect').mockImplementation(note);
  vi.spyOn(battle.stage, 'sound').mockImplementation(note);
  buy('parasiticgrass', 1);
  expect(seen).toEqual([
    [0.3, 'fruit/parasiticgrass'],
    [1.2, 'parasiticgrassEff'],
  ]);
});

test('with no unit ahead parasitic grass stays, and others of its kind join it', () => {
  const { board, buy, left, world } = garden([null, unit('nut')]);
  buy('parasiticgrass', 0);
  const { hp } = left.parasiticgrass_addShopPlantData;
  buy('parasiticgrass', 4);
  expect([world.unit(0).getEatSelfNum(), world.unit(0).parasiticTimes, board().split(', ').length]).toEqual([1, 0, 2]);
  expect(left.parasiticgrass_addShopPlantData.hp).toBe(2 * hp);
});

test.each([
  [1, 1],
  [1, 2],
  [2, 1],
])('parasitic grasses put to places %i and %i while others still act both join the unit ahead', (...places) => {
  const { battle, left, world } = garden([unit('taozi')]);
  const taozi = world.unit(0);
  for (const place of places) {
    left._putOffer(2, ActionPlant.parasiticgrass);
    left.buyPlant(2, place, 0);
    battle.clock.advance(0.1);
  }
  world.run();
  expect([taozi.parasiticTimes, left.buyedPlants.filter(Boolean)]).toEqual([2, [taozi]]);
});

const die = (world: FightWorld): void => {
  world.battle.clock.run(world.unit(0).chuSi(null));
  world.run();
};

test('parasitic grass with its talent comes back once, with a shell', () => {
  const world = fight({ left: [{ parasiticgrass: { cultivateLV: 16, baseData: { hp: 7, att: 5 } } }, 'nut'] }).stand();
  world.unit(0).setBeginFightHpAndAtt(7, 5);
  die(world);
  expect([world.board(), world.unit(0).isHaveGuoKeBuff()]).toEqual(['parasiticgrass 4/3, nut 4/1', true]);
  die(world);
  expect(world.board()).toBe('nut 4/1');
});

test('a cross also brings back a parasitic grass that comes back by itself', () => {
  const world = fight({ left: [{ parasiticgrass: { cultivateLV: 16, baseData: { hp: 7, att: 5 } } }, 'nut'] }).stand();
  const grass = world.unit(0);
  grass.setBeginFightHpAndAtt(7, 5);
  const parameter = [9, 8];
  grass.setBuffState(BuffType.Temp, {
    foodSkillTime: FoodSkillTime.PlantDie,
    foodState: FoodType.shiZiJia,
    parameter,
  });
  die(world);
  expect(world.board()).toBe('parasiticgrass 4/3, parasiticgrass 9/8, nut 4/1');
});

/** An apple, and a grass of this level that has just joined it; `before` is called first. */
function joined(
  cultivateLV: number,
  apple: Omit<UnitRecord, 'name'> = {},
  before?: (world: FightWorld) => void,
): FightWorld {
  const world = fight({ left: [{ apple }, { parasiticgrass: { cultivateLV, baseData: { hp: 7, att: 5 } } }] });
  const grass = world.prepare().unit(1);
  before?.(world);
  world.battle.clock.run(
    grass.launchingSkills({ skillTime: SkillTime.SelfBorn, trigger: grass, param: null, repeatIdx: 0 }),
  );
  world.run();
  return world;
}

test('the shell that parasitic grass brings replaces a lasting one, even if it lasts for one fight only', () => {
  const lasting = { isHaveGuoKe: true, isHaveGuoKe_forever: true };
  const hosts = [6, 11, 16].map((star) => joined(star, lasting).unit(0));
  expect(hosts.map((host) => [host.isHaveGuoKeBuff(), host.isHaveGuoKe_forever])).toEqual([
    [true, true],
    [true, false],
    [true, true],
  ]);
});

test('the host has its shell at once, and shows it half a second after the grass has gone', () => {
  const seen: [seconds: number, what: string][] = [];
  joined(16, {}, (world) => {
    const { clock, stage } = world.battle;
    const [host, grass] = [world.unit(0), world.unit(1)];
    const note = (what: string) => seen.push([Number(clock.now.toFixed(2)), what]);
    vi.spyOn(stage, 'vanish').mockImplementation((unit) => note(unit === grass ? 'gone' : 'wrong'));
    vi.spyOn(host, 'playFaGuangAni').mockImplementation(() => note('shell') && 0);
    clock.after(0, () => note(host.isHaveGuoKeBuff() ? 'booked' : 'open'));
  });
  expect(seen).toEqual([
    [0, 'booked'],
    [1.15, 'gone'],
    [1.65, 'shell'],
  ]);
});

test('parasitic grass sprouts again where its host dies', () => {
  const world = joined(16);
  expect([world.board(), world.unit(0).isHaveGuoKe_forever]).toEqual(['apple 9/7', true]);
  world.stand();
  die(world);
  expect(world.board()).toBe('parasiticgrass 4/3');
  die(world);
  expect(world.board()).toBe('');
});
