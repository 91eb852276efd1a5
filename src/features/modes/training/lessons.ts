import { ActionPlant } from '#src/enums/ActionPlant';
import { NoviceLevel_Config } from '#src/tables/configs';
import type { NoviceLevelRow } from '#src/tables/rows/index';

/** The plant that teaches each lesson. */
const teachers: readonly number[] = [ActionPlant.ganzhe, ActionPlant.taozi, ActionPlant.bale];

export interface Lesson extends NoviceLevelRow {
  /** From 0, in the order in which they are learned. */
  level: number;
  teacher: number;
}

export const allLessons = (): Lesson[] =>
  [...NoviceLevel_Config.GetDataList()]
    .sort((a, b) => a.ID - b.ID)
    .map((row, level) => ({ ...row, level, teacher: teachers[level] ?? ActionPlant.apple }));
