import { expect, test, vi } from 'vitest';
import type { towerMonsterZombie } from '#src/battle/tower/monsters/towerMonsterZombie';
import { SkillTime } from '#src/enums/skill';
import type { UnitSpec } from '#tests/kit/fight';
import { apple, apples, strengthOf } from '../bosses/level';
import { towerBoss } from './boss';

const { GameBeginPre } = SkillTime;

test('a tower boss’s skills take their numbers one after the other, and the floor adds to them', () => {
  const { begin, blows, boss, row } = towerBoss({
    skills: '13',
    numbers: '10|2|10',
    floor: { bossSkill: '1|0|5' },
    left: [apple(500), apple(30)],
  });
  begin(GameBeginPre);
  expect(row()).toEqual([489, 19]);
  blows(1);
  const before = boss.getHp();
  blows(1);
  expect(boss.getHp() - before).toBe(-1 + 30);
});

test('several skills of a tower boss act in the order of the table, and share the numbers', () => {
  const { begin, boss, row } = towerBoss({ skills: '1|7', numbers: '6', left: apples(2, 9) });
  begin(GameBeginPre);
  expect([row(), boss.getSelfHurtSub()]).toEqual([[3, 3], 6]);
});

test('a tower boss grows after every third exchange of blows', () => {
  const { blows, boss } = towerBoss({ skills: '2', numbers: '3|5', left: [apple(900)] });
  const after = [1, 1, 1, 1, 1, 1].map(() => {
    blows();
    return boss.getAtt();
  });
  expect(after).toEqual([20, 20, 25, 25, 25, 30]);
});

test('a tower boss splits into pieces, which the floor strengthens by place, and is back when they have fallen', () => {
  const { battle, begin, boss, kill, names } = towerBoss({
    skills: '4',
    left: apples(1, 99),
    floor: { bossSkill3: '1|2,3|4,5|6' },
    row: { skill2: '-221|-226|-222', skill3: '1' },
  });
  const clips = vi.spyOn(battle.stage, 'clip');
  const witherings = () => clips.mock.calls.filter(([unit, clip]) => unit === boss && clip === 'sw_dl').length;
  begin(GameBeginPre);
  expect(witherings()).toBe(1);
  const pieces = battle.getAlivePlants(false);
  expect(names()).toBe('towerMonsterSyc,towerMonsterSlhy_226,towerMonsterYmzs_222');
  expect(pieces.map((unit) => strengthOf(unit))).toEqual([
    [13, 52],
    [15, 84],
    [15, 66],
  ]);
  kill(pieces[0]!);
  kill(pieces[1]!);
  expect(names()).toBe('towerMonsterYmzs_222');
  kill(pieces[2]!);
  expect([names(), strengthOf(battle.getAlivePlants(false)[0]!)]).toEqual([boss.name, [20, 200]]);
  expect(witherings()).toBe(2);
  kill(battle.getAlivePlants(false)[0]!);
  expect(names()).toBe('');
});

test('only the tower boss’s own kills bring peppers', () => {
  const world = towerBoss({ skills: '6', numbers: '2|3|4', left: apples(3) });
  const { battle, boss, names } = world;
  const killed = (plant: typeof boss | null) =>
    world.tell({ eventTime: SkillTime.KilledEnemy, plant, param: { diePlant: battle.left.buyedPlants[0]! } }, false);
  killed(boss);
  killed(null);
  expect(names()).toBe('towerBossBale');
  killed(boss);
  expect(names()).toBe('towerMonsterPepper,towerBossBale');
});

test('the splash of a tower boss reaches further with its kills', () => {
  const world = towerBoss({ skills: '8', numbers: '50|2|1', left: apples(5, 99) });
  const { battle, begin, boss } = world;
  const kill = () =>
    world.tell(
      { eventTime: SkillTime.KilledEnemy, plant: boss, param: { diePlant: battle.left.buyedPlants[0]! } },
      false,
    );
  begin(GameBeginPre);
  expect(boss.getMaxXiGuaZiParam().attOff).toEqual([50]);
  kill();
  kill();
  expect(boss.getMaxXiGuaZiParam().attOff).toEqual([50, 50]);
});

