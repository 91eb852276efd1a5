import { seededRandom } from '#src/engine/core/random';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import type { TowerFloorRow } from '#src/tables/server/index';
import { robots } from '../robots';
import { towerBosses } from './units';

const FLOORS = 10;
const CANDIDATES = 3;
/** On every third floor somebody of the tower stands among the plants. */
const MONSTER_FLOORS = 3;

interface Level {
  /** The floors are built as these rounds of an adventure, from the first to the ninth. */
  rounds: readonly [from: number, to: number];
  stars: number;
  /** What each unit has more, on the first and the last floor. */
  att: readonly [number, number];
  hp: readonly [number, number];
  monster: PlantName;
}

/** What makes a big level hard, beside its boss. */
const levels: readonly Level[] = [
  { rounds: [3, 7], stars: 1, att: [0, 0], hp: [0, 0], monster: 'towerMonsterSlhy_226' },
  { rounds: [4, 9], stars: 2, att: [0, 2], hp: [0, 4], monster: 'towerMonsterSlhy_227' },
  { rounds: [5, 10], stars: 3, att: [0, 4], hp: [0, 6], monster: 'towerMonsterYmzs_222' },
  { rounds: [6, 11], stars: 5, att: [1, 5], hp: [2, 8], monster: 'towerMonsterSyc' },
  { rounds: [6, 12], stars: 6, att: [2, 7], hp: [3, 12], monster: 'towerMonsterYmzs_223' },
  { rounds: [6, 13], stars: 8, att: [3, 9], hp: [4, 16], monster: 'towerMonsterSlhy_228' },
  { rounds: [6, 14], stars: 9, att: [4, 11], hp: [6, 20], monster: 'towerMonsterYm' },
  { rounds: [6, 15], stars: 10, att: [5, 13], hp: [8, 24], monster: 'towerMonsterYmzs_224' },
  { rounds: [6, 15], stars: 12, att: [6, 16], hp: [10, 30], monster: 'towerMonsterSlhy_229' },
  { rounds: [6, 15], stars: 13, att: [8, 18], hp: [12, 36], monster: 'towerMonsterYmzs_225' },
];

const between = ([from, to]: readonly [number, number], share: number): number =>
  Math.round(from + (to - from) * share);

/** As the robots of that round. */
function floor(level: Level, i: number, k: number): TowerFloorRow {
  const towerNum = i * FLOORS + k + 1;
  const share = k / (FLOORS - 2);
  const ordinary = robots.filter(({ itemType, match, mode }) => {
    return match === 0 && mode === 0 && itemType === between(level.rounds, share);
  });
  const robot = ordinary[Math.floor(seededRandom(towerNum)() * ordinary.length)]!;
  const units = robot.team.split('|');
  if ((k + 1) % MONSTER_FLOORS === 0) units[Math.min(2, units.length - 1)] = `${ActionPlant[level.monster]},1`;
  const each = (text: string): string => units.map(() => text).join('|');
  return {
    ...{ id: towerNum, towerNum, towerNum1: i + 1, boss: 0, remake: 0, firstHit: k % 2 },
    ...{ name: robot.name, icon: robot.icon },
    team: units.join('|'),
    power: each(`${between(level.att, share)},${between(level.hp, share)}`),
    stars: each(String(level.stars)),
  };
}

const bosses = Object.entries(towerBosses);

/** One of three waits there, another one in each season. Whoever beats it begins anew above. */
function bossFloor(i: number): TowerFloorRow {
  const towerNum = (i + 1) * FLOORS;
  const own = bosses.slice(i * CANDIDATES, (i + 1) * CANDIDATES);
  return {
    ...{ id: towerNum, towerNum, towerNum1: i + 1, boss: 1, remake: 1, firstHit: 0 },
    name: '魔塔首领',
    team: own.map(([unit]) => ActionPlant[unit as PlantName]).join(','),
    power: own.map(() => '0,0').join('|'),
  };
}

export const towerRobotConfig: readonly TowerFloorRow[] = levels.flatMap((level, i) => [
  ...Array.from({ length: FLOORS - 1 }, (_, k) => floor(level, i, k)),
  bossFloor(i),
]);
