import { expect, test } from 'vitest';
import { bosses } from '#content/battle/bosses/index';
import { plants } from '#content/battle/plants';
import { seededRandom } from '#engine';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import type { UnitSpec } from '#tests/kit/fight';
import { level } from './level';

const random = seededRandom(5);
const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
const row = (length: number): UnitSpec[] =>
  Array.from({ length }, () => ({ [pick(plants).key]: { cultivateLV: pick([3, 9, 16]), eatNum: pick([0, 3]) } }));

/** Some bosses act only when they fall: this row beats them. */
const strong: UnitSpec[] = Array.from({ length: 5 }, () => ({ apple: { baseData: { hp: 900, att: 60 } } }));

/** What bosses leave on the player's units, as it must be before the next fight. */
const clean = {
  isDie: false,
  _isHaveBurning: false,
  _isHaveBlooding: false,
  _isUnfree: false,
  bewitchCount: 0,
  poisonCount: 0,
  silenceRound: 0,
  attHpEffect: 0,
} as const;
const marks = Object.keys(clean) as (keyof typeof clean)[];

const names = bosses.map(({ id }) => ActionPlant[id] as PlantName);
/** World bosses: an event gives them their health, and their skills depend on the run's round. */
const ofTheWorld: readonly PlantName[] = ['boss_Nien', 'boss_GodOfWealth'];

test.each([...names, ...ofTheWorld, 'peakQualifierBoss'] as const)(
  '%s acts with its skill, and none of its effects outlasts the fight',
  (name) => {
    let acts = 0;
    let isPassive = false;
    for (const left of [row(5), row(5), row(5), row(3), strong]) {
      const round = pick([4, 5, 6]);
      const world = level(name, left, {
        seed: Math.ceil(random() * 1e6),
        condition: pick([0, 3, 100]),
        health: ofTheWorld.includes(name) ? 600 : 0,
        world: { run: { getRound: () => round } },
      });
      const { battle } = world;
      const boss = battle.getFristLifePlant(false)!;
      isPassive = boss.skillTime.every((moment) => moment === SkillTime.Nomal);
      const carryOut = boss.carryOut.bind(boss);
      boss.carryOut = (plan) => {
        acts++;
        return carryOut(plan);
      };
      const own = [...battle.left.buyedPlants];
      world.play();
      expect(battle.isActionBegin()).toBe(false);
      battle.left.clearTempPlant();
      expect(battle.left.buyedPlants).toEqual(own);
      for (const unit of own)
        for (const state of marks) expect([unit!.name, state, unit![state]]).toEqual([unit!.name, state, clean[state]]);
    }
    expect(acts > 0).toBe(!isPassive);
  },
);