test('a tower boss leaves mushrooms and is back once when they have fallen, and then leaves some again', () => {
  const { battle, boss, kill, names } = towerBoss({ skills: '10', numbers: '2|1|1|1', left: apples(1, 99) });
  const killAll = (): void => {
    for (const unit of battle.getAlivePlants(false)) kill(unit);
  };
  kill(boss);
  const mushrooms = 'towerMonsterMushroom,towerMonsterMushroom';
  expect(names()).toBe(mushrooms);
  killAll();
  expect(names()).toBe('towerBossBale');
  killAll();
  expect(names()).toBe(mushrooms);
  killAll();
  expect(names()).toBe('');
});

test('a halo weakens the player’s row, but leaves each unit at least 1 attack and 1 health', () => {
  const { battle, begin, boss } = towerBoss({ skills: '11', numbers: '5|6|4|5', left: [apple(3, 2), apple(30, 9)] });
  begin(GameBeginPre);
  expect(boss.hasHalo).toBe(true);
  expect(strengthOf(boss)).toEqual([25, 206]);
  expect(battle.getAlivePlants(true).map(strengthOf)).toEqual([
    [1, 1],
    [5, 25],
  ]);
});

test('totems rise behind a tower boss, and heal it after its exchanges', () => {
  const { begin, blows, boss, names } = towerBoss({ skills: '22', numbers: '1|2|0|0', left: [apple(900, 50)] });
  begin(GameBeginPre);
  expect(names()).toBe('towerBossBale,towerMonsterTotem,towerMonsterTotem');
  blows(3);
  // Three blows, and 8 percent from each totem.
  expect(boss.getHp()).toBe(200 - 150 + 32);
});

test('marks on a unit hurt it in pairs, and four of them burst over the whole row', () => {
  const { begin, blows, row } = towerBoss({
    skills: '23',
    numbers: '1|2|10|4|30|0|0|0',
    left: [apple(900), apple(100)],
  });
  begin(GameBeginPre);
  const fronts = [1, 1, 1, 1].map(() => {
    blows();
    return row();
  });
  expect(fronts).toEqual([
    [880, 100],
    [850, 100],
    [830, 100],
    [770, 70],
  ]);
});

test('fire marks are spread over the row, and those of a unit that falls go to its team-mates', () => {
  const world = towerBoss({ skills: '24', numbers: '10|7|3', left: apples(3, 50) });
  const { battle, begin } = world;
  begin(GameBeginPre);
  const row = battle.getAllPlants(true).map((unit) => unit!);
  expect(row.map((unit) => unit.fire_mark.count).sort()).toEqual([2, 2, 3]);
  expect(row[0]!.getHp()).toBe(45);
  row[0]!.isDie = true;
  world.tell(
    { eventTime: SkillTime.KilledEnemy, plant: battle.getFristLifePlant(false), param: { diePlant: row[0]! } },
    false,
  );
  expect(row[1]!.fire_mark.count + row[2]!.fire_mark.count).toBe(7);
});

test('the fire marks of a unit that a team-mate swallows go on to another unit', () => {
  const left: UnitSpec[] = [apple(50), { shirenhua: { baseData: { hp: 50, att: 1 } } }];
  const world = towerBoss({ skills: '24', numbers: '10|8|3', left });
  world.begin(GameBeginPre);
  world.tell({ eventTime: SkillTime.GameBegin, param: [1] });
  expect(world.battle.getAlivePlants(true).map(({ fire_mark, name }) => [name, fire_mark.count])).toEqual([
    ['shirenhua', 8],
  ]);
});

test('armour stops hits on a tower boss, which gains attack as it loses armour', () => {
  const { begin, blows, boss } = towerBoss({
    name: 'towerBossBroccoli',
    skills: '25',
    numbers: '5|10|1|2|3',
    left: [apple(900, 35)],
  });
  begin(GameBeginPre);
  blows();
  expect([boss.mthj_count, boss.getHp(), boss.getAtt()]).toEqual([4, 199, 20]);
  blows();
  expect([boss.mthj_count, boss.getAtt()]).toEqual([3, 23]);
});

