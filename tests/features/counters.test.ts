import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EActivityTaskType as Activity, AscendTask, NewPlayerTaskType as Newcomer } from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { TaskType } from '#src/enums/TaskType';
import { counters } from '#src/features/counters';
import { gg } from '#src/framework/gg';
import { did } from '#src/upper/deeds';
import { playerWorld } from '#tests/player/fixture';

const { apple, nut } = ActionPlant;

/** Notes which counter counts what in a mode. The chosen plant is the apple; `activityTasks` throws at every count. */
async function counting(mode: GAMEMODE) {
  const counted: string[] = [];
  const by = (who: string) => ({
    completeTask: (kind: unknown, ...more: unknown[]) => void counted.push([who, kind, ...more].join(' ').trimEnd()),
  });
  const { game } = await playerWorld({
    upper: {
      counters,
      tasks: by('task'),
      newPlayerTasks: by('newcomer'),
      activityTasks: {
        completeTask: (kind) => {
          throw new Error(`no ${Activity[kind]}`);
        },
      },
      plantAscend: { ...by('chosen'), getActivityChoosePlant: () => apple },
    },
  });
  gg.gameMgr.setGameMode(mode);
  return { counted, game };
}

test('a sale counts only in the adventure, and tells the newcomers’ tasks which plant was sold', async () => {
  const { counted } = await counting(GAMEMODE.nomal);
  did('plantSold', apple);
  expect(counted).toEqual([`task ${TaskType.meleeSellPlant}`, `newcomer ${Newcomer.sellPlant} ${apple}`]);
  gg.gameMgr.setGameMode(GAMEMODE.tower);
  did('plantSold', apple);
  expect(counted).toHaveLength(2);
});

test.each<[wins: number, row: number[], string[]]>([
  [6, [apple], []],
  [9, [apple], [`task ${TaskType.meleeGetSilverMedal}`]],
  [10, [nut], [`task ${TaskType.meleeWinTenTimes}`, `task ${TaskType.meleeGetSilverMedal}`]],
  [
    50,
    [nut, apple],
    [
      `task ${TaskType.meleeWinTenTimes}`,
      `task ${TaskType.meleeGetSilverMedal}`,
      `chosen ${AscendTask.tenWin}`,
      `chosen ${AscendTask.fiftyWin}`,
    ],
  ],
])('a run of %i wins with the plants %j counts for the right tasks', async (wins, row, expected) => {
  const { counted } = await counting(GAMEMODE.nomal);
  did('runOver', wins, row);
  expect(counted.filter((what) => !what.startsWith('newcomer'))).toEqual(expected);
});

test('a counter that fails doesn’t keep the others from counting', async () => {
  const { counted, game } = await counting(GAMEMODE.main);
  did('plantUpgraded', apple);
  expect(game.errors.splice(0)).toHaveLength(1);
  expect(counted).toEqual([`task ${TaskType.plantUpgrade}`, `chosen ${AscendTask.upgradeStar}`]);
});
