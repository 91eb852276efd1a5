import { expect, test } from 'vitest';
import { sheets } from '#content/sheets';
import { battleTables } from '#src/battle/core/tables';
import { PlantTool } from '#src/battle/units/PlantTool';
import { TempSputteringType } from '#src/battle/units/status';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { BuffType, SkillTime } from '#src/enums/skill';
import { type FightWorld, fight, type UnitSpec } from '#tests/kit/fight';
import { apple, apples, shelled, strengthOf } from '../bosses/level';

const { Attack, EndBeiZhan, GameBegin, GameBeginPre } = SkillTime;

interface Helped extends FightWorld {
  end(): void;
  begin(moment?: SkillTime.GameBegin | SkillTime.GameBeginPre, places?: readonly number[]): void;
  row(isLeft?: boolean): number[];
}

/** A fight in which this helper stands by the left row, with skill numbers of the test's own. */
function helped(
  helper: PlantName,
  numbers: string,
  left: readonly UnitSpec[],
  right: readonly UnitSpec[] = [],
): Helped {
  const id = ActionPlant[helper];
  const skills = sheets.FightCardSkill_FightCardSkill.map((row) =>
    row.SkillID === -id ? { ...row, Lv1Skill: numbers } : row,
  );
  const tables = battleTables({ ...sheets, FightCardSkill_FightCardSkill: skills });
  const tower = { floor: null, helper: id, spent: 0 };
  const world = fight({ left, right, mode: GAMEMODE.tower, world: { tables, tool: new PlantTool(tables), tower } });
  const { battle } = world;
  for (const unit of [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)])
    unit.setBeginFightHpAndAtt(unit.getHp(), unit.getAtt());
  return Object.assign(world.stand(), {
    end: () => world.tell({ eventTime: EndBeiZhan }),
    begin: (eventTime: SkillTime.GameBegin | SkillTime.GameBeginPre = GameBegin, places: readonly number[] = [0]) =>
      world.tell({ eventTime, param: places }),
    row: (isLeft = true) => battle.getAllPlants(isLeft).map((unit) => (!unit || unit.isDie ? 0 : unit.getHp())),
  });
}

test('a helper has the stars and the school of the plant that it stands for', () => {
  const levels = new Map([[ActionPlant.pitaya, 5]]);
  const tower = { floor: null, helper: ActionPlant.tower_helpPitaya, spent: 0 };
  const world = { tower, cards: { level: (id: number) => levels.get(id) ?? 0 } };
  const { battle } = fight({ mode: GAMEMODE.tower, world });
  const { helper } = battle;
  const plant = battle.createUnit({ name: 'pitaya' }, true)!;
  expect([helper!.star, helper!.getSkillData(), helper!.plantCategories]).toEqual([5, [12], plant.plantCategories]);
  Object.assign(tower, { helper: ActionPlant.tower_helpPear });
  expect([battle.helper!.name, battle.helper!.star]).toEqual(['tower_helpPear', 1]);
  Object.assign(tower, { helper: null });
  expect(battle.helper).toBeNull();
});

test('a helper merges the whole row into one unit, and after the fight the row is back as it was', () => {
  const fed = { foodBuff: [{ foodState: 'shiZiJia', foodSkillTime: -99 }] } as const;
  const world = helped('tower_helpGtMachine', '50|20', [
    apple(20, 10),
    apple(40, 10, { ...shelled, ...fed }),
    apple(40, 9),
  ]);
  const { battle } = world;
  const before = battle.getSaveData().plantLeftData;
  world.end();
  const [mecha, ...others] = battle.getAlivePlants(true);
  expect([others, mecha!.isMergeMecha, strengthOf(mecha!)]).toEqual([[], true, [10 + 10, 40 + 12]]);
  expect(mecha!.isHaveGuoKeBuff()).toBe(false);
  battle.left.clearTempPlant();
  battle.right.clearTempPlant();
  const after = battle.getSaveData().plantLeftData;
  expect(after.map((unit) => ({ ...unit, isHaveGuoKe: null }))).toEqual(
    before.map((unit) => ({ ...unit, isHaveGuoKe: null })),
  );
  expect(world.row()).toEqual([20, 40, 40]);
});

