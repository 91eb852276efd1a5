import { TaskKind } from '#src/enums/TaskType';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import type { TaskDataType, TaskProgress } from '#src/player/record/SaveRecord';
import type { TaskRow } from '#src/tables/rows/index';

const maps = {
  [TaskKind.daily]: 'dailyData',
  [TaskKind.weekly]: 'weekData',
  [TaskKind.achievement]: 'achievementData',
} as const;

const freshProgress = (): TaskProgress => ({ rewardNum: 0, state: 0, taskProgress: 0 });

/** Progress and taken rewards of each task, for a day, a week or for ever. They are kept in the player's record. */
export class TaskBook {
  private _isMended = false;

  constructor(private readonly _rows: () => readonly TaskRow[]) {}

  get data(): TaskDataType {
    this._keepUp();
    return gg.userMgr.data.taskData;
  }

  /** The progress of a task. Callers that change it set `make`, which creates a missing entry. */
  of(row: TaskRow, make = false): TaskProgress {
    const map = this._mapOf(row.taskType);
    const found = map[row.id];
    if (found || !make) return found ?? freshProgress();
    map[row.id] = freshProgress();
    return map[row.id]!;
  }

  /** Whether something that was taken at `time` still counts. */
  isCurrent({ taskType }: TaskRow, time: number): boolean {
    const { now } = vq_common.servertime;
    if (taskType === TaskKind.weekly) return TimeUtils.isSameWeek(time, now);
    return taskType !== TaskKind.daily || TimeUtils.IsSameDay(time, now);
  }

  private _mapOf(kind: TaskKind): Record<string, TaskProgress> {
    const { data } = this;
    const name = maps[kind];
    data[name] ??= {};
    return data[name];
  }

  save(level?: 2): void {
    gg.userMgr.saveData(level);
  }

  clearDaily(): void {
    Object.assign(gg.userMgr.data.taskData, {
      dailyTime: vq_common.servertime.now,
      dailyData: {},
      dailyActive: 0,
      dailyActiveReward: 0,
    });
    this.save();
  }

  /** The first access on a new day or in a new week resets its tasks. */
  private _keepUp(): void {
    const book = gg.userMgr.data.taskData;
    const { now } = vq_common.servertime;
    if (!TimeUtils.IsSameDay(book.dailyTime, now)) this.clearDaily();
    if (!book.weekTime || !TimeUtils.isSameWeek(book.weekTime, now)) {
      book.weekTime = now;
      book.weekData = {};
      this.save();
    }
    if (this._isMended || this._rows().length === 0) return;
    this._isMended = true;
    for (const row of this._rows()) if (this.of(row).rewardNum > 0) this.settle(row);
  }

  /**
   * Corrects a task whose stages late answers once counted twice: stages that were never paid can be claimed again, and
   * the progress is cut to `mostDone`.
   */
  giveBack(row: TaskRow, paid: number, mostDone = Number.POSITIVE_INFINITY): void {
    const own = this.of(row);
    if (paid >= own.rewardNum) return;
    Object.assign(own, { rewardNum: paid, state: 0, taskProgress: Math.min(own.taskProgress, mostDone) });
  }

  /**
   * Brings a task's progress in line with its taken rewards: a stage that was taken counts as reached, and a task that
   * is over offers nothing more.
   */
  settle(row: TaskRow): void {
    const own = this.of(row, true);
    const stages = row.requirementAndReward;
    const last = stages[Math.min(own.rewardNum, stages.length) - 1];
    own.taskProgress = Math.max(own.taskProgress, last?.taskRequirement ?? 0);
    const isOver = row.taskType !== TaskKind.achievement || own.rewardNum >= stages.length;
    if (isOver) own.state = 1;
  }
}
