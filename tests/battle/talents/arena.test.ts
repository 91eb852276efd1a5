import { expect, test } from 'vitest';
import { sheets } from '#content/sheets';
import { serverBattle } from '#src/battle/core/record/computeFight';
import type { FoodName } from '#src/battle/foods/Food';
import * as talentCans from '#src/battle/foods/talentCans';
import type { ArenaTalent } from '#src/battle/talents/arena/ArenaTalent';
import { arenaSaveOf, arenaTalent, isTalentOver, stolenSunshine, withoutOldCans } from '#src/battle/talents/arenaSaves';
import { giveTalent, type TalentName, type TalentRecord } from '#src/battle/talents/matchTalents';
import { levelNumbers } from '#src/battle/talents/numbers';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { FoodType, SkillTime } from '#src/enums/skill';
import { battleTalentID } from '#src/enums/talents';
import { preparation } from './preparation';

/** Feeds the talent's can to the unit at this place of the row. */
const feed = ({ settled, side }: ReturnType<typeof preparation>, place = 0) => settled(side.feedCan(0, place));

test.each<[TalentRecord, sunshine: number]>([
  [{ name: 'sfby', numbers: [3, 5], facts: [1] }, 3],
  [{ name: 'sfby', numbers: [3, 5], facts: [0] }, 5],
  [{ name: 'sfby', numbers: [3, 5], facts: [2] }, 0],
  [{ name: 'ygss', numbers: [2, 5], facts: [2] }, 4],
  [{ name: 'ygss', numbers: [2, 5], facts: [3] }, 5],
  [{ name: 'ygss', numbers: [2, 5] }, 0],
  [{ name: 'qgqs', numbers: [4] }, 4],
])('%o pays once, in the round after it was picked', (record, sunshine) => {
  const { begin, purse, use } = preparation(record);
  expect([use(), purse.sunshine]).toEqual([null, 20]);
  const seen = [0, 1, 1, 2].map((round) => {
    begin(round);
    return purse.sunshine - 20;
  });
  expect(seen).toEqual([0, sunshine, sunshine, sunshine]);
});

test('a jar saves up the worth of the sales in its first round, and pays it out in the next one', () => {
  const { begin, purse, settled, side, talent } = preparation({ name: 'ddys', numbers: [2, 5] }, [
    'hg',
    'hg',
    'hg',
    'hg',
  ]);
  for (const place of [0, 1, 2]) settled(side.sellUnit(place));
  const { sunshine } = purse;
  purse.round = 1;
  settled(side.sellUnit(3));
  begin(1);
  expect([talent.state.uses, purse.sunshine - sunshine]).toEqual([1, 5 + 1]);
});

test('talents for sunshine, free refreshes and free foods act at once, the last one only if there is a food', () => {
  const sun = preparation({ name: 'rrzt', numbers: [8] });
  expect([sun.use(), sun.use(), sun.purse.sunshine]).toEqual([null, '天赋已经发动过了!', 28]);
  const refreshes = preparation({ name: 'wxgd', numbers: [3] });
  expect([refreshes.use(), refreshes.run.freeRefreshShopCount]).toEqual([null, 3]);
  const foods = preparation({ name: 'tjxj', numbers: [2] });
  expect([foods.use(), foods.run.skillFreeNum]).toEqual([null, 2]);
  const none = preparation({ name: 'tjxj', numbers: [2] });
  none.side.shopFoods = [];
  expect([none.use(), none.run.skillFreeNum, none.talent.state.uses]).toEqual(['商店里没有道具', 0, 0]);
});

test('what a talent gives units for the coming fight reaches the server with their row', () => {
  const given = (name: TalentName, numbers: number[]) => {
    const { battle, side, use } = preparation({ name, numbers }, ['hg', 'hg', null, 'hg']);
    use();
    const row = side.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null);
    const there = serverBattle(battle.world, row, []);
    there.resetAllPlantProtectHP();
    return there.getAlivePlants();
  };
  const count = (units: ReturnType<typeof given>, state: FoodType) =>
    units.filter((unit) => unit.getFoodDataIsHaveType(state)).length;
  expect(given('jdfy', [2]).filter((unit) => unit.isHaveGuoKeBuff())).toHaveLength(2);
  expect(count(given('qshs', [1]), FoodType.shiZiJia)).toBe(1);
  expect(count(given('jzht', [9]), FoodType.goldenbellcover)).toBe(3);
  expect(given('tbtq', [4]).map((unit) => unit.getProtectHP())).toEqual([4, 4, 4]);
});

