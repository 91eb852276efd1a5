import { expect, test, vi } from 'vitest';
import { director } from '#engine';
import { Progress } from '#src/battle/run/Progress';
import type { UnitRecord } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { vq_common } from '#src/platform/vq_common';
import { runWorld } from './fixture';

const { won, lost } = RoundResult;

test('a run that was left in the middle of a preparation is found again', async () => {
  const cards = Object.fromEntries(['apple', 'hg', 'nut'].map((name) => [ActionPlant[name as PlantName], 3]));
  const first = await runWorld({ cards });
  first.hub.resetGameData();
  first.stand(['hg', { apple: { eatNum: 2, buffData: { hp: 3, att: 1 } } }, null, 'nut', null]);
  const { left } = first.hub.battle;
  left.refreshShop();
  left.shopPlants[1]!.suo = true;
  left.addShopPlantBuff({ hp: 1, att: 2 });
  left.putGT({ name: 'guantou_power' });
  first.hub.subJBNum({ subNum: 6 });
  first.play(1);
  const board = first.board();
  const { shopPlants, shopFoods } = left;
  expect(shopPlants.filter(({ plantData }) => plantData)).toHaveLength(3);

  const { hub, user, board: boardNow } = await runWorld({ cards, save: first.stored() });
  expect(hub.keptProgress()).toBe(Progress.begun);
  hub.resetGameData(null, null, user.getGameData());
  expect([boardNow(), hub.getJBNum(), hub.getLifeNum(), hub.getRound()]).toEqual([board, 3, 10, 0]);
  expect(hub.battle.getIsOnBeiZhan()).toBe(true);
  const found = hub.battle.left;
  expect([found.shopPlants, found.getGT(0)?.name]).toEqual([shopPlants, 'guantou_power']);
  expect(found.shopFoods.map(({ food }) => food?.name)).toEqual(shopFoods.map(({ food }) => food?.name));
});

test('after an upgrade in the middle of a run, the shop tells the strength that its plants will have', async () => {
  const { apple } = ActionPlant;
  const first = await runWorld({ cards: { [apple]: 1 } });
  first.hub.resetGameData();
  first.stand(['nut', null, null, null, null]);
  first.hub.battle.left.refreshShop();
  const { hub, user } = await runWorld({ cards: { [apple]: 5 }, save: first.stored() });
  hub.resetGameData(null, null, user.getGameData());
  const { left } = hub.battle;
  const told = left.strengthOf(left.shopPlants[0]!.plantData!);
  left.buyPlant(0, 1);
  const unit = left.getBuyedItemData(1)!;
  expect([told.hp, told.att]).toEqual([unit.getHp(), unit.getAtt()]);
});

test('after an upgrade in the middle of a run, a talent adds more to the shop, and takes all of it along', async () => {
  const { pear } = ActionPlant;
  const first = await runWorld({ cards: { [pear]: 6 } });
  first.hub.resetGameData();
  first.hub.battle.left.givePlant(pear, 6);
  first.play(1);
  expect(first.hub.battle.left._addShopPlantBasicData).toMatchObject({ hp: 1, att: 1 });
  const { hub, play, user } = await runWorld({ cards: { [pear]: 10 }, save: first.stored() });
  hub.resetGameData(null, null, user.getGameData());
  const { left } = hub.battle;
  expect(left._addShopPlantBasicData).toMatchObject({ hp: 2, att: 1 });
  left.sellUnit(0);
  play(1);
  expect(left._addShopPlantBasicData).toMatchObject({ hp: 0, att: 0 });
});

test('a run that nobody has played yet follows a change of the team, but for what is frozen', async () => {
  const { apple, blueberry, hg, juzi } = ActionPlant;
  const cards = { [apple]: 1, [blueberry]: 1, [hg]: 1, [juzi]: 1 };
  const enter = async (team: readonly number[], save?: object) => {
    const { hub, stored, user } = await runWorld({ cards, save });
    user.setTeamData(1, [...team]);
    hub.resetGameData(null, null, user.getGameData());
    const { left } = hub.battle;
    if (!save) left.refreshShop();
    left.lockPlant(1, true);
    return { offers: left.shopPlants.map(({ plantData }) => plantData!.action), save: stored() };
  };
  const { offers, save } = await enter([apple, blueberry]);
  expect((await enter([apple, blueberry, juzi], save)).offers).toEqual(offers);
  const [first, frozen, last] = (await enter([hg, juzi], save)).offers;
  expect([hg, juzi]).toContain(first);
  expect([hg, juzi]).toContain(last);
  expect(frozen).toBe(offers[1]);
});

const run = {
  plantLeftData: [{ name: 'apple' }],
  roundData: [won, lost, won],
  tempRoundData: [won, lost],
  jbNum: 7,
  lifeNum: 4,
  freeBuyNum: 0,
  version: '2.0.0',
};

test.each([
  ['whose last round was never handed in plays it once more, with nothing left to spend', {}, [2, 0, 1]],
  ['whose round was handed in goes on', { tempRoundData: run.roundData }, [3, 7, 0]],
  ['of a version that handed nothing in goes on', { tempRoundData: undefined }, [3, 7, 0]],
  ['on a tower floor that is played again keeps its rounds', { towerIsRemake: true }, [3, 7, 0]],
])('a run %s', async (_what, change, expected) => {
  const { hub } = await runWorld();
  hub.resetGameData(null, null, { ...run, ...change } as never);
  expect([hub.getRound(), hub.getJBNum(), hub.freeBuyNum]).toEqual(expected);
});

