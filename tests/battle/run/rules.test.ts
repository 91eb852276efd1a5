import { expect, test, vi } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffCardType } from '#src/enums/BuffCardType';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { runWorld } from './fixture';

const { won, lost, drawn } = RoundResult;

test('sunshine changes at once, and the server hears of it', async () => {
  const { hub, server, pass } = await runWorld();
  hub.resetGameData();
  const raised = vi.spyOn(hub.battle, 'PlantEvent');
  hub.subJBNum({ subNum: 3, formChannel: SUNCHANGE_CHANNEL.buyPlant, plantID: 5 });
  hub.subJBNum({ subNum: -2 });
  hub.subJBNum({ subNum: 20 });
  hub.setJBNum(15);
  expect([hub.getJBNum(), hub.costYgNum]).toEqual([15, { 0: 23 }]);
  const spent = raised.mock.calls.map(([event]) => [event.eventTime, event.param]);
  expect(spent).toEqual([3, -2, 20].map((sum) => [SkillTime.CostSunshine, sum]));
  await pass(100);
  expect(server.to('prepare/addSunshineV1').map(({ body }) => body.num)).toEqual([-3, 2, -20]);
  expect(server.to('prepare/setSunshineV1').map(({ body }) => body.num)).toEqual([15]);
});

test.each<[string, RoundResult[], RoundResult, number]>([
  ['a defeat costs what the round costs', Array(8).fill(won), lost, 3],
  ['the first draw is free', Array(8).fill(won), drawn, 0],
  ['the second one isn’t', [drawn, ...Array(7).fill(won)], drawn, 1],
  ['a victory costs nothing', [], won, 0],
])('lives: %s', async (_what, results, result, cost) => {
  const { hub } = await runWorld();
  hub.resetGameData();
  hub.roundData = [...results];
  hub.settRoundType(result);
  expect([hub.takeRoundLives(result), hub.getLifeNum()]).toEqual([cost, 10 - cost]);
});

test('the leaf armour is used up when it saves a life, not when the cost of a defeat is looked up', async () => {
  const held = { [BuffCardType.LvYeHujia]: 2 } as Record<BuffCardType, number>;
  const buffCards = {
    getBuff: (type: BuffCardType) => (held[type] > 0 ? {} : null),
    useBuff: (type: BuffCardType) => held[type]-- > 0,
  };
  const { hub } = await runWorld({ upper: { buffCards } });
  hub.resetGameData();
  for (const result of [lost, won, lost]) {
    hub.settRoundType(result);
    hub.getFailFinghtOverSubHp(undefined, -1);
    hub.takeRoundLives(result);
  }
  expect([held[BuffCardType.LvYeHujia], hub.getLifeNum()]).toEqual([0, 10]);
});

test.each([
  ['a defeat costs no lives', lost, 0],
  ['a draw costs as many as later', drawn, 1],
])('in a player’s very first run %s', async (_what, result, cost) => {
  const { hub } = await runWorld({ save: { roundAllNum: 0 } });
  hub.resetGameData();
  hub.roundData = [drawn, ...Array(7).fill(won)];
  hub.settRoundType(result);
  expect(hub.takeRoundLives(result)).toBe(cost);
});

test.each<[GAMEMODE, number, number]>([
  [GAMEMODE.nomal, 9, 10],
  [GAMEMODE.worldBoss, 20, 10],
  [GAMEMODE.test, 1000, 10],
  [GAMEMODE.teach, 30, 10],
  [GAMEMODE.chanllenge, 10, 10],
  [GAMEMODE.prepare1v1, 20, 10],
])('mode %s begins with %s sunshine and %s lives', async (mode, sunshine, lives) => {
  const { hub } = await runWorld({ mode });
  hub.resetGameData();
  expect([hub.getJBNum(), hub.getLifeNum()]).toEqual([sunshine, lives]);
});

test('a lesson begins with its own row', async () => {
  const { hub, board } = await runWorld({ mode: GAMEMODE.teach });
  hub.resetGameData();
  expect(board()).toMatch(/^apple \S+, -, -, blueberry \S+, juzi \S+$/);
});

test.each<[string, GAMEMODE, number, object, boolean]>([
  ['lives can’t be added', GAMEMODE.nomal, 8, {}, false],
  ['one revival', GAMEMODE.nomal, 9, {}, true],
  ['no second one', GAMEMODE.nomal, 9, { resurgence: 1 }, false],
  ['one sunshine card a round', GAMEMODE.nomal, 10, { RoundGetYgNum: 1 }, false],
  ['sunshine is kept in an adventure', GAMEMODE.nomal, 11, {}, true],
  ['but not in the tower', GAMEMODE.tower, 11, {}, false],
])('help in a run: %s', async (_what, mode, item, used, canUse) => {
  const { hub } = await runWorld({ mode });
  hub.resetGameData();
  Object.assign(hub, used);
  expect(hub.checkCanUseProp(item).canUse).toBe(canUse);
});

test.each([
  [{ error: 0 }, true, []],
  [{ error: 4, msg: '已领取' }, false, ['已领取']],
])('the free plant for newcomers is granted only if the server agrees: %o', async (reply, isGranted, told) => {
  const { hub, server, pass, toasts } = await runWorld();
  server.answer('card/getNewPersonRewardV1', reply);
  const done = vi.fn();
  hub.getNewUserPlantFuli(ActionPlant.apple, done);
  await pass(100);
  expect([done.mock.calls, toasts]).toEqual([[[isGranted]], told]);
});

test('a unit’s strength can be told from its record', async () => {
  const { hub } = await runWorld({ cards: { [ActionPlant.apple]: 2 } });
  const record = { name: 'apple', eatNum: 2, eatLSJNum: 1, cultivateLV: 3, buffData: { hp: 4, att: 1 } } as const;
  const { hp, att } = hub.getCultivatePlantInfo(ActionPlant.apple, 3);
  expect(hub.calcPlantAttHp(record, true, null, 2)).toEqual({ hp: hp + 9, att: att + 6, baseHp: hp, baseAtt: att });
  const gained = { ...record, baseOtherData: { hp: 10, att: 20 }, eatGrowth: 7 };
  expect(hub.calcPlantAttHp(gained, true, null, 2)).toMatchObject({ hp: hp + 21, att: att + 28 });
  expect(hub.calcPlantAttHp({ name: 'apple' })).toMatchObject(hub.getCultivatePlantInfo(ActionPlant.apple, 2));
});
