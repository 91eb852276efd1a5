import { ANY_SCHOOL, PlantCategories, PlantCategoriesName } from '#src/enums/team';
import type { BossSkillRow, LevelRobotRow } from '#src/tables/rows/index';
import { first } from './first';
import { later } from './later';
import { bossRows } from './rows';
import { worldBossRows } from './world';

export const bosses = bossRows({ ...first, ...later });

export const bossSheet: readonly BossSkillRow[] = [...bosses.map(({ row }) => row), ...worldBossRows];

const { Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
/** The schools, in the order in which players come to own enough plants of each. */
const schools = [Other, Flower, Ke, Cai, Guo, Ghost] as const;
/** Number of places after which the levels beside the road may ask for one more school. */
const STRIDE = 6;

/** Schools for the levels beside a place: first the one that everybody has, later the newest and another. */
function schoolsAt(place: number): readonly PlantCategories[] {
  const newest = Math.min(schools.length - 1, Math.ceil(place / STRIDE));
  return place === 1 ? [Other] : [schools[place % newest]!, schools[newest]!];
}

/** Each boss has a main level, and beside it some for teams of a single school. All are on the first map. */
export const bossLevelSheet: readonly LevelRobotRow[] = bosses.flatMap(({ id, name, difficulty, place }) => {
  const shared = { mapNum: 1, challenge: difficulty + 1, belong: place, bossName: name, skill: id };
  const first = (difficulty + 1) * 1000 + place;
  const reward = (share: number): string =>
    `1|1|${share * 10 * (difficulty + 1)};1|2|${share * 100 * (difficulty + 1)}`;
  const main = { checkpoint: place, checkpointName: `第${place}关`, condition: ANY_SCHOOL, reward: reward(2) };
  return [
    { ID: first, ...shared, ...main },
    ...schoolsAt(place).map((condition, i) => ({
      ID: first + 100 * (i + 1),
      ...shared,
      checkpoint: `${place}|${i + 1}`,
      condition,
      reward: reward(1),
      checkpointName: `第${place}关·${PlantCategoriesName[condition]}`,
    })),
  ];
});

/** What a run of the boss challenge begins with, and the plants that a team needs. */
export const challenge = { sunshine: 10, lives: 10, team: 5 };

/** The card level that a team should have at a place of the map: from 3 to 9, for the harder forms up to 12 and 16. */
export function expectedLevel(place: number, difficulty = 0): number {
  const [from, to] = [
    [3, 9],
    [7, 12],
    [11, 16],
  ][difficulty]!;
  return Math.round(from! + ((to! - from!) * (place - 1)) / 33);
}
