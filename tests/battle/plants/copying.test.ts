import { expect, test } from 'vitest';
import { giveUp } from '#src/battle/talents/giveUp';
import { PlantTool } from '#src/battle/units/PlantTool';
import { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { fight } from '#tests/kit/fight';
import { type Garden, garden, unit } from './garden';

const carried = ({ left }: Garden, place: number): string => ActionPlant[left.buyedPlants[place]!.getCopyActionType()]!;

/** A preparation with a copying plant in the third place, which may copy once. */
function copying(first: Parameters<typeof garden>[0]): Garden {
  const made = garden([...first, null]);
  made.buy('copy', first.length);
  return made;
}

test.each([
  ['a fruit', [unit('nut'), unit('juzi')], 'juzi'],
  ['the next one, though a place is empty', [unit('juzi'), null], 'juzi'],
  ['no other school', [unit('juzi'), unit('nut')], 'copy'],
  ['no all-round unit', [unit('juzi'), unit('luoshi')], 'copy'],
  ['nobody', [null, null], 'copy'],
])('the copying plant copies %s', (_, row, kind) => {
  expect(carried(copying(row), 2)).toBe(kind);
});

test('the copying plant acts like its fruit, with the same numbers, and the fruit acts as before', () => {
  const made = copying([unit('nut'), unit('juzi')]);
  made.moment(SkillTime.EndBeiZhan);
  expect(made.board()).toBe('nut 6/2, juzi 6/2, copy 5/5');
});

test('a copy of a bale swallows without a limit if the bale has none', () => {
  const { tables } = fight().battle.world;
  const skill = (id: number) => ({ ...tables.skill(id)!, ...(id === ActionPlant.bale && { Lv1Skill: '100|0' }) });
  const tool = new PlantTool({ ...tables, skill });
  const made = garden([unit('bale'), null], { world: { tool } });
  made.buy('copy', 1);
  made.buy('taozi', 2);
  expect(made.left.shopPlants.slice(0, 2).map(({ plantData }) => plantData)).toEqual([null, null]);
});

test('the copying plant becomes itself again when its fruit moves away, and copies another one when it may', () => {
  const made = copying([unit('juzi'), unit('taozi')]);
  const { left, world } = made;
  const steps = [carried(made, 2)];
  const move = (from: number, to: number) => {
    left.moveUnit(from, to);
    world.run();
    steps.push(carried(made, 2));
  };
  move(0, 1);
  // It has copied once in this preparation.
  made.sell(0);
  steps.push(carried(made, 2));
  left.clearTempPlant();
  world.tell({ eventTime: SkillTime.GameBeginPre, param: [2] });
  steps.push(carried(made, 2));
  made.sell(1);
  steps.push(carried(made, 2));
  expect(steps).toEqual(['taozi', 'copy', 'copy', 'juzi', 'copy']);
  expect(Object.keys(left.buyedPlants[2]!).sort()).toEqual(
    Object.keys(world.battle.createUnit({ name: 'copy' }, true)!).sort(),
  );
});

test('the copying plant becomes itself again when a talent has given its fruit up', () => {
  const made = copying([unit('nut'), unit('juzi')]);
  const steps = [carried(made, 2)];
  made.battle.clock.run(giveUp(made.left.buyedPlants[1]!, ([heir]) => heir));
  made.world.run();
  expect([...steps, carried(made, 2)]).toEqual(['juzi', 'copy']);
});

test('a super copying plant may copy once more in a preparation, also while it carries a fruit', () => {
  const { left, world } = copying([unit('nut'), unit('juzi')]);
  const copy = left.buyedPlants[2]!;
  const before = copy.getBeizhanMaxSkillCount();
  for (let copies = 0; copies < 3; copies++) copy.eatLSJToLevelUp();
  world.run();
  expect([copy.isSuperPlant(), copy.getBeizhanMaxSkillCount()]).toEqual([true, before + 1]);
});

test('a stored run keeps the copied fruit, also after that fruit has merged into another one', () => {
  const made = copying([unit('juzi'), unit('grape')]);
  made.feed('shuazi', 0);
  const [, grape, copy] = made.left.buyedPlants;
  const before = [carried(made, 2), copy!.beizhanSkillCount, copy!.getHp()];
  const again = garden(made.battle.getSaveData().plantLeftData.map((record) => record && { [record.name]: record }));
  expect([carried(again, 2), again.left.buyedPlants[2]!.beizhanSkillCount]).toEqual(before.slice(0, 2));
  const other = made.battle.createUnit({ name: 'grape' }, true)!;
  made.left.buyedPlants[0] = other;
  made.battle.clock.run(other.eatSelfToLevelUp(grape!, false));
  made.world.run();
  expect(copy!.getOtherData()).toMatchObject({ copyIndex: 0 });
});

test('a copy of a copy breathes fire, too', () => {
  const world = fight({ left: [unit('pitaya'), unit('copy'), unit('copy')], right: [unit('apple', 99)] });
  world.stand();
  for (const eventTime of [SkillTime.GameBeginPre, SkillTime.GameBegin] as const)
    for (const place of [0, 1, 2]) world.tell({ eventTime, param: [place] });
  const [harm] = world.unit(0).getSkillData();
  expect(world.unit(0, false).getHp()).toBe(99 - 3 * harm!);
});

test('a skill that is copied as a fight begins acts at once if its moment has already come', () => {
  const world = fight({ left: ['spider', 'copy'], right: [unit('apple', 99), unit('apple', 99)] }).stand();
  const [spider, copy] = [world.unit(0), world.unit(1)];
  spider.plantCategories = PlantCategories.Guo;
  world.tell({ eventTime: SkillTime.GameBeginPre, param: [1] });
  const caught = world.battle.getAllPlants(false).filter((foe) => foe!.spider_harm_times.times > 0);
  expect([copy.getCopyActionType(), caught.length > 0]).toEqual([ActionPlant.spider, true]);
});

test('the copying plant wears the skin of its fruit', () => {
  const made = copying([{ pitaya: { plantSkin: 101 } }, null]);
  const copy = made.left.buyedPlants[2]!;
  const worn = [copy.skin];
  made.sell(0);
  expect([...worn, copy.skin]).toEqual([101, 0]);
});
