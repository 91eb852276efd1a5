import { expect, test, vi } from 'vitest';
import { emptySlot } from '#src/battle/core/side/slots';
import { giveTalent, type TalentRecord } from '#src/battle/talents/matchTalents';
import type { RoomTalent } from '#src/battle/talents/room/RoomTalent';
import { roomTalent, talentSaveOf } from '#src/battle/talents/roomSaves';
import { ActionPlant } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { TalentType } from '#src/enums/talents';
import { fight } from '#tests/kit/fight';
import { preparation } from './preparation';

test('as a preparation ends, one talent gives the foremost unit a shell, another strengthens both ends', () => {
  const envoy = preparation({ name: 'guoKeShiZhe' }, ['hg', 'hg']);
  envoy.end();
  expect(envoy.shells()).toEqual([true, false, null, null, null]);
  const growth = preparation({ name: 'wuXianShengZhang' }, ['hg', 'hg', 'nut']);
  growth.end();
  expect(growth.gains().slice(0, 3)).toEqual(['1|0', '0|0', '1|0']);
  const alone = preparation({ name: 'wuXianShengZhang', numbers: [1, 2] }, ['hg']);
  alone.end();
  expect(alone.gains()[0]).toBe('2|4');
});

test('a luoshi, which keeps what it eats, doesn’t keep the shell that a talent gives it for one fight', () => {
  const world = fight({ left: [{ luoshi: { cultivateLV: 16 } }] }).prepare();
  giveTalent(world.battle, true, { name: 'guoKeShiZhe' });
  world.tell({ eventTime: SkillTime.EndBeiZhan });
  const shells = [world.unit(0).isHaveGuoKeBuff()];
  world.battle.left.clearTempPlant();
  expect([...shells, world.unit(0).isHaveGuoKeBuff()]).toEqual([true, false]);
});

test('one talent pays for sales in the next round, up to a limit, another one strengthens the shop', () => {
  const dealer = preparation({ name: 'shuiGuoFanZi', numbers: [2] }, ['hg', 'hg', 'hg', 'nut']);
  for (const place of [0, 1, 2]) dealer.settled(dealer.side.sellUnit(place));
  const { sunshine } = dealer.purse;
  dealer.begin(1);
  expect([dealer.purse.sunshine - sunshine, dealer.talent.state.count]).toEqual([2, 0]);

  const convertor = preparation({ name: 'guoShiZhuanHuaZhe', numbers: [1, 2, 3] });
  const { stage } = convertor.battle;
  const [sent, heard] = [vi.spyOn(stage, 'toOffer'), vi.spyOn(stage, 'sound')];
  convertor.settled(convertor.side.sellUnit(0));
  expect([sent.mock.calls.length, convertor.side.shopPlants.some(({ muteTouch }) => muteTouch)]).toEqual([3, false]);
  const sum = (key: 'att' | 'hp') =>
    convertor.side.shopPlants.reduce((all, { plantData }) => all + (plantData?.[key] ?? 0), 0);
  expect([sum('att'), sum('hp')]).toEqual([3, 6]);
  // With nothing to strengthen, the talent keeps still.
  for (const slot of convertor.side.shopPlants) slot.plantData = null;
  heard.mockClear();
  convertor.settled(convertor.side.sellUnit(1));
  expect(heard).not.toHaveBeenCalledWith('talent/guoShiZhuanHuaZhe');
});

test('every third plant that is bought grows, also when it joins its kind, and the count outlasts the round', () => {
  const { begin, gains, settled, side, talent } = preparation({ name: 'chaoJiHuiYuan', numbers: [3, 5, 5] }, ['hg']);
  const buy = (round: number): void => {
    begin(round);
    side.shopPlants[0]!.plantData = { action: ActionPlant.hg, cultivateLV: 1, hp: 0, att: 0 };
    settled(side.buyPlant(0, 0));
  };
  buy(0);
  buy(1);
  expect(gains()[0]).toBe('2|2');
  buy(1);
  expect(gains()[0]).toBe('8|8');
  expect(talent.state.count).toBe(3);
});

