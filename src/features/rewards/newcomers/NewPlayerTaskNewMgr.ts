import { NewPlayerTaskType as Task } from '#src/enums/activityTasks';
import { isAdventure } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { type Guest, guestOf } from '#src/framework/data/guests';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { single } from '#src/framework/single';
import { playerKey } from '#src/framework/storage/playerKey';
import type { RequestReply } from '#src/network/messages/requests/index';
import { claim } from '#src/network/requests/claim';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { type NewcomerStageRow, type NewcomerTaskRow, serverTables } from '#src/tables/server/index';
import { type NewcomerGoal, NewPlayerTasks } from '#src/upper/NewPlayerTasks';

/** What can be claimed: for a task, a plant of a stage, and the end of a stage. */
export enum NewcomerReward {
  task = 0,
  video = 1,
  stage = 2,
}

type Taken = Readonly<Record<string, unknown>>;

interface TakenMaps {
  newPlayerTaskBaseRewardMap?: Taken;
  newPlayerTaskVideoRewardMap?: Taken;
  newPlayerTaskFinallyRewardMap?: Taken;
}

const { alreadyGet, canGet, unmet } = ERewardState;
/** Each of this many first runs has one task; after them tasks aren't tied to runs. */
const LED_RUNS = 6;
export const LAST_STAGE = 3;
const LAST_TASK = 6;

export const isOwned = (plantId: number): boolean => (gg.userMgr.getOwnPlant(plantId)?.level ?? 0) > 0;

/** The chain of small goals that leads new players, and the plants that they gather meanwhile. */
export class NewPlayerTaskNewMgr extends NewPlayerTasks {
  static get Inst(): NewPlayerTaskNewMgr {
    return single(NewPlayerTaskNewMgr);
  }

  private _taken: Required<TakenMaps> = {
    newPlayerTaskBaseRewardMap: {},
    newPlayerTaskVideoRewardMap: {},
    newPlayerTaskFinallyRewardMap: {},
  };

  get tasks(): readonly NewcomerTaskRow[] {
    return serverTables.table('newPlayerTaskNewConfig') ?? [];
  }

  get stages(): readonly NewcomerStageRow[] {
    return serverTables.table('newPlayerTaskRewardConfig') ?? [];
  }

  /** The player's current stage and task, and the progress of that task. A new record holds zeros. */
  get data(): { genreId: number; taskId: number; completeNum: number } {
    const { genreId, taskId, completeNum } = gg.userMgr.data.newPlayerTaskDataNew ?? {};
    // The game may have been closed before it heard that a stage was paid.
    const paid = Math.max(0, ...Object.keys(this._taken.newPlayerTaskFinallyRewardMap).map(Number));
    return { genreId: Math.max(genreId || 1, paid + 1), taskId: taskId || 1, completeNum: completeNum || 0 };
  }

  get currentTask(): NewcomerTaskRow | undefined {
    return this._task(this.data.taskId);
  }

  /** Once the last stage is done, it stays the current one. */
  get currentStage(): NewcomerStageRow | undefined {
    const id = Math.min(this.data.genreId, this.stages.length);
    return this.stages.find((row) => row.id === id);
  }

  override get goal(): NewcomerGoal | null {
    const id = Math.min(gg.userMgr.getAllRoundNum() + 1, this.data.taskId);
    const task = this._task(id);
    return task ? { ...task, done: this.getCompleteNum(id), need: this.getTaskRequirement(id) } : null;
  }

  private _task(id: number): NewcomerTaskRow | undefined {
    return this.tasks.find((row) => row.id === id);
  }

  // Progress

  override completeTask(kind: Task, value = 0): void {
    const { taskId, completeNum } = this.data;
    const runs = gg.userMgr.getAllRoundNum();
    const task = this.currentTask;
    if (task?.taskType !== kind || (runs < LED_RUNS && taskId > runs + 1)) return;
    if (!isAdventure(gg.gameMgr.getGameMode())) return;
    const amount = amountOf(task, value, completeNum);
    if (amount) this._progress(amount);
  }

