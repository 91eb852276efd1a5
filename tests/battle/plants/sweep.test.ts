import { expect, test } from 'vitest';
import { skills } from '#content/battle/skills/index';
import { sheets } from '#content/sheets';
import { seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { battleTables } from '#src/battle/core/tables';
import type { PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec } from '#tests/kit/fight';
import { replay } from '#tools/bench/replay';
import { sceneOf } from '../../../dev/skills/scenes';
import { allRunes } from '../runes/ownRunes';
import { type Garden, garden } from './garden';

const names = Object.keys(skills) as PlantName[];

const tables = battleTables(sheets, allRunes.rows);
/** Options that give plants their talents and runes. */
const equipped = { hasTalents: true, runes: allRunes.rows, world: { cards: allRunes.cards } };

test('the gallery has a scene for every skill', () => {
  expect(names.filter((name) => !sceneOf(name))).toEqual([]);
});

test('every plant fights: random rows of all kinds end without a fault', () => {
  const random = seededRandom(11);
  const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
  const row = (): UnitSpec[] =>
    Array.from({ length: 5 }, () => ({ [pick(names)]: { cultivateLV: pick([1, 6, 16]), eatNum: pick([0, 3]) } }));
  for (let seed = 1; seed <= 300; seed++) {
    const world = fight({ left: row(), right: row(), seed, world: { cards: allRunes.cards, tables } });
    const own = [...world.battle.left.buyedPlants];
    world.play();
    const { battle } = world;
    expect(battle.isActionBegin()).toBe(false);
    const kept = battle.getSaveAfterFight(new Battle(battle.world, battle.options)).plantLeftData;
    battle.left.clearTempPlant();
    expect(battle.getSaveData().plantLeftData, `seed ${seed}`).toEqual(kept);
    expect(world.battle.left.buyedPlants.map((unit) => unit?.uuid)).toEqual(own.map((unit) => unit!.uuid));
    expect(own.some((unit) => unit!.isDie)).toBe(false);
  }
});

/** Rows in which a unit is tried: alone, and at both ends of a full row. */
const rowsOf = (unit: UnitSpec): UnitSpec[][] => [
  [unit],
  [unit, 'xrq', 'nut', 'mandela', 'baihe'],
  ['xrq', 'apple', 'tomato', 'seaweed', unit],
];

test.each(names)('%s fights at any place, and a recording of the fight ends the same', (name) => {
  let seed = 0;
  for (const cultivateLV of [1, 16])
    for (const eatNum of [0, 3])
      for (const right of [[], ['pitaya', 'nut', 'whiteMG', 'chestnut', 'jzg']] satisfies UnitSpec[][])
        for (const left of rowsOf({ [name]: { cultivateLV, eatNum } })) {
          const where = `${JSON.stringify(left)} against ${right.length}`;
          const { battle, fight: course } = fight({
            left,
            right,
            seed: ++seed,
            world: { cards: allRunes.cards, tables },
          });
          const own = [...battle.left.buyedPlants];
          expect(replay(course).difference, where).toBe('');
          expect(battle.isActionBegin(), where).toBe(false);
          battle.left.clearTempPlant();
          expect(battle.left.buyedPlants, where).toEqual(own);
          for (const unit of own)
            expect([unit!.isDie, unit!.getSDNum(), unit!.silenceRound], where).toEqual([false, 0, 0]);
        }
});

/** All that a player can do between two fights, with plants of every school. */
function playRound({ buy, feed, left, moment, sell, world }: Garden, place: number): void {
  moment(SkillTime.BeginBeiZhan);
  const mate = place === 4 ? 0 : 4;
  for (const name of ['apple', 'yinghua', 'tomato', 'nut', 'mandela', 'luoshi'] as const) {
    if (left.buyedPlants[place]!.name === name) continue;
    if (left.buyedPlants[mate]) sell(mate);
    buy(name, mate);
    buy(name, mate);
  }
  feed('shuazi', place);
  feed('guantou_tomato', place);
  feed('guantou_tomato', mate);
  left.buyRefresh();
  world.run();
  buy(left.buyedPlants[place]!.name, place);
  moment(SkillTime.EndBeiZhan);
}

test.each(names)('%s goes through a whole preparation, and a stored run brings the row back as it was', (name) => {
  for (const cultivateLV of [1, 16])
    for (const place of [0, 4]) {
      const row = Array.from({ length: 5 }, (_, i) => (i === place ? { [name]: { cultivateLV, eatNum: 2 } } : null));
      const made = garden(row, equipped);
      const { battle, left } = made;
      playRound(made, place);
      expect([battle.isActionBegin(), left.shopPlants.some(({ muteTouch }) => muteTouch)]).toEqual([false, false]);
      const again = garden([], { ...equipped, save: JSON.parse(JSON.stringify(battle.getSaveData())) });
      expect(again.board()).toBe(made.board());
      made.sell(place);
    }
});