test('a grass that is bought for a free place leaves the gift for its purchase to the unit that it joins', () => {
  const [plain, given] = [0, 50].map((gift) => {
    const world = fight({ left: ['hg', null], world: { run: { getJBNum: () => 3 } } }).prepare();
    const { left } = world.battle;
    giveTalent(world.battle, true, { name: 'chaoJiHuiYuan', numbers: [1, gift, gift] });
    left.shopPlants = [emptySlot({ action: ActionPlant.parasiticgrass, cultivateLV: 1, hp: 0, att: 0 })];
    left.buyPlant(0, 1);
    world.run();
    return world.unit(0).getAtt();
  });
  expect(given! - plain!).toBe(50);
});

test.each([
  ['the weakest', 0, 2],
  ['the one with the strongest attack', 2, 1],
  ['the last', 3, 3],
  ['the foremost', 4, 0],
])('the sniper shoots %s', (_whom, count, place) => {
  const right = [
    [9, 0],
    [9, 9],
    [0, 0],
    [9, 0],
  ].map(([hp = 0, att = 0]) => ({ hg: { buffData: { hp, att } } }));
  const { battle } = fight({ left: ['hg'], right });
  giveTalent(battle, true, { name: 'juJiZhiWang', count, numbers: [1] });
  expect(battle.left.talent!.plan()!.targets).toEqual([battle.right.buyedPlants[place]]);
});

test('the smuggler talent changes the prices of refreshes and plants', () => {
  const { purse, settled, side } = preparation({ name: 'zouSiDaHeng', numbers: [-1, 1] });
  settled(side.buyRefresh());
  expect(purse.sunshine).toBe(18);
  settled(side.buyPlant(0, 2));
  expect(purse.sunshine).toBe(16);
});

test.each([
  ['', '1', { plant: 0, refresh: 1 }],
  ['1|2', '3', { plant: 0, refresh: 3 }],
])('the smuggler talent changes no price for which its table has no single number: %j, %j', (n, m, prices) => {
  const { battle, talent } = preparation({ name: 'zouSiDaHeng' });
  const row = battle.world.tables.roomTalent(TalentType.zouSiDaHeng)!;
  vi.spyOn(battle.world.tables, 'roomTalent').mockReturnValue({ ...row, para_n: n, para_m: m });
  expect(talent.surcharge()).toEqual(prices);
});

test('the luck talent brings sunshine in even rounds', () => {
  const { begin, purse } = preparation({ name: 'zouYunDaWang', numbers: [3] });
  const seen = [0, 1, 2, 3].map((round) => {
    begin(round);
    return purse.sunshine;
  });
  expect(seen).toEqual([20, 23, 23, 26]);
});

test('a talent trades lives for sunshine while enough lives are left', () => {
  const { purse, use } = preparation({ name: 'xiShengZhe', numbers: [3, 4] });
  expect([use(), use(), purse.sunshine, purse.lives]).toEqual([null, '每回合只能使用一次', 24, 7]);
  const poor = preparation({ name: 'xiShengZhe', numbers: [10, 4] });
  expect([poor.use(), poor.purse.lives]).toEqual(['血量不足，至少血量要大于10', 10]);
});

test('fertilizer strengthens units at places where one fell in the last fight, until the row is changed', () => {
  const record: TalentRecord = { name: 'feiLiaoZhiZaoShang', numbers: [3, 100, 50], facts: [1, 3] };
  const { gains, purse, side, use } = preparation(record);
  const nut = side.buyedPlants[1]!;
  const [att, hp] = [nut.getAtt(), nut.getHp()];
  expect([use(), purse.sunshine]).toEqual([null, 17]);
  expect(gains().slice(0, 2)).toEqual(['0|0', `${att}|${Math.ceil(hp / 2)}`]);
  expect(use()).toBe('每回合只能使用一次该天赋');

  const changed = preparation(record);
  changed.settled(changed.side.moveUnit(0, 2));
  expect(changed.use()).toBe('调整阵容后无法使用该天赋！');
  changed.begin(1);
  expect(changed.use()).toBeNull();
});

