import { expect, test, vi } from 'vitest';
import { Phase } from '#src/battle/core/BattleState';
import type { BattleNews } from '#src/battle/core/World';
import { ActionPlant } from '#src/enums/ActionPlant';
import { AscendTask, NewPlayerTaskType, RechargeTask, MoTa_TaskGameType as Tower } from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { counters } from '#src/features/counters';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';
import type { UnitSpec } from '#tests/kit/fight';
import { runWorld } from './fixture';

const { nomal, tower, pvp } = GAMEMODE;
const { kill, fruitKill } = NewPlayerTaskType;

const hero = `hero ${AscendTask.defeatEnemy} 1`;

/** A battle whose listeners write down what they count. */
async function counted(mode: GAMEMODE, row: readonly UnitSpec[]) {
  const tasks: string[] = [];
  const count =
    (who: string) =>
    (kind: unknown, amount = 1): void =>
      void tasks.push(`${who} ${kind} ${amount}`);
  const upper = {
    counters,
    recharge: { completeTask: count('recharge') },
    tower: { completeTask: count('tower') },
    newPlayerTasks: { completeTask: count('newcomer') },
    plantAscend: { getActivityChoosePlant: () => ActionPlant.apple, completeTask: count('hero') },
  };
  const world = await runWorld({ mode, upper });
  world.hub.resetGameData();
  world.stand(row);
  world.stand(['nut'], false);
  tasks.length = 0;
  world.events.length = 0;
  const { battle } = world.hub;
  const tell = <K extends keyof BattleNews>(what: K, ...facts: BattleNews[K]) => battle.world.tell(what, ...facts);
  return { ...world, battle, tell, tasks, ours: battle.getAllPlants()[0]!, theirs: battle.getAllPlants(false)[0]! };
}

test.each<[GAMEMODE, string[]]>([
  [nomal, [`newcomer ${fruitKill} 1`, `newcomer ${kill} 1`, hero]],
  [tower, [`recharge ${RechargeTask.mota_KillPlant} 1`, `tower ${Tower.MoTa_KillTask} 1`, hero]],
  [GAMEMODE.test, []],
])('mode %s counts the enemies that the player’s fruits defeat', async (mode, expected) => {
  const { tell, tasks, ours, theirs } = await counted(mode, ['apple']);
  const param = { diePlant: theirs };
  tell('event', { eventTime: SkillTime.KilledEnemy, plant: ours, param }, true);
  expect(tasks).toEqual(expected);
  tell('event', { eventTime: SkillTime.KilledEnemy, plant: theirs, param }, false);
  expect(tasks).toEqual(expected);
});

test('tasks count only the damage of the player’s own flowers and their own broken shells', async () => {
  const { tell, tasks, ours, theirs } = await counted(nomal, ['baihe']);
  for (const unit of [ours, theirs]) {
    tell('skillHarm', unit, 7);
    tell('shellBroken', unit);
  }
  expect(tasks).toEqual([`recharge ${RechargeTask.floralSystemHarm} 7`, `recharge ${RechargeTask.shellCrushing} 1`]);
});

test('the growth of the world boss lasts for the whole run', async () => {
  const { battle, events, hub, stand } = await counted(GAMEMODE.worldBoss, ['apple']);
  stand(['boss_Nien'], false);
  battle.getAllPlants(false)[0]!.addBuffData(0, 7);
  expect([hub.worldBossBuffData, events.includes('UpdateWorldBossHp')]).toEqual([{ hp: 0, att: 7 }, true]);
});

test('the task of a lesson counts what the sugar cane gives to other fruits', async () => {
  const { tell, events, ours } = await counted(nomal, ['ganzhe', 'apple', 'ganzhe', 'nut']);
  tell('categoriesAdd', 10, ours, false);
  expect(events).toContain('TeachGamePlayTask {"lv":0,"num":5}');
});

test('where the server computes the fights, the preparation reports each event that is over', async () => {
  const { tell, events, theirs } = await counted(pvp, ['apple']);
  tell('eventOver', SkillTime.Buy, { s_index: 1 });
  tell('diedInPlayback', theirs, SkillTime.SelfDie, null);
  expect(events).toEqual([`PVP_SKILLTIMEOVER {"time":${SkillTime.Buy},"data":{"s_index":1}}`, 'PVP_KilledEnemy']);
});

test.each<[where: string, GAMEMODE, string[]]>([
  ['in ranked rooms count', pvp, [hero]],
  ['in the arena count', GAMEMODE.battle1v1, [hero]],
  ['in the finals count', GAMEMODE.peak_finals, [hero]],
  ['in a replay don’t count', GAMEMODE.battle1v1_replay, []],
  ['on skipped floors of endless runs don’t count', GAMEMODE.forever, []],
])('where fights are played back, enemies defeated %s', async (_, mode, expected) => {
  const { battle, tasks, ours, theirs } = await counted(mode, ['apple']);
  battle.options.isFromServer = true;
  battle.phase = Phase.fight;
  battle.PlantEvent({ eventTime: SkillTime.TeamOneDie, plant: theirs, param: ours }, false);
  battle.PlantEvent({ eventTime: SkillTime.TeamOneDie, plant: ours, param: theirs });
  expect(tasks).toEqual(expected);
});

test('merges are reported, the first super unit of a kind once', async () => {
  const { tell, ours } = await counted(nomal, ['hg']);
  const told = vi.spyOn(vq_common.mpsdk, 'reportEvent');
  tell('merged', ours, false);
  for (let i = 0; i < 2; i++) tell('merged', ours, true);
  const { newUserReport20, newUserReport401, ver2_9_90Port2 } = ReportDef;
  expect(told.mock.calls.map(([id]) => id)).toEqual([
    newUserReport20,
    newUserReport401,
    ver2_9_90Port2,
    newUserReport401,
  ]);
});

test('the report of a round counts the blows of its own fight', async () => {
  const { tell, user } = await counted(nomal, ['apple']);
  const reports = vi.spyOn(vq_common.mpsdk, 'tdReport');
  for (const blows of [2, 1]) {
    for (let i = 0; i < blows; i++) tell('clash');
    user.reportRound();
  }
  const counts = reports.mock.calls.map(([, report]) => report?.battle_stats_info);
  expect(counts).toEqual([{ num_clashes: 2 }, { num_clashes: 1 }]);
});

test('an error in a listener doesn’t reach the battle', async () => {
  const { hub, tell, game } = await counted(nomal, ['apple']);
  vi.spyOn(hub, 'getTDData').mockImplementation(() => {
    throw new Error('no record');
  });
  expect(() => tell('clash')).not.toThrow();
  expect(game.errors.splice(0)).toHaveLength(1);
});