test.each([
  [GAMEMODE.tower, true, false],
  [GAMEMODE.tower, false, true],
  [GAMEMODE.nomal, false, true],
])(
  'in mode %i, a frozen offer of a run that waits for its beginning (%s) is still there: %s',
  async (mode, towerIsRemake, isKept) => {
    const { hub } = await runWorld({ mode, cards: { [ActionPlant.apple]: 1 } });
    const offer = { name: 'apple', cultivateLV: 1, other: { suo: true, isFree: false } };
    hub.resetGameData(null, null, { ...run, towerIsRemake, shopPlantData: [offer] } as never);
    const { shopPlants } = hub.battle.left;
    expect([!!shopPlants[0]!.plantData, shopPlants[0]!.suo]).toEqual([true, isKept]);
  },
);

const TEN_WINS = Array(10).fill(won);
const untouched = { ...run, plantLeftData: [null, null], roundData: [], tempRoundData: [], jbNum: 9 };
test.each<[string, GAMEMODE, string, object | null, Progress]>([
  ['none is stored', GAMEMODE.nomal, 'gameData', null, Progress.none],
  ['rounds were played', GAMEMODE.nomal, 'gameData', run, Progress.begun],
  ['nobody has touched it', GAMEMODE.nomal, 'gameData', untouched, Progress.none],
  ['the shop was refreshed', GAMEMODE.nomal, 'gameData', { ...untouched, jbNum: 8 }, Progress.begun],
  ['so it was after a perfect start', GAMEMODE.nomal, 'gameData', { ...untouched, isGetPerfect: 1 }, Progress.begun],
  ['ten wins wait for their settlement', GAMEMODE.nomal, 'gameData', { ...run, roundData: TEN_WINS }, Progress.over],
  ['no lives are left', GAMEMODE.nomal, 'gameData', { ...run, lifeNum: 0 }, Progress.over],
  ['the world boss has won', GAMEMODE.worldBoss, 'gameDataWorldBoss', { ...run, lifeNum: 0 }, Progress.none],
  ['a tower floor has begun', GAMEMODE.tower, 'gameData_tower', { ...run, towerIsRemake: false }, Progress.begun],
  ['training runs are never kept', GAMEMODE.test, 'gameData', run, Progress.none],
])('a run in progress: %s', async (_what, mode, member, record, expected) => {
  const { hub } = await runWorld({ mode, save: { [member]: record } });
  expect(hub.keptProgress()).toBe(expected);
});

test('a look at the stored adventure doesn’t disturb a run of another mode', async () => {
  const { hub, stand } = await runWorld({ mode: GAMEMODE.tower, save: { gameData: untouched } });
  hub.resetGameData();
  stand(['nut']);
  hub.keptProgress(GAMEMODE.nomal);
  expect(hub.battle.getAllPlants()[0]?.isValid).toBe(true);
});

test('the end of a run clears its record and counts the run', async () => {
  const { hub, user } = await runWorld({ save: { gameData_tower: run } });
  hub.resetGameData(null, null, run as never);
  hub.clearAllGameData();
  expect([user.data.gameData, user.getAllRoundNum(), hub.getRound()]).toEqual([null, 10, 0]);
  expect(user.data.gameData_tower).not.toBeNull();
});

test('nothing of a run that was left reaches the next one', async () => {
  const { hub, stand, play } = await runWorld();
  hub.resetGameData();
  stand(['hg', 'apple']);
  const over = vi.fn();
  const { battle } = hub;
  const plant = battle.getAllPlants()[1]!;
  battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant, actionOverCb: over });
  hub.resetGameData();
  stand(['nut']);
  battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant, actionOverCb: over });
  play(5);
  expect([over.mock.calls.length, plant.isValid]).toEqual([0, false]);
});

test('a run stored in the middle of a skill or a fight has the row from before it', async () => {
  const { hub, play, stand, user } = await runWorld();
  const stored = () => user.getGameData()!.plantLeftData.map((unit) => (unit as UnitRecord | null)?.buffData?.att);
  hub.resetGameData();
  stand(['hg', 'apple']);
  hub.keepRun();
  const [cook, apple] = hub.battle.getAllPlants();
  hub.battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant: apple! });
  cook!.gain(0, 2, 'buffData');
  hub.keepRun();
  expect(stored()[0]).toBe(0);
  play(5);
  expect(stored()[0]).toBe(2);

  hub.endPreparation(false, () => {});
  play(1);
  cook!.gain(0, 5, 'buffData');
  hub.keepRun();
  expect(stored()[0]).toBe(2);
  hub.endRound(won);
  expect(stored()[0]).toBe(7);
});

test('a battle runs with game time', async () => {
  const { hub } = await runWorld();
  hub.resetGameData();
  const { clock } = hub.battle;
  director.speed = 4;
  director.step(0.1);
  director.pause();
  director.step(0.1);
  expect(clock.now).toBeCloseTo(0.4);
});

test('a page that is hidden during a preparation loses nothing that was paid for', async () => {
  const { hub, stand, server, pass } = await runWorld();
  hub.resetGameData();
  stand(['hg', 'apple']);
  const plant = hub.battle.getAllPlants()[1]!;
  hub.battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant });
  const before = plant.getAtt();
  vq_common.event.event('EVT_PLATFORM_ONHIDE');
  await pass(100);
  expect(plant.getAtt()).toBeGreaterThan(before);
  const { tempData } = plant.getPlatData();
  expect(server.save).toMatchObject({ gameData: { plantLeftData: [{}, { name: 'apple', tempData }] } });
});