test('what a talent adds to the strongest unit’s strength counts once in the merged one', () => {
  const world = helped('tower_helpGtMachine', '50|20', [{ lbh: { cultivateLV: 16 } }, apple(5, 2)]);
  const { battle } = world;
  battle.world.cards.level = (id) => (id === ActionPlant.lbh ? 16 : 1);
  const [att, hp] = strengthOf(world.unit(0)) as [number, number];
  world.end();
  expect(strengthOf(battle.getAlivePlants(true)[0]!)).toEqual([att + 1, hp + 1]);
});

test('the merged unit keeps the lasting shield, the toughness and the splash of the strongest one', () => {
  const uses = { isValid: true, isForever: false, validCount: 9, totalValidCount: 9 };
  const agaveSputtering = { percent: 50, attCount: 1, reducePercent: 0, maxAtt: 99, ...uses };
  const strongest = apple(30, 30, { protectHP_forever: 7, hurtSubPercent: 50, agaveSputtering });
  const world = helped('tower_helpGtMachine', '100|20', [strongest, apple(5, 10)], [apple(90, 20), apple(90)]);
  world.end();
  world.battle.resetAllPlantProtectHP();
  const [mecha] = world.battle.getAlivePlants(true);
  const foe = world.unit(0, false);
  expect(mecha!.getSelfCurrntAttNum(foe, false).attNum).toBe(20 / 2 - 7);
  expect(mecha!.attSputtering(foe)!.harmArr).toEqual([(30 + 10) / 2]);
});

test('the merged unit lacks the attack that the strongest one had from its shell', () => {
  const durian = { liulian: { baseData: { hp: 40, att: 10 } } };
  const world = helped('tower_helpGtMachine', '50|20', [durian, apple(5, 2)]);
  const isStronger = world.unit(0).getAtt() > 10;
  world.end();
  expect([isStronger, strengthOf(world.battle.getAlivePlants(true)[0]!)]).toEqual([true, [10 + 1, 40 + 1]]);
});

test('a talent that protects the whole row protects the merged unit once', () => {
  const world = helped('tower_helpGtMachine', '50|20', [{ broccoli: { cultivateLV: 16 } }, apple(5, 2)]);
  const { battle } = world;
  battle.world.cards.level = (id) => (id === ActionPlant.broccoli ? 16 : 1);
  world.end();
  world.begin();
  const [mecha] = battle.getAlivePlants(true);
  expect(mecha!.getProtectHP()).toBe(mecha!.getTalentParam().paramIntArr[0]);
});

test('a dying mushroom takes the merged row with it', () => {
  const world = helped('tower_helpGtMachine', '50|20', [apple(30, 30), apple(30, 30)], ['mushroom', apple(1)]);
  world.end();
  expect(world.play()).toBe(RoundResult.lost);
});

test('a row of one unit isn’t merged', () => {
  const world = helped('tower_helpGtMachine', '50|20', [apple(20, 10)]);
  world.end();
  expect(world.unit(0).isMergeMecha).toBe(false);
});

test('a helper collects shells from the rear units, and gives them to units that attack', () => {
  const shell = apple(9, 1, shelled);
  const world = helped('tower_helpYouzi', '2|2|3|4', [shell, apple(9), shell, shell], [apple(9)]);
  const { battle } = world;
  world.end();
  const shells = () => battle.getAlivePlants(true).map((unit) => unit.isHaveGuoKeBuff());
  expect([shells(), battle.helper!.getOtherTime()]).toEqual([[true, false, false, false], 4]);
  const front = world.unit(1);
  for (let i = 0; i < 5; i++) world.tell({ eventTime: Attack, plant: front, param: { attedPlant: null } });
  expect([shells()[1], strengthOf(front), battle.helper!.getOtherTime()]).toEqual([true, [13, 25], 0]);
  battle.left.clearTempPlant();
  world.end();
  expect(battle.helper!.getOtherTime()).toBe(0);
});

