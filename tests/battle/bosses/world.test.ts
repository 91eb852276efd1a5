import { expect, test } from 'vitest';
import type { PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { apple, apples, type Staged, stage, strengthOf } from './level';

const { GameBeginPre } = SkillTime;
const HEALTH = 5000;

interface Facts {
  round: number;
  groups: number[][];
}

/** A boss of the world with numbers of the test's own; `harm` is what players have done to it. */
function worldBoss(name: PlantName, left: Parameters<typeof stage>[1], { round, groups }: Facts) {
  let harm = 0;
  const tell = (what: string, ...facts: unknown[]): void => {
    if (what === 'harm' && (facts[1] as Staged['boss']).isBoss) harm -= facts[0] as number;
  };
  const world = { run: { getRound: () => round }, tell };
  const made = stage(name, left, {}, { health: HEALTH, mode: GAMEMODE.worldBoss, world });
  Object.defineProperty(made.boss, 'skillGroups', { value: groups });
  return Object.assign(made, { harm: () => harm });
}

const nien = [[6], [4, 10], [2, 10]];

test('the beast of the new year wipes out a row with a gap, and keeps what it has grown by', () => {
  const world = worldBoss('boss_Nien', apples(3), { round: 1, groups: nien });
  const att = world.boss.getAtt();
  world.begin(GameBeginPre);
  expect([world.board(), world.boss.getAtt(), world.boss.getPlatData().buffData.att]).toEqual(['', att + 18, 18]);
});

test('the beast throws fire from the fifth round on', () => {
  for (const [round, harm] of [
    [4, 0],
    [5, 40],
  ] as const) {
    const world = worldBoss('boss_Nien', apples(5, 100), { round, groups: nien });
    world.begin(GameBeginPre);
    expect(world.row().reduce((sum, hp) => sum - hp, 500)).toBe(harm);
  }
});

test('after enough hits the beast claws the first three units, each less than the one before', () => {
  const row = [apple(200), apple(150), apple(80), apple(80), apple(80)];
  const world = worldBoss('boss_Nien', row, { round: 1, groups: nien });
  world.boss.addBuffData(0, 100 - world.boss.getAtt());
  world.hurt();
  expect(world.row()[0]).toBe(200);
  world.hurt();
  expect(world.row()).toEqual([80, 85, 47, 80, 80]);
});

test('the god of wealth lets coins rain, which hurt more with every round', () => {
  const world = worldBoss('boss_GodOfWealth', apples(5, 1000), { round: 8, groups: [[2, 3, 3, 10], [], [3]] });
  Object.defineProperty(world.boss, 'M', { value: 10 });
  world.blows();
  expect(world.row()[4]).toBe(1000);
  world.blows();
  expect(world.row()[4]).toBe(1000 - 33 - 100);
});

test('in even rounds the god of wealth shuffles the row until the fight is over, and each unit keeps its turn', () => {
  const world = worldBoss('boss_GodOfWealth', apples(5), { round: 6, groups: [[], [], [3]] });
  const { left } = world.battle;
  const before = [...left.buyedPlants];
  left.resetGamebeginpre_gamebegin_arr();
  world.begin(GameBeginPre);
  expect(left.buyedPlants).not.toEqual(before);
  expect(new Set(left.buyedPlants)).toEqual(new Set(before));
  expect(left.gamebeginpre_gamebegin_arr).toEqual(before);
  left.clearTempPlant();
  expect(left.buyedPlants).toEqual(before);
});

test('in odd rounds the god of wealth splits into coins, and is back unchanged when the last one has fallen', () => {
  const world = worldBoss('boss_GodOfWealth', apples(5), { round: 3, groups: [[], [], [3]] });
  const { battle, boss } = world;
  world.hurt(100);
  const strength = [boss.getAtt(), HEALTH - 100];
  expect([battle.getAlivePlants(false).length, world.harm()]).toEqual([3, 100]);
  for (const coin of battle.getAlivePlants(false)) world.kill(coin);
  const [back, ...others] = battle.getAlivePlants(false);
  expect([back!.name, strengthOf(back!), others]).toEqual(['boss_GodOfWealth', strength, []]);
  back!.skillAttPlantTemp(null, -1);
  world.run();
  expect(battle.getAlivePlants(false)).toEqual([back]);
});
