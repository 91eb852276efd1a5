import { MoTa_TaskGameType } from '#src/enums/activityTasks';
import { askLater, lookUp } from '#src/network/requests/askServer';
import type { TowerPassRow, TowerTaskRow } from '#src/tables/server/index';
import { topic } from './topic';

/** The tower's pass, and what its tasks count. */
export const pass = topic(['motaBookHomeData'], {
  get motaBookRewardConfig(): readonly TowerPassRow[] {
    return this.tables?.towerPassConfig ?? [];
  },
  get motaBookConfigData(): readonly TowerTaskRow[] {
    return this.tables?.towerPassTaskConfig ?? [];
  },

  /** Fetches the player's pass. False when the server doesn't answer. */
  async getTowerPassHomeData(): Promise<boolean> {
    const reply = await lookUp('demonTower/passHomePageV1', {});
    if (!reply) return askLater(this.getTowerPassHomeData, this);
    this.motaBookHomeData = {
      ...reply,
      getFreeIds: [...reply.getFreeIds],
      getBuyIds: [...reply.getBuyIds],
      getTaskIds: [...reply.getTaskIds],
      passTaskProgressMap: { ...reply.passTaskProgressMap },
    };
    return true;
  },
  towerBookIsBuy(): boolean {
    return this.motaBookHomeData?.isBuyPass ?? false;
  },

  getMotaTaskProcess(taskId: number): number {
    return this.motaBookHomeData?.passTaskProgressMap[taskId] ?? 0;
  },
  hasMotaRewardCould(): boolean {
    const home = this.motaBookHomeData;
    if (!home) return false;
    const reached = this.motaBookRewardConfig.filter(({ level }) => level <= home.passLevel);
    return reached.some(
      ({ hAward, id, nAward }) =>
        (nAward && !home.getFreeIds.includes(String(id))) ||
        (home.isBuyPass && hAward && !home.getBuyIds.includes(String(id))),
    );
  },
  isMotaTaskTaken({ taskId }: TowerTaskRow): boolean {
    return this.motaBookHomeData?.getTaskIds.includes(String(taskId)) ?? false;
  },
  /** Whether a task is done and its reward waits to be claimed. */
  isMotaTaskReady(task: TowerTaskRow): boolean {
    return this.getMotaTaskProcess(task.taskId) >= task.taskCondition && !this.isMotaTaskTaken(task);
  },
  hasMotaTaskReward(): boolean {
    return this.motaBookConfigData.some((task) => this.isMotaTaskReady(task));
  },
  /** The tasks: those with a reward to claim come first, those whose reward was claimed last. */
  get orderedMotaTasks(): TowerTaskRow[] {
    const rankOf = (task: TowerTaskRow): number =>
      this.isMotaTaskReady(task) ? 1 : this.isMotaTaskTaken(task) ? -1 : 0;
    return this.motaBookConfigData.toSorted((a, b) => rankOf(b) - rankOf(a) || b.taskId - a.taskId);
  },

  /** Counts something that the player has done, if a task asks for it. */
  completeTask(type: MoTa_TaskGameType, amount: number): void {
    const home = this.motaBookHomeData;
    const task = this.motaBookConfigData.find(({ onlyType }) => onlyType === type);
    if (!home || !task || amount <= 0) return;
    const { taskCondition, taskId } = task;
    const progress = this.getMotaTaskProcess(taskId);
    if (progress >= taskCondition) return;
    const isFloor = type === MoTa_TaskGameType.MoTa_TowerCeng;
    const counted = home.passTaskProgressMap as Record<string, number>;
    counted[taskId] = isFloor ? amount : progress + amount;
    // The server knows the floors from the victories.
    if (!isFloor) this._reports.add(taskId, amount);
  },
});