  /** Adds progress to the current task, whatever it asks for. Used by the debug tools. */
  debugTest(amount: number): void {
    if (amount) this._progress(amount);
  }

  private _progress(amount: number): void {
    if (this._isOver) return;
    const { completeNum } = this.data;
    this._keep({ completeNum: completeNum + amount });
    gg.userMgr.saveData(this._advance() ? 2 : 0);
    this._tell();
  }

  /**
   * Goes on to the next task if the current one is done: progress that is read from what the player owns may be
   * complete before anything is reported.
   */
  updateShowLevel(): void {
    if (this._isOver || !this._advance()) return;
    gg.userMgr.saveData(2);
    this._tell();
  }

  /** Whether the last task is done. It stays the current one, but counts no more. */
  private get _isOver(): boolean {
    const { taskId } = this.data;
    return !this._task(taskId + 1) && this.getCompleteNum(taskId) >= this.getTaskRequirement(taskId);
  }

  /**
   * Goes on to the next task if the current one is done, and returns whether it is. The last task stays the current
   * one.
   */
  private _advance(): boolean {
    const { taskId } = this.data;
    const isDone = !!this.currentTask && this.getCompleteNum(taskId) >= this.getTaskRequirement(taskId);
    if (isDone && this._task(taskId + 1)) this._keep({ taskId: taskId + 1, completeNum: 0 });
    return isDone;
  }

  private _keep(change: Partial<NewPlayerTaskNewMgr['data']>): void {
    gg.userMgr.data.newPlayerTaskDataNew = { ...this.data, ...change };
  }

  private _tell(): void {
    gg.eventManager.emit('UpdateNewPlayer');
    gg.eventManager.emit('OnUpdateRedPot', { newPlayerTask: true });
  }

  getTaskRequirement(taskId: number): number {
    const task = this._task(taskId);
    const fields = task?.requirement.split('|') ?? [];
    return task?.taskType === Task.getPlant ? fields.length : Number(fields[0] ?? 0);
  }

  getCompleteNum(taskId: number): number {
    const { completeNum, taskId: current } = this.data;
    if (taskId !== current) return taskId < current ? this.getTaskRequirement(taskId) : 0;
    const task = this.currentTask;
    switch (task?.taskType) {
      case Task.getPlant:
        return completeNum + task.requirement.split('|').filter((id) => isOwned(Number(id))).length;
      case Task.victory:
        return Math.max(completeNum, gg.gameMgr.gettRoundSNum());
      case Task.reachTrophyNum:
        return Math.max(completeNum, gg.userMgr.getCup());
      default:
        return completeNum;
    }
  }

  isUnlock(taskId: number): boolean {
    return this.data.taskId >= taskId;
  }

  // Rewards

  override receivedState(id: number, kind: number): ERewardState {
    if (kind === NewcomerReward.stage) return this.isReceivedFinallyReward(id);
    const need = this.getTaskRequirement(id);
    if (!this._task(id) || this.getCompleteNum(id) < need) return unmet;
    return this.isReceived(id, kind) ? alreadyGet : canGet;
  }

  isReceived(id: number, kind: number): boolean {
    if (kind === NewcomerReward.task) return !!this._taken.newPlayerTaskBaseRewardMap[id];
    if (kind === NewcomerReward.stage) return !!this._taken.newPlayerTaskFinallyRewardMap[id];
    const offered = this.stages.find((stage) => stage.id === id)?.videoRewardList ?? [];
    return offered.every(({ detailRewardType }) => isOwned(detailRewardType));
  }

  isReceivedFinallyReward(stageId: number): ERewardState {
    const stage = this.stages.find(({ id }) => id === stageId);
    if (!stage?.strategy.split('|').every((id) => isOwned(Number(id)))) return unmet;
    return this.isReceived(stageId, NewcomerReward.stage) ? alreadyGet : canGet;
  }

  override updateRewardData(taken: unknown): void {
    if (!taken || typeof taken !== 'object') return;
    for (const name of Object.keys(this._taken) as (keyof TakenMaps)[]) {
      const map = (taken as TakenMaps)[name];
      if (map) this._taken[name] = map;
    }
  }

