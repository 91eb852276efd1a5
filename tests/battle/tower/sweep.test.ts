import { expect, test } from 'vitest';
import { plants } from '#content/battle/plants';
import { towerRobotConfig } from '#content/modes/tower/floors';
import { towerHelperSheet } from '#content/modes/tower/helpers';
import { towerBossConfig, towerBosses, towerBossSkillConfig, towerMonsters } from '#content/modes/tower/units';
import { seededRandom } from '#engine';
import { Climb } from '#localserver/rivals/Climb';
import { allCards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { emptySlot } from '#src/battle/core/side/slots';
import { bossSkills } from '#src/battle/tower/bossSkills';
import { floorLineup, withBoss } from '#src/battle/tower/floors';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { fight, type UnitSpec } from '#tests/kit/fight';
import { floorOf } from './boss';

const random = seededRandom(7);
const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
const row = (): UnitSpec[] =>
  Array.from({ length: 5 }, () => ({ [pick(plants).key]: { cultivateLV: pick([3, 9, 16]), eatNum: pick([0, 3]) } }));

const units = [...Object.keys(towerBosses), ...Object.keys(towerMonsters)] as PlantName[];
const helpers = towerHelperSheet.map(({ FightCard1 }) => FightCard1);

test.each(units)(
  '%s fights beside and against all kinds of units, and none of its effects outlasts the fight',
  (name) => {
    const floor = floorOf({ bossSkill: '1|1|1', bossSkill2: '1,1|1,1|1,1', bossSkill3: '1|2,3|4,5|6' });
    for (const helper of [null, pick(helpers), pick(helpers), pick(helpers)]) {
      const isBoss = name in towerBosses;
      const right = isBoss ? [null, null, name] : [name, pick(plants).key, name, 'towerBossBale' as const];
      const tower = { floor, helper, spent: 80 };
      const world = fight({
        left: row(),
        right,
        seed: Math.ceil(random() * 1e6),
        mode: GAMEMODE.tower,
        isBossLevel: isBoss,
        world: { tower },
      });
      const { battle } = world;
      const own = [...battle.left.buyedPlants];
      const kept = battle.getSaveData().plantLeftData;
      battle.PlantEvent({ eventTime: 18 });
      world.run();
      world.play();
      expect(battle.isActionBegin()).toBe(false);
      battle.left.clearTempPlant();
      expect(battle.left.buyedPlants).toEqual(own);
      expect(battle.getSaveData().plantLeftData.map((unit) => unit?.name)).toEqual(kept.map((unit) => unit?.name));
      for (const unit of own)
        expect([unit!.isDie, unit!.getDeath_mark(), unit!.fire_mark.count]).toEqual([false, 0, 0]);
    }
  },
);

test.each(Object.entries(towerBosses).map(([name, { helper }]) => [helper, name] as const))(
  '%s, the helper recommended against %s, changes the fight',
  (helper, name) => {
    const strong = { buffData: { hp: 60, att: 10 } };
    const courseWith = (chosen: number | null): unknown[] => {
      const world = fight({
        left: ['nut', 'lianpeng', 'hg', 'corn', 'pitaya'].map((plant) => ({ [plant]: strong })),
        right: [null, null, name as PlantName],
        mode: GAMEMODE.tower,
        isBossLevel: true,
        world: { tower: { floor: floorOf({}), helper: chosen, spent: 0 } },
      });
      world.battle.left.shopPlants = [emptySlot({ action: ActionPlant.apple, cultivateLV: 1, hp: 0, att: 0 })];
      world.prepare().tell({ eventTime: SkillTime.EndBeiZhan });
      const [prepared, heard] = [world.board(), world.events()];
      world.play();
      return [prepared, heard.map(({ eventTime }) => eventTime), world.board(), world.board(false)];
    };
    expect(courseWith(ActionPlant[helper])).not.toEqual(courseWith(null));
  },
);

test('the table lists every moment at which a tower boss’s skills act', () => {
  for (const { skillId, skillTime } of towerBossSkillConfig) {
    const skills = bossSkills[-Number(skillId)] ?? [];
    const missing = skills.flatMap(({ at }) => at.filter((moment) => !skillTime.split(',').includes(String(moment))));
    expect([skillId, missing]).toEqual([skillId, []]);
  }
});

test('every tower boss has a floor, and every unit on a floor has a card', () => {
  const floors = towerRobotConfig.filter(({ boss }) => boss === 1);
  const bosses = floors.flatMap(({ team }) => team.split(','));
  const known = Object.keys(towerBosses).map((name) => String(ActionPlant[name as PlantName]));
  expect([floors.length, [...bosses].sort()]).toEqual([10, known.sort()]);
  expect(floorLineup(withBoss(floors[1]!, Number(bosses[4])))).toEqual([
    null,
    null,
    expect.objectContaining({ name: ActionPlant[Number(bosses[4])] }),
  ]);
  const cards = new Set([...plants.map(({ id }) => id), ...towerBossConfig.map(({ bossId }) => bossId)]);
  const strangers = towerRobotConfig
    .filter(({ boss }) => boss === 0)
    .flatMap((floor) => floorLineup(floor).filter((unit) => !cards.has(ActionPlant[unit!.name])));
  expect(strangers).toEqual([]);
});

test('a climb goes from an empty row to the boss', () => {
  const climb = new Climb({ cards: allCards(16) }, { level: 1, helper: ActionPlant.tower_helpSunFlower }, 3);
  while (!climb.isOver) {
    playRound(climb);
    climb.fight();
  }
  expect([climb.floor, climb.tower.spent > 100]).toEqual([10, true]);
});
