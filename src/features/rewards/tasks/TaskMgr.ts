import { ERewardTypes } from '#src/enums/rewards';
import { GAMEMODE } from '#src/enums/run';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { single } from '#src/framework/single';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { bookedAt, isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import type { TaskDataType, TaskProgress } from '#src/player/record/SaveRecord';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { TaskRow, TaskStage } from '#src/tables/rows/index';
import { serverTables } from '#src/tables/server/index';
import { Tasks } from '#src/upper/Tasks';
import { AchievementTips } from './AchievementTips';
import { FULL_DAY, livenessOf } from './liveness';
import { TaskBook } from './TaskBook';
import { isReachable, wayOf } from './taskWays';

/** The task of buying in the random shop: listed only once the player has begun it. */
const ONCE_BEGUN = 103;
const NEVER = 105;

const reports: Readonly<Record<number, number>> = {
  [TaskKind.daily]: ReportDef.P20004,
  [TaskKind.weekly]: ReportDef.P20007,
  [TaskKind.achievement]: ReportDef.P20010,
};

const rows = (): readonly TaskRow[] => serverTables.allConfigData?.taskConfig ?? [];

/** Daily and weekly tasks, and achievements. What the player does is counted here; rewards come from the game server. */
export class TaskMgr extends Tasks {
  static get Inst(): TaskMgr {
    return single(TaskMgr);
  }

  private readonly _book = new TaskBook(rows);
  private readonly _tips = new AchievementTips();
  /** Ids of the tasks whose claims are on their way. */
  private readonly _claiming = new Set<number>();
  private _isOpeningBox = false;

  get data(): TaskDataType {
    return this._book.data;
  }

  /** Today's liveness. */
  get activeValue(): number {
    return this.data.dailyActive ?? 0;
  }

  get canOpenBox(): boolean {
    return this.activeValue >= FULL_DAY && !this.data.dailyActiveReward;
  }

  get isHaveReward(): boolean {
    return this.canOpenBox || rows().some((row) => this.isWaiting(row));
  }

  getTaskHaveReward(kind: TaskKind): boolean {
    return rows().some((row) => row.taskType === kind && this.isWaiting(row));
  }

  /** The tasks of this kind that are open to the player so far. */
  rowsOf(kind: TaskKind): TaskRow[] {
    const isHidden = ({ id }: TaskRow): boolean => id === NEVER || (id === ONCE_BEGUN && !this.getTaskCompleteNum(id));
    return rows().filter((row) => row.taskType === kind && isReachable(row.task) && !isHidden(row));
  }

  getDataBykey(id: number): TaskRow | undefined {
    return rows().find((row) => row.id === id);
  }

  getTaskData(id: number): TaskProgress | null {
    const row = this.getDataBykey(id);
    return row ? this._book.of(row) : null;
  }

  /** The stage that is next, or the last one when all are taken. */
  stageOf(row: TaskRow): TaskStage {
    const stages = row.requirementAndReward;
    return stages[Math.min(this._book.of(row).rewardNum, stages.length - 1)]!;
  }

  isOver(row: TaskRow): boolean {
    return this._book.of(row).state === 1 || this._book.of(row).rewardNum >= row.requirementAndReward.length;
  }

  isWaiting(row: TaskRow): boolean {
    return !this.isOver(row) && this.getTaskCompleteNum(row.id) >= this.stageOf(row).taskRequirement;
  }

  getTaskCompleteNum(id: number): number {
    const row = this.getDataBykey(id);
    if (!row) return 0;
    const live = this._readLive(row);
    return live ?? this._book.of(row).taskProgress;
  }

  /** Returns progress that is known without counting; null for tasks that are counted. */
  private _readLive({ task, taskType }: TaskRow): number | null {
    const { userMgr } = gg;
    const isAchievement = taskType === TaskKind.achievement;
    if (task === TaskType.arenaGame && !isAchievement)
      return userMgr.getPvpCompleteNum(taskType) + userMgr.getSoloCompleteNum(taskType);
    if (task === TaskType.arenaDan && isAchievement)
      return Math.max(userMgr.getPvpCompleteNum(5), userMgr.getSoloCompleteNum(3));
    return task === TaskType.collectPlantGenre && isAchievement ? GbaMgr.Inst.getCollectGenre() : null;
  }

  // Counting

  override completeTask(key: TaskType, _unused?: null, count = 1): void {
    if (gg.gameMgr.getGameMode() === GAMEMODE.test) return;
    for (const row of rows()) if (row.task === key) this.completeTaskId(row.id, count);
    this._tell();
  }

  completeTaskId(id: number, count = 1): void {
    const row = this.getDataBykey(id);
    if (!row) return;
    const own = this._book.of(row, true);
    own.taskProgress += count;
    if (row.taskType === TaskKind.achievement) this._announce(row, this.getTaskCompleteNum(id));
    this._book.save();
  }

  private _announce({ id, requirementAndReward }: TaskRow, progress: number): void {
    const told = (this.data.achievementShowTip ??= {});
    const next = requirementAndReward.find(({ taskRequirement }) => taskRequirement > (told[id] ?? 0));
    if (!next || next.taskRequirement > progress) return;
    told[id] = next.taskRequirement;
    this._tips.add(id);
  }

  override holdTaskTips(): void {
    this._tips.hold();
  }

  override completeTaskTip(): void {
    this._tips.release();
  }

  /** Counts once for each day on which the player logs in. */
  override completeDailyLoginTask(): void {
    const { userMgr } = gg;
    const { now } = vq_common.servertime;
    const { lastLoginTime, registerTime } = userMgr.getServerData();
    const isFirstLogin = lastLoginTime === registerTime && userMgr.data.loginTaskTime === 0;
    if (!isFirstLogin && TimeUtils.IsSameDay(userMgr.data.loginTaskTime, now)) return;
    userMgr.data.loginTaskTime = now;
    this.completeTask(TaskType.loginGame);
  }

  clearDaily(): void {
    this._book.clearDaily();
  }

  private _tell(): void {
    gg.eventManager.emit('OnUpdateRedPot', { task: true });
  }

  // Rewards

  /** Asks what was taken, also on other devices. `done` is called in any case. */
  async getTaskRecode(done?: () => void): Promise<void> {
    const { dailyTime } = this.data;
    const known = rows().map((row) => [row, this._book.of(row).rewardNum] as const);
    const reply = await lookUp('task/homePageV1', {});
    // A new day has begun meanwhile: what was taken yesterday can be taken again.
    if (this.data.dailyTime !== dailyTime) return this.getTaskRecode(done);
    if (reply) {
      this._takeRecord(TaskKind.daily, reply.dailyTaskRewardRecord);
      this._takeRecord(TaskKind.weekly, reply.weeklyTaskRewardRecord);
      const { achievementMostDone: most = {}, achievementTaskRewardRecord: achievements } = reply;
      const taken = { ...reply.dailyTaskRewardRecord, ...reply.weeklyTaskRewardRecord };
      for (const [row, rewardNum] of known) {
        // Only an answer that no claim has overtaken is complete.
        const isSettled = this._book.of(row).rewardNum === rewardNum && !this._claiming.has(row.id);
        if (!isSettled) continue;
        if (row.taskType === TaskKind.achievement)
          this._book.giveBack(row, achievements[row.id] ?? rewardNum, most[row.id]);
        else if (rewardNum > 0 && !taken[row.id]) this._openAgain(row);
      }
      this._takeRecord(TaskKind.achievement, achievements);
      this.data.dailyActive = Math.max(this.activeValue, reply.dailyTaskExp);
      this.data.dailyActiveReward ||= reply.dailyTaskRewardState;
      this._tell();
    } else askLater(this.getTaskRecode, this);
    done?.();
  }

  /**
   * Called for a daily or weekly task that was taken, though the server no longer knows of it: its day or week has begun
   * there. In another time zone than the device's, that is hours after the task was last reset here.
   */
  private _openAgain(row: TaskRow): void {
    // Whoever is here has logged in on the new day, too.
    this._book.giveBack(row, 0, row.task === TaskType.loginGame ? 1 : 0);
    if (row.taskType === TaskKind.daily) Object.assign(this.data, { dailyActive: 0, dailyActiveReward: 0 });
  }

  /** Notes which stages were taken, by the server's record. A slow answer doesn't know yet what was taken meanwhile. */
  private _takeRecord(kind: TaskKind, taken: Readonly<Record<string, number>>): void {
    for (const row of rows()) {
      const rewardNum = taken[row.id];
      if (row.taskType !== kind || !rewardNum) continue;
      const own = this._book.of(row, true);
      own.rewardNum = Math.max(own.rewardNum, rewardNum);
      this._book.settle(row);
    }
  }

  /** Claims the reward of a task; false when the server refuses, or while another claim for the task is on its way. */
  async toServerReceiveTaskReward(id: number, isDouble = false): Promise<boolean> {
    const row = this.getDataBykey(id);
    if (!row || this._claiming.has(id)) return false;
    this._claiming.add(id);
    const { rewardNum } = this._book.of(row);
    const reply = await claim('task/getTaskRewardV1', { rewardId: id, doubleCollection: isDouble });
    this._claiming.delete(id);
    if (!reply) return false;
    const { rewardInfoBeans: rewards } = reply;
    // `getTaskRecode` may have noted the reward already.
    const isNoted = this._book.of(row).rewardNum > rewardNum;
    if (!isNoted && this._book.isCurrent(row, bookedAt(reply))) this.receiveTaskReward(id);
    ViewMgr.Inst.getRewardWin(rewards, '任务奖励');
    const items = rewards.filter(({ rewardType }) => rewardType === ERewardTypes.props);
    const text = items.map(({ detailRewardType, rewardNum }) => `${detailRewardType}_${rewardNum}`).join('');
    vq_common.mpsdk.reportEvent(reports[row.taskType]!, String(id), text);
    return true;
  }

  receiveTaskReward(id: number): void {
    const row = this.getDataBykey(id);
    if (!row) return;
    this._book.of(row, true).rewardNum++;
    this._book.settle(row);
    this.data.dailyActive = this.activeValue + livenessOf(row);
    this._book.save(2);
    this._tell();
  }

  /** Opens the box that a day's full points bring; false when the server refuses, or while its answer is on its way. */
  async getDailyTaskExpReward(): Promise<boolean> {
    if (this._isOpeningBox) return false;
    this._isOpeningBox = true;
    const reply = await claim('task/getDailyTaskExpRewardV1', {});
    this._isOpeningBox = false;
    if (!reply) return false;
    if (isOfToday(reply)) this.data.dailyActiveReward = 1;
    this._book.save(2);
    ViewMgr.Inst.getRewardWin(reply.rewards, '每日任务经验奖励');
    this._tell();
    return true;
  }

  // Going to where a task is done

  canGo(id: number): boolean {
    const row = this.getDataBykey(id);
    return !!row && wayOf(row.task) !== null;
  }

  gotoTask(id: number): void {
    const row = this.getDataBykey(id);
    const way = row && wayOf(row.task);
    if (way) way();
    else console.log('该任务没有找到跳转：TaskId:', id, row?.task);
  }
}
