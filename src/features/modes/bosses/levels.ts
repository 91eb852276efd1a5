import { EIconPic } from '#src/enums/pictures';
import { CHALLENGEMODE } from '#src/enums/run';
import type { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { Level_Robot_Config } from '#src/tables/configs';
import type { LevelRobotRow } from '#src/tables/rows/index';

/** In place of a school: the player chooses one. */
const FREE_CHOICE = 100;

/** In the order of their roads. */
export const difficulties = [
  { mode: CHALLENGEMODE.easy, caption: '普通' },
  { mode: CHALLENGEMODE.hard, caption: '困难' },
  { mode: CHALLENGEMODE.lunatic, caption: '地狱' },
] as const;

const all = (): readonly LevelRobotRow[] => Level_Robot_Config.GetDataList() ?? [];

export const levelOf = (id: number): LevelRobotRow | null => all().find(({ ID }) => ID === id) ?? null;

/** How far somebody has come; nothing for who hasn't begun. */
export function placeName(id: number): string {
  const level = levelOf(id);
  return level ? `${level.challenge === 1 ? '简单' : '困难'}关卡：${level.belong}` : '';
}

const isMain = ({ checkpoint }: LevelRobotRow): boolean => !String(checkpoint).includes('|');

/** Along the road of a difficulty. */
export const mainLevels = (difficulty: CHALLENGEMODE): LevelRobotRow[] =>
  all().filter((row) => row.mapNum === 1 && row.challenge === difficulty + 1 && isMain(row));

/** A main level, and those beside it. */
export const levelsAt = ({ belong, challenge, mapNum }: LevelRobotRow): LevelRobotRow[] =>
  all().filter((row) => row.mapNum === mapNum && row.challenge === challenge && row.belong === belong);

/** Null where the player may choose. */
export const schoolOf = ({ condition }: LevelRobotRow): PlantCategories | null =>
  condition === FREE_CHOICE ? null : condition;

export const bossPicture = ({ skill }: LevelRobotRow): string =>
  gg.gameMgr.getPlantPicPath2(Number(skill), EIconPic.plant_boss) ?? '';

export const isPassed = ({ ID }: LevelRobotRow): boolean => gg.userMgr.getChallengeBossLevelStatus(ID);

/** Its first reward waits. */
export const hasReward = ({ ID }: LevelRobotRow): boolean => gg.userMgr.getChallengeRewardStatus(ID) === 1;

/** What has to be passed before, or nothing. */
export function missingFor(level: LevelRobotRow): string | undefined {
  const reached = gg.userMgr.getChanllengeLv(level.challenge - 1);
  if (level.belong - 1 > reached) return '请通关前一关卡的主线关卡';
  const main = levelsAt(level).find(isMain);
  return isMain(level) || !main || isPassed(main) ? undefined : `请通关${main.checkpointName}`;
}
