import { EIconPic } from '#src/enums/pictures';
import { CHALLENGEMODE } from '#src/enums/run';
import { ANY_SCHOOL, type PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { Level_Robot_Config } from '#src/tables/configs';
import { isMainLevel } from '#src/tables/rows/bosses';
import type { LevelRobotRow } from '#src/tables/rows/index';

/** The difficulties, each with a road of its own, from the easiest to the hardest. */
export const difficulties = [
  { mode: CHALLENGEMODE.easy, caption: '普通' },
  { mode: CHALLENGEMODE.hard, caption: '困难' },
  { mode: CHALLENGEMODE.lunatic, caption: '地狱' },
] as const;

const all = (): readonly LevelRobotRow[] => Level_Robot_Config.GetDataList() ?? [];

export const levelOf = (id: number): LevelRobotRow | null => all().find(({ ID }) => ID === id) ?? null;

/** The level's difficulty. Beside a level's number, the easiest one is called 简单, not 普通. */
export const difficultyOf = ({ challenge }: LevelRobotRow): string => ['简单', '困难', '地狱'][challenge - 1] ?? '';

/** How far a player has come, as text; empty for a player who hasn't begun. */
export function placeName(id: number): string {
  const level = levelOf(id);
  return level ? `${difficultyOf(level)}关卡：${level.belong}` : '';
}

/** Returns the main levels along the road of a difficulty. */
export const mainLevels = (difficulty: CHALLENGEMODE): LevelRobotRow[] =>
  all().filter((row) => row.mapNum === 1 && row.challenge === difficulty + 1 && isMainLevel(row));

/** Returns all levels at the place of the given one: the main level, and those beside it. */
export const levelsAt = ({ belong, challenge, mapNum }: LevelRobotRow): LevelRobotRow[] =>
  all().filter((row) => row.mapNum === mapNum && row.challenge === challenge && row.belong === belong);

/** Returns the school that the level demands; null where the player may choose. */
export const schoolOf = ({ condition }: LevelRobotRow): PlantCategories | null =>
  condition === ANY_SCHOOL ? null : condition;

export const bossPicture = ({ skill }: LevelRobotRow): string =>
  gg.gameMgr.getPlantPicPath2(Number(skill), EIconPic.plant_boss) ?? '';

export const isPassed = ({ ID }: LevelRobotRow): boolean => gg.userMgr.getChallengeBossLevelStatus(ID);

/** Whether the reward for the first victory waits to be claimed. */
export const hasReward = ({ ID }: LevelRobotRow): boolean => gg.userMgr.getChallengeRewardStatus(ID) === 1;

/** Tells which level has to be passed before this one; undefined if it can be played. */
export function missingFor(level: LevelRobotRow): string | undefined {
  const reached = gg.userMgr.getChanllengeLv(level.challenge - 1);
  if (level.belong - 1 > reached) return '请通关前一关卡的主线关卡';
  const main = levelsAt(level).find(isMainLevel);
  return isMainLevel(level) || !main || isPassed(main) ? undefined : `请通关${main.checkpointName}`;
}