test('talents bring a copy of a unit on the board, or a plant of high tiers, with every few refreshes', () => {
  const regulars = preparation({ name: 'gjcs', numbers: [2, 1] }, ['pear']);
  const counts = [1, 2, 3, 4].map(() => regulars.side.refreshShop(true).byTalent.length);
  expect(counts).toEqual([0, 1, 0, 0]);

  const grown = preparation({ name: 'gjcs', numbers: [1, 1] }, [{ pear: { cultivateLV: 4 } }]);
  const { first } = grown.side.refreshShop(true);
  expect(first.map(({ place }) => grown.side.shopPlants[place]!.plantData)).toMatchObject([
    { action: ActionPlant.pear, cultivateLV: 4 },
  ]);

  const cards = { apple: [1, 9], hg: [1, 9], papaya: [5, 1], spider: [6, 1] } as const;
  const chosen = preparation({ name: 'gjxz', numbers: [1, 1] }, ['hg'], cards);
  const brought = chosen.side
    .refreshShop(true)
    .byTalent.map((place) => chosen.side.shopPlants[place]!.plantData!.action);
  expect(new Set(brought)).toEqual(new Set([ActionPlant.papaya, ActionPlant.spider]));
  expect(chosen.side.refreshShop(true).byTalent).toEqual([]);
  chosen.end();
  expect(chosen.talent.state.uses).toBe(1);
});

test('a talent for the shop ends with its round', () => {
  const { begin, side } = preparation({ name: 'gjcs', numbers: [1, 9] }, ['pear']);
  expect(side.refreshShop(true).byTalent).toHaveLength(1);
  begin(1);
  expect(side.refreshShop(true).byTalent).toEqual([]);
});

const numbersOf = (name: keyof typeof battleTalentID, level: number) =>
  levelNumbers(
    sheets.battle1V1Talent_battle1v1Talent.find(({ id }) => id === battleTalentID[name]),
    level,
  );

test('a player who comes back with the can of their talent has used it, and gets no second one', () => {
  const { side, talent, use } = preparation({ name: 'cjmx' });
  side.putGT({ name: 'guantou_lvToSuperFood', gtlv: 1 });
  expect([use(), talent.state.uses, side.guanTouFoods.filter(Boolean).length]).toEqual([null, 1, 1]);
});

test.each<[TalentName, FoodName]>([
  ['cjmx', 'guantou_lvToSuperFood'],
  ['yghj', 'guantou_yghj'],
])('where vegetables have filled all places, the can of %s comes once the first of theirs is eaten', (name, can) => {
  const cards = { tomato: [1, 1], potato: [1, 1], spinach: [1, 1], dasuan: [1, 1], yangcong: [1, 1] } as const;
  const { begin, settled, side, use } = preparation({ name }, Object.keys(cards) as PlantName[], cards);
  begin(0);
  expect([use(), side.freeCanPlace]).toEqual([null, -1]);
  const after = [3, 4].map((place) => {
    settled(side.feedCan(place, 0));
    return side.getGT(place)?.name;
  });
  expect(after).toEqual([can, undefined]);
});

test('the unit that eats the can of the star talent is super and stronger for good', () => {
  const star = preparation({ name: 'cjmx', level: 2 });
  star.use();
  feed(star);
  const [unit] = star.side.buyedPlants;
  const [att, hp] = numbersOf('cjmx', 2);
  expect([unit!.isSuperPlant(), unit!.getPlatData().buffData]).toEqual([true, { hp, att }]);
});

