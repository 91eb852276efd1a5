import { expect, test, vi } from 'vitest';
import { towerPassTaskConfig } from '#content/modes/tower/pass';
import { heroTasks } from '#content/rewards/activities/heroes';
import { rechargeTables } from '#content/rewards/activities/recharge';
import { newcomerTasks } from '#content/rewards/newcomers';
import { taskSheet } from '#content/rewards/tasks';
import { ActionPlant } from '#src/enums/ActionPlant';
import {
  EActivityTaskType as Activity,
  AscendTask,
  MoTa_TaskGameType,
  NewPlayerTaskType as Newcomer,
} from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { TaskType } from '#src/enums/TaskType';
import { PlantCategories } from '#src/enums/team';
import { counters } from '#src/features/counters';
import { gg } from '#src/framework/gg';
import { type Deed, type Deeds, did } from '#src/upper/deeds';
import { playerWorld } from '#tests/player/fixture';

const { apple, bale, ganzhe, nut } = ActionPlant;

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

test('the chosen plant counts as deployed wherever it is bought, but not in the training ground', async () => {
  const { counted } = await counting(GAMEMODE.pvp);
  did('plantBought', apple, PlantCategories.Guo, false);
  gg.gameMgr.setGameMode(GAMEMODE.test);
  did('plantBought', apple, PlantCategories.Guo, false);
  expect(counted).toEqual([`chosen ${AscendTask.deployPlant}`]);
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

const { Cai, Flower, Ghost, Guo, Ke } = PlantCategories;
const schools = [Guo, Flower, Cai, Ke, Ghost];

/** Every deed, in all the ways that count for tasks of their own. */
const everything: { readonly [D in Deed]: readonly Deeds[D][] } = {
  plantBought: schools.map((school) => [apple, school, false]),
  plantSold: [[apple]],
  foodGiven: [[]],
  shopRefreshed: [[]],
  sunshineSpent: [[1]],
  plantBecameSuper: [[]],
  mergedToSuper: [[]],
  enemyDefeated: schools.map((school) => [apple, school]),
  shellBroken: [[]],
  withered: [[]],
  canEaten: [[]],
  harmDone: schools.map((school) => [1, school]),
  fruitsStrengthened: [apple, ganzhe, bale].map((by) => [1, by, true]),
  strengthChanged: [[1]],
  roundOver: [4, 7, 10].map((wins) => [true, wins]),
  victoryBooked: [[]],
  endlessEntered: [[]],
  floorWon: [[1]],
  towerFloorWon: [[1]],
  runOver: [[50, [apple]]],
  divisionReached: [[]],
  roomOver: [1, 2, 3, 4, 5, 6].map((rank) => [rank, [apple]]),
  arenaOver: [[true]],
  cardGameOver: [[]],
  plantUpgraded: [[apple]],
  runesGained: [[1]],
  runeUpgraded: [[]],
  runesDecomposed: [[1]],
  goldGained: [[1]],
  diamondsSpent: [[1]],
  staminaSpent: [[1]],
  videoWatched: [[]],
  lessonPassed: [[]],
  plantsDrawn: [
    [1, true],
    [10, true],
    [1, false],
    [10, false],
  ],
  missionsClaimed: [[1]],
  boughtInRandomShop: [[]],
};

test('whatever the tasks of the tables ask for is counted', async () => {
  const counted = new Set<string>();
  const by = (who: string) => ({ completeTask: (kind: unknown) => void counted.add(`${who} ${kind}`) });
  await playerWorld({
    upper: {
      counters,
      tasks: by('task'),
      newPlayerTasks: by('newcomer'),
      plantAscend: { ...by('hero'), getActivityChoosePlant: () => apple },
      recharge: by('event'),
      tower: by('tower'),
    },
  });
  vi.spyOn(gg.gameMgr.battle, 'getTeamActionIndex').mockReturnValue(0);
  for (const mode of [GAMEMODE.nomal, GAMEMODE.tower]) {
    gg.gameMgr.setGameMode(mode);
    for (const deed of Object.keys(everything) as Deed[]) for (const facts of everything[deed]) did(deed, ...facts);
  }
  const asked = new Set([
    ...taskSheet.map(({ task }) => `task ${task}`),
    ...newcomerTasks.map(({ taskType }) => `newcomer ${taskType}`),
    ...heroTasks.map(({ type }) => `hero ${type}`),
    ...Object.values(rechargeTables).flatMap((tables) => tables.rechargeTaskConfig.map(({ type }) => `event ${type}`)),
    ...towerPassTaskConfig.map(({ onlyType }) => `tower ${onlyType}`),
  ]);
  // These are known without any deed, but for the bosses: their task is never shown.
  const { bossChallenge, collectPlantGenre, loginGame } = TaskType;
  expect([...asked].filter((kind) => !counted.has(kind))).toEqual([
    `task ${loginGame}`,
    `task ${bossChallenge}`,
    `task ${collectPlantGenre}`,
    `tower ${MoTa_TaskGameType.MoTa_TowerCeng}`,
  ]);
});
