import { TaskKind } from '#src/enums/TaskType';
import type { TaskRow } from '#src/tables/rows/index';

/** The liveness that opens the box of a day. */
export const FULL_DAY = 100;

/** What a task adds to the liveness of its day. */
export const livenessOf = ({ exp, taskType }: TaskRow): number => (taskType === TaskKind.daily ? exp : 0);