test('a soul can moves the strength of its eater to the foremost other unit, if there is one', () => {
  const moved = preparation({ name: 'yhms', level: 1 });
  const [hgUnit] = moved.side.buyedPlants;
  const worth = `${hgUnit!.getAtt()}|${hgUnit!.getHp()}`;
  moved.use();
  feed(moved);
  const [sunshine] = numbersOf('yhms', 1);
  expect([moved.purse.sunshine, moved.side.buyedPlants[0], moved.gains()[1]]).toEqual([20 + sunshine!, null, worth]);
  const alone = preparation({ name: 'yhms' }, ['hg']);
  alone.use();
  expect(feed(alone)).toEqual({ tip: '精灵不足，无法使用' });
});

test('the unit that ate the can gets a shield from spent sunshine: one step a purchase, up to a limit', () => {
  const guarded = preparation({ name: 'yghj', numbers: [5, 2, 5] }, ['hg', 'hg']);
  const { settled, side, talent } = guarded;
  const spend = (param: number) => {
    guarded.battle.PlantEvent({ eventTime: SkillTime.CostSunshine, param });
    settled(null);
    return side.buyedPlants[1]!.getProtectHP();
  };
  guarded.use();
  expect([spend(9), talent.state.uses]).toEqual([0, 0]);
  // After a reload the talent is used again, but it brings no second can.
  guarded.use();
  feed(guarded, 1);
  guarded.use();
  expect(side.guanTouFoods.filter(Boolean)).toEqual([]);
  expect([3, 3, -9, 12, 1, 1, 1].map(spend)).toEqual([0, 2, 2, 4, 6, 6, 6]);
  expect(talent.state.facts[0]).toBe(ActionPlant.hg);
  guarded.end();
  expect(talent.state.uses).toBe(1);
});

test('the text of a transforming talent names the plant that comes', () => {
  const named: [TalentName, PlantName][] = [
    ['hdcy', 'youzi'],
    ['lyhm', 'redMG'],
    ['wjlz', 'lianpeng'],
    ['hljs', 'pitaya'],
    ['zsgj', 'spider'],
  ];
  for (const [name, into] of named) {
    const { battle, side, use } = preparation({ name, level: 1 });
    use();
    const { iteminfo } = side.getGT(0)!.info;
    side.feedCan(0, 0);
    giveTalent(battle, true, { name });
    expect(side.talent!.plan()!.summons![0]!.name).toBe(into);
    expect(iteminfo).toContain(`#${sheets.Card_card.find(({ cardID }) => cardID === ActionPlant[into])!.cardName}#`);
  }
});

test('an arena talent comes back from its save as it was', () => {
  const { battle, settled, side, talent } = preparation({ name: 'ddys', numbers: [2, 9], level: 2, round: 0 });
  settled(side.sellUnit(0));
  const save = arenaSaveOf(talent as ArenaTalent);
  expect(save).toEqual({ id: battleTalentID.ddys, round: 0, lv: 2, param: 1, luncher: false });
  giveTalent(battle, true, arenaTalent(save));
  expect(side.talent!.state).toMatchObject({ name: 'ddys', level: 2, count: 1, uses: 0 });
  expect([arenaTalent(null), arenaTalent({ ...save, id: 0 }), arenaTalent({ ...save, id: 99 })]).toEqual([
    null,
    null,
    null,
  ]);
});

test('a talent whose moment was missed may be picked again, and sunshine is stolen in its round alone', () => {
  const save = { id: battleTalentID.tjxj, round: 3, lv: 1, param: null, luncher: false };
  expect([3, 4].map((round) => isTalentOver(save, round))).toEqual([false, true]);
  expect([4, 5].map((round) => isTalentOver({ ...save, id: battleTalentID.sfby }, round))).toEqual([false, true]);
  expect(isTalentOver({ ...save, luncher: true }, 3)).toBe(true);

  const robbed = { ...save, stealSum: 5, rivalRound: 4 };
  expect([4, 5].map((round) => stolenSunshine(robbed, round))).toEqual([5, 0]);
});

test('the cans of every talent are gone after its round, and others stay', () => {
  const save = { id: battleTalentID.jcyj, round: 3, lv: 1, param: null, luncher: true };
  const others = [null, { name: 'guantou_suan' as const }];
  const cans = [...Object.keys(talentCans).map((name) => ({ name: name as FoodName })), ...others];
  expect(withoutOldCans(cans, save, 3)).toEqual(cans);
  expect(withoutOldCans(cans, save, 4)).toEqual(others);
});