test('a helper pulls the fifth enemy to the front, if there is one', () => {
  const five = helped('tower_helpSpider', '3|2', apples(1), [...apples(4), apple(50, 7)]);
  five.begin(GameBeginPre);
  expect([five.row(false), five.unit(0, false).spider_harm_times]).toEqual([
    [50, 9, 9, 9, 9],
    { times: 3, validCount: 2 },
  ]);
  const four = helped('tower_helpSpider', '3|2', apples(1), apples(4));
  four.begin(GameBeginPre);
  expect(four.row(false)).toEqual([9, 9, 9, 9]);
});

test('a helper brings a zombie for each of the first units that fall', () => {
  const world = helped('tower_helpBurnfruits', '1|2|50|50|2', [apple(10, 8), apple(20, 6), apple(4), apple(4)]);
  const { battle } = world;
  world.end();
  const kill = (unit: ReturnType<typeof world.unit>): void => {
    battle.clock.run(unit.chuSi(null));
    world.run();
  };
  const [first, second, third] = [0, 1, 2].map((place) => world.unit(place));
  kill(first!);
  expect(world.board()).toMatch(/^zombie6 7\/5/);
  kill(battle.getAlivePlants(true)[0]!);
  expect(world.board()).not.toContain('zombie6');
  kill(second!);
  kill(third!);
  expect(world.board().match(/zombie6/g)).toHaveLength(1);
});

test('a helper also brings a zombie for a unit that a splash has killed', () => {
  const world = helped('tower_helpBurnfruits', '1|2|50|50|2', [apple(50), apple(4, 8)], [apple(99, 10)]);
  world.end();
  const [mate, victim] = [world.unit(0), world.unit(1)];
  world.tell({ eventTime: SkillTime.SelfDie, plant: victim, param: { isFromConvallaria: mate } });
  expect(world.board()).not.toContain('zombie6');
  const foe = world.unit(0, false);
  const splash = { time: -1, attOff: [100], attNum: 1, maxAtt: -1 };
  foe.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Temp);
  foe.attSputtering(mate);
  world.run();
  expect(world.board()).toBe('zombie6 4/5, apple 50/1');
});

test('a helper acts once as a fight begins, with the first wave of its side', () => {
  const world = helped('tower_helpPitaya', '50', apples(1), [apple(9), apple(1), apple(40)]);
  world.begin(GameBegin, [1, 2]);
  expect(world.row(false)).toEqual([9, 1, 40]);
  world.begin();
  expect(world.row(false)).toEqual([5, 0, 20]);
});

test('several shots of a helper at one enemy count as one hit', () => {
  const world = helped('tower_helpLianPeng', '3|5', apples(1), [apple(99)]);
  const hurts = world.events();
  world.begin();
  expect(world.row(false)).toEqual([84]);
  expect(hurts.filter(({ eventTime }) => eventTime === SkillTime.SelfHunt)).toHaveLength(1);
});

test('a helper hits and silences the first enemies', () => {
  const world = helped('tower_helpPapaya', '2|4|0|3', apples(1), apples(3, 9));
  world.begin();
  expect([0, 1, 2].map((place) => world.unit(place, false).silenceRound)).toEqual([3, 3, 0]);
  expect(world.row(false)).toEqual([5, 5, 9]);
});

test('a helper strengthens units whose skills have done enough damage', () => {
  const world = helped('tower_helpBBSeed', '50|1|2', [{ corn: { baseData: { hp: 9, att: 1 } } }, apple(9)]);
  const hurt = (place: number, attNum: number): void => {
    const param = { skillAttackTimes: 3, attNum, isPlantSkill: true };
    world.tell({ eventTime: SkillTime.SkillHurt, plant: world.unit(place), param });
  };
  hurt(0, 16);
  expect(world.row()).toEqual([9, 9]);
  hurt(0, 40);
  hurt(1, 40);
  expect([strengthOf(world.unit(0)), world.row()]).toEqual([
    [3, 13],
    [13, 9],
  ]);
});

test('a helper lets the first unit also strike behind its target', () => {
  const world = helped('tower_helpAgave', '1|50|2|0', [apple(99, 10), apple(99, 10)], apples(3, 99));
  world.end();
  expect([0, 1].map((place) => world.unit(place).getMaxXiGuaZiParam().attOff)).toEqual([[50, 50], []]);
});