test('a tower boss turns the strongest unit into a sheep, which is no kill, and comes back once', () => {
  const { battle, begin, boss, kill, names } = towerBoss({
    skills: '26',
    numbers: '1|50|20|50|50|2',
    left: [apple(30), apple(100, 40)],
  });
  begin(GameBeginPre);
  expect(battle.getAlivePlants(true).map((unit) => [unit.name, ...strengthOf(unit)])).toEqual([
    ['apple', 1, 29],
    ['xmy', 20, 19],
  ]);
  expect(boss._killNum).toBe(0);
  kill(boss);
  expect([names(), strengthOf(battle.getAlivePlants(false)[0]!)]).toEqual(['towerBossBale', [10, 100]]);
  kill(battle.getAlivePlants(false)[0]!);
  expect(names()).toBe('');
});

test('a tower boss that turns enemies comes back though its first blow does no harm', () => {
  const { begin, boss, kill, names } = towerBoss({ skills: '26', numbers: '0|50|20|50|50|2', left: apples(1, 99) });
  begin(GameBeginPre);
  kill(boss);
  expect(names()).toBe('towerBossBale');
});

test('a tower boss fires the damage that it has taken back at the row', () => {
  const { blows, boss, row } = towerBoss({ skills: '27', numbers: '1|2|50|9|0', left: [apple(900, 30), apple(99)] });
  blows();
  expect(boss.chongneng_harm).toBe(30);
  blows();
  expect([boss.chongneng_harm, row()]).toEqual([0, [900 - 40 - 30, 69]]);
});

test('a tower boss is stronger the more sunshine the player has spent', () => {
  const { begin, blows, boss, row } = towerBoss({
    skills: '28',
    numbers: '10|3|4|1|3|5|20|2',
    spent: 25,
    left: [apple(900), apple(99)],
  });
  begin(GameBeginPre);
  expect([strengthOf(boss), row()]).toEqual([
    [26, 208],
    [899, 98],
  ]);
  // Damage before the third blow: 5, and 2 more for 20 of the sunshine that was spent.
  blows(3);
  expect(row()[1]).toBe(91);
});

test('the shield of a tower boss is back two exchanges after the one in which it broke', () => {
  const { begin, blows, boss } = towerBoss({
    name: 'towerBossYezi2',
    skills: '29',
    numbers: '2|10|7|9|10|50',
    left: [apple(900, 10)],
  });
  begin(GameBeginPre);
  expect([boss.getProtectHP(), boss.getAtt()]).toEqual([10, 27]);
  const shields = [1, 1, 1].map(() => {
    blows();
    return boss.getProtectHP();
  });
  expect([shields, boss.getAtt()]).toEqual([[0, 0, 10], 27]);
});

test('a tower boss pays health for zombies until it has none left, and its zombies fight in different ways', () => {
  const { battle, blows, boss, names } = towerBoss({
    skills: '30',
    numbers: '3|1|1|50|0|50|10',
    left: [apple(9000, 99)],
  });
  blows();
  expect([names(), boss.getHp()]).toEqual(['towerMonsterZombie,towerMonsterZombie,towerBossBale', 100]);
  const extra = () => battle.getAlivePlants(false).map((unit) => (unit as towerMonsterZombie).extraAtt ?? 0);
  expect(extra()).toEqual([0, 0, 0]);
  blows(2);
  blows();
  expect(Math.max(...extra())).toBe(10);
  blows(40);
  expect(names()).toBe('');
});

test('a tower boss that spreads fire flies through the row, which burns before it is back', () => {
  const world = towerBoss({ skills: '24', numbers: '10|2|3', left: apples(1, 50) });
  const { battle, boss } = world;
  const clips = vi.spyOn(battle.stage, 'clip');
  battle.PlantEvent({ eventTime: GameBeginPre, param: [0, 1, 2, 3, 4] }, false);
  const [burning, standing] = [3, 2].map((seconds) => {
    battle.clock.advance(seconds);
    return [world.unit(0).fire_mark.count, battle.isAtRest];
  });
  expect(clips.mock.calls.some(([who, clip]) => who === boss && clip === 'dash')).toBe(true);
  expect([burning, standing]).toEqual([
    [2, false],
    [2, true],
  ]);
});
