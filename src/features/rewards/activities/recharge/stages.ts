import type { RechargeTaskRecord, RechargeTaskRow } from '#src/network/messages/requests/activity';

const sumOf = (amounts: readonly number[]): number => amounts.reduce((sum, amount) => sum + amount, 0);

/** Index of a task's current stage, or of its last one when all are done. */
export const stageOf = ({ taskOpen }: RechargeTaskRow, { status }: RechargeTaskRecord): number =>
  Math.min(status, taskOpen.length - 1);

export const isFinished = ({ taskOpen }: RechargeTaskRow, { status }: RechargeTaskRecord): boolean =>
  status >= taskOpen.length;

/** What was done for the current stage. */
export const doneInStage = ({ taskCondition }: RechargeTaskRow, { num, status }: RechargeTaskRecord): number =>
  num - sumOf(taskCondition.slice(0, status));

export const isStageDue = (row: RechargeTaskRow, record: RechargeTaskRecord): boolean =>
  !isFinished(row, record) && doneInStage(row, record) >= row.taskCondition[stageOf(row, record)]!;

/** Returns a task's progress with `amount` added. What goes beyond the stages that are open on `day` is lost. */
export function progressOf(row: RechargeTaskRow, record: RechargeTaskRecord, day: number, amount: number): number {
  const { taskCondition, taskOpen } = row;
  if (taskOpen[stageOf(row, record)]! > day) return record.num;
  const closed = taskOpen.findIndex((open) => open > day);
  const most = sumOf(closed < 0 ? taskCondition : taskCondition.slice(0, closed));
  return Math.max(record.num, Math.min(record.num + amount, most));
}