  /**
   * Claims a reward; null when the server refuses. The popup that shows the rewards credits them, except for guests.
   */
  async getTaskReward(
    id: number,
    kind: NewcomerReward,
    plantId?: number,
  ): Promise<RequestReply<'task/getNewPlayerTaskRewardV2'> | null> {
    if (kind === NewcomerReward.task && this._guestsOf(id).length > 0) gg.storage.setItem(guestKey(), String(id));
    const reply = await claim('task/getNewPlayerTaskRewardV2', { taskId: id, rewardId: kind, cardId: plantId });
    if (!reply) return null;
    this.updateRewardData(reply);
    this.welcomeGuest();
    if (kind === NewcomerReward.stage) {
      this._keep({ genreId: Math.max(this.data.genreId, id + 1) });
      gg.userMgr.saveData(2);
    }
    this._tell();
    if (kind === NewcomerReward.task) ReportMgr.inst.reportEvent(ReportDef.ver2_9_8Port02);
    if (kind === NewcomerReward.video) ReportMgr.inst.reportEvent(ofStage(ReportDef.ver2_9_7Port02, id));
    return reply;
  }

  /**
   * Adds a guest that was claimed. The server only notes the claim, and the game may have been closed before it heard
   * of that.
   */
  welcomeGuest(): void {
    const task = Number(gg.storage.getItem(guestKey()));
    if (!task || !this.isReceived(task, NewcomerReward.task)) return;
    gg.storage.removeItem(guestKey());
    for (const { plant, runs } of this._guestsOf(task)) gg.userMgr.putToTimePlantCard(plant, runs);
  }

  private _guestsOf(taskId: number): Guest[] {
    return this._task(taskId)?.taskRewardList.flatMap((reward) => guestOf(reward) ?? []) ?? [];
  }

  reportVideoAsked(stageId: number): void {
    ReportMgr.inst.reportEvent(ofStage(ReportDef.ver2_9_7Port01, stageId));
  }

  // The lobby's button

  private get _waitsForVideo(): boolean {
    return !!this.currentStage && !this.isReceived(this.currentStage.id, NewcomerReward.video);
  }

  override canRedPoint(): boolean {
    const isTaskDone = this.tasks.some(({ id }) => this.isCanReceived(id, NewcomerReward.task));
    const stage = this.currentStage;
    return isTaskDone || this._waitsForVideo || (!!stage && this.isCanReceived(stage.id, NewcomerReward.stage));
  }

  override isShowNewPlayerBtn(): boolean {
    if (gg.userMgr.isNewPlayerVer1()) return false;
    const { genreId, taskId } = this.data;
    if (genreId < LAST_STAGE || taskId < LAST_TASK) return true;
    const { stage, task, video } = NewcomerReward;
    const isOpen = ({ id }: NewcomerStageRow): boolean => !this.isReceived(id, video) || !this.isReceived(id, stage);
    return this.tasks.some(({ id }) => !this.isReceived(id, task)) || this.stages.some(isOpen);
  }
}

/** Storage key of the task whose guest has been claimed and isn't there yet. */
const guestKey = (): string => playerKey('newcomersGuest');

/** Id of a stage's report: each stage has two of its own, `first` being that of stage 1. */
const ofStage = (first: number, stageId: number): number => first + 2 * (stageId - 1);

/** What a report adds to a task. */
function amountOf({ taskType, requirement }: NewcomerTaskRow, value: number, done: number): number {
  const fields = requirement.split('|').map(Number);
  switch (taskType) {
    case Task.goBattle:
    case Task.sellPlant:
      return Number(fields[1] === value);
    case Task.getPlant:
      return Number(fields.includes(value));
    case Task.consumeSunshine:
    case Task.sugarcaneAttribute:
      return value;
    case Task.reachTrophyNum:
      return Math.max(0, gg.userMgr.getCup() - done);
    default:
      return 1;
  }
}