test('a shell that is bought comes back in every fight', () => {
  const { purse, shells, side, talent, use } = preparation({ name: 'guoKeZhuanHuaZhe', numbers: [5] }, ['hg', 'hg']);
  expect([use(1), purse.sunshine, side.buyedPlants[1]!.isHaveGuoKe_forever]).toEqual([null, 15, true]);
  expect(shells()).toEqual([false, true, null, null, null]);
  expect([talent.refusal(), use(0)]).toEqual(['天赋已经发动过了!', '每回合只能使用一次']);
});

test('a shell isn’t sold a second time to a unit that has it for good', () => {
  const { begin, talent, use } = preparation({ name: 'guoKeZhuanHuaZhe', numbers: [5] }, ['hg', 'hg']);
  use(1);
  begin(1);
  expect((talent as RoomTalent).choices()!.map(({ place }) => place)).toEqual([0]);
});

test('the price of a shell matters only once a unit is chosen', () => {
  const { talent, use } = preparation({ name: 'guoKeZhuanHuaZhe', numbers: [50] }, ['hg']);
  expect([talent.refusal(), use(0)]).toEqual([null, '阳光不足']);
});

test('the can master sells a can while there is room, and what the first eaten can gives lasts for the run', () => {
  const { purse, side, talent, use } = preparation({ name: 'guanTouDaShi', numbers: [3] });
  expect([use(), purse.sunshine, side.guanTouFoods.length]).toEqual([null, 17, 1]);
  expect([talent.keepsCan(), talent.keepsCan()]).toEqual([true, false]);
  const full = preparation({ name: 'guanTouDaShi', numbers: [3] });
  while (full.side.putGT({ name: 'guantou_suan' }) >= 0);
  expect([full.use(), full.purse.sunshine]).toEqual(['备战席罐头数量已满', 20]);
});

test('a unit sacrificed by a talent leaves its strength to another one', () => {
  const { gains, purse, side, use } = preparation({ name: 'yiHunDaFa', numbers: [2] });
  const [hg] = side.buyedPlants;
  const given = `${hg!.getAtt()}|${hg!.getHp()}`;
  expect([use(0), purse.sunshine, side.buyedPlants[0]]).toEqual([null, 22, null]);
  expect(gains()[1]).toBe(given);
  expect(use(1)).toBe('天赋已经发动过了!');
  expect(preparation({ name: 'yiHunDaFa' }, ['hg']).use()).toBe('使用本天赋场上至少要有2个精灵');
});

test('a talent makes a unit super at once, and its light flies to the unit afterwards', () => {
  const { battle, side, use } = preparation({ name: 'jinSeChuanShuo' });
  const [unit] = side.buyedPlants;
  const shot = vi.spyOn(battle.stage, 'shot').mockImplementation((_from, to) => Number(to.isSuperPlant()));
  expect([use(0), shot.mock.calls.map(([, to]) => to), shot.mock.results[0]!.value]).toEqual([null, [unit], 1]);
});

test('a stored talent comes back as it was', () => {
  const { battle, talent } = preparation({ name: 'jinSeChuanShuo', round: 4, uses: 1 });
  const save = talentSaveOf(talent);
  expect(save).toEqual({ id: TalentType.jinSeChuanShuo, currentRoundId: 5, useCount: 1, triggerCount: 0 });
  giveTalent(battle, true, roomTalent(TalentType.jinSeChuanShuo, 6, save));
  expect(battle.left.useTalent()).toBe('天赋已经发动过了!');
  expect(roomTalent(0, 1)).toBeNull();
});
