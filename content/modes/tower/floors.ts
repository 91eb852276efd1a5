import { seededRandom } from '#src/engine/core/random';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { FLOORS_PER_LEVEL } from '#src/enums/run';
import type { TowerFloorRow } from '#src/tables/server/index';
import { usualRobots } from '../robots';
import { towerBosses } from './units';

/** How many bosses take turns on a level's last floor. */
export const CANDIDATES = 3;
/** On every third floor one of the tower's monsters stands among the plants. */
const MONSTER_FLOORS = 3;

interface Level {
  /**
   * The rounds of an adventure whose lineups stand on the first and on the ninth floor. On the floors between, the
   * round rises evenly.
   */
  rounds: readonly [from: number, to: number];
  stars: number;
  /** Extra attack of each unit on the last floor, with twice as much extra health; half of both on the first floor. */
  more: number;
  monster: PlantName;
}

/** What makes a big level hard, beside its boss. */
const levels: readonly Level[] = [
  { rounds: [3, 7], stars: 1, more: 0, monster: 'towerMonsterSlhy_226' },
  { rounds: [4, 9], stars: 2, more: 0, monster: 'towerMonsterSlhy_227' },
  { rounds: [5, 11], stars: 2, more: 0, monster: 'towerMonsterYmzs_222' },
  { rounds: [6, 12], stars: 3, more: 0, monster: 'towerMonsterSyc' },
  { rounds: [6, 13], stars: 4, more: 0, monster: 'towerMonsterYmzs_223' },
  { rounds: [6, 13], stars: 4, more: 0, monster: 'towerMonsterSlhy_228' },
  { rounds: [6, 13], stars: 7, more: 0, monster: 'towerMonsterYm' },
  { rounds: [6, 12], stars: 7, more: 0, monster: 'towerMonsterYmzs_224' },
  { rounds: [6, 13], stars: 10, more: 1, monster: 'towerMonsterSlhy_229' },
  { rounds: [6, 13], stars: 11, more: 1, monster: 'towerMonsterYmzs_225' },
];

const between = ([from, to]: readonly [number, number], share: number): number =>
  Math.round(from + (to - from) * share);

/** A floor with the lineup of an adventure's robot, from the round that `level.rounds` gives. */
function floor(level: Level, i: number, k: number): TowerFloorRow {
  const towerNum = i * FLOORS_PER_LEVEL + k + 1;
  const share = k / (FLOORS_PER_LEVEL - 2);
  const fitting = usualRobots.filter(({ itemType }) => itemType === between(level.rounds, share));
  const robot = fitting[Math.floor(seededRandom(towerNum)() * fitting.length)]!;
  const units = robot.team.split('|');
  if ((k + 1) % MONSTER_FLOORS === 0) units[Math.min(2, units.length - 1)] = `${ActionPlant[level.monster]},1`;
  const more = between([level.more / 2, level.more], share);
  const each = (text: string): string => units.map(() => text).join('|');
  return {
    id: towerNum,
    towerNum,
    towerNum1: i + 1,
    boss: 0,
    remake: 0,
    firstHit: k % 2,
    name: robot.name,
    icon: robot.icon,
    team: units.join('|'),
    power: each(`${more},${2 * more}`),
    stars: each(String(level.stars)),
  };
}

const bosses = Object.entries(towerBosses);

/** The last floor, with another one of three bosses each season. After a victory the next floor begins a new climb. */
function bossFloor(i: number): TowerFloorRow {
  const towerNum = (i + 1) * FLOORS_PER_LEVEL;
  const own = bosses.slice(i * CANDIDATES, (i + 1) * CANDIDATES);
  return {
    id: towerNum,
    towerNum,
    towerNum1: i + 1,
    boss: 1,
    remake: 1,
    firstHit: 0,
    name: '魔塔首领',
    team: own.map(([unit]) => ActionPlant[unit as PlantName]).join(','),
    power: own.map(() => '0,0').join('|'),
  };
}

export const towerRobotConfig: readonly TowerFloorRow[] = levels.flatMap((level, i) => [
  ...Array.from({ length: FLOORS_PER_LEVEL - 1 }, (_, k) => floor(level, i, k)),
  bossFloor(i),
]);
