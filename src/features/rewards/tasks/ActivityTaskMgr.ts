import { EActivityTaskType } from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { GbaMgr } from '#src/features/collection/strategyBook/GbaMgr';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { claim } from '#src/network/requests/claim';
import type { ActivityProgress } from '#src/player/record/SaveRecord';
import type { SevenDayBoxRow, SevenDayTaskRow } from '#src/tables/server/index';
import { ActivityTasks } from '#src/upper/ActivityTasks';

/** The tasks of a newcomer's first week, and the boxes that their points open. */
export enum EActivityTask {
  sevenAdventure = 0,
  sevenAdventureIntegral = 1,
}

export enum ActivityState {
  taken = -1,
  open = 0,
  reached = 1,
}

const { sevenAdventure, sevenAdventureIntegral } = EActivityTask;

/** Progress that is read from the player's data instead of being counted. */
const live: { readonly [Kind in EActivityTaskType]?: () => number } = {
  [EActivityTaskType.login]: () => Math.max(1, gg.userMgr.getSevenActiveConfig().offDay),
  [EActivityTaskType.userUpgrade]: () => gg.userMgr.getPlayerData().userRating,
  [EActivityTaskType.havePlant]: () => Object.keys(gg.userMgr.getServerData().userCardMap).length,
  [EActivityTaskType.haveRarePlant]: () => gg.userMgr.totalMyRarePlantCount,
  [EActivityTaskType.meleeLookUpgrade]: () => gg.userMgr.getServerData().meleeBookLevel,
  [EActivityTaskType.arenaTopThree]: () => gg.userMgr.getPvpCompleteNum(4),
  [EActivityTaskType.game1v1Win]: () => gg.userMgr.getServerData().soloWinNum,
  [EActivityTaskType.collectGenre]: () => GbaMgr.Inst.getCollectGenre(),
};

/** Counts for the first week's adventure. Its rewards come from the game server. */
export class ActivityTaskMgr extends ActivityTasks {
  static get Inst(): ActivityTaskMgr {
    return single(ActivityTaskMgr);
  }

  get tasks(): readonly SevenDayTaskRow[] {
    return gg.gameMgr.allConfigData.sevenDayRewardConfig;
  }
  get boxes(): readonly SevenDayBoxRow[] {
    return gg.gameMgr.allConfigData.sevenDayExpRewardConfig;
  }

  private _of(kind: EActivityTask, id: number): ActivityProgress {
    const all = gg.userMgr.data.ActivityTaskData;
    const own = (all[kind] ??= {});
    return (own[id] ??= { completeNum: 0, requirement: 0, receiveNum: 0 });
  }

  override completeTask(type: EActivityTaskType, count = 1): void {
    if (gg.gameMgr.getGameMode() === GAMEMODE.test) return;
    for (const { id, typeId } of this.tasks) if (typeId === type) this._of(sevenAdventure, id).completeNum += count;
    this._changed();
  }

  private _setPoints(points: number): void {
    for (const { id } of this.boxes) this._of(sevenAdventureIntegral, id).completeNum = points;
    this._changed();
  }

  private _changed(): void {
    gg.userMgr.saveData();
    gg.eventManager.emit('OnUpdateRedPot', { sevenAdventure: true });
  }

  get points(): number {
    const [box] = this.boxes;
    return box ? this._of(sevenAdventureIntegral, box.id).completeNum : 0;
  }

  getTaskCompleteNum(kind: EActivityTask, id: number): number {
    const own = this._of(kind, id);
    const typeId = kind === sevenAdventure ? this.tasks.find((row) => row.id === id)?.typeId : undefined;
    const known = typeId === undefined ? 0 : (live[typeId]?.() ?? 0);
    return known || Math.max(own.completeNum, own.receiveNum * this.getTaskRequirement(kind, id));
  }

  getTaskRequirement(kind: EActivityTask, id: number): number {
    if (kind === sevenAdventure) return this.tasks.find((row) => row.id === id)?.requirement ?? 0;
    return this.boxes.find((row) => row.id === id)?.requireExp ?? 0;
  }

  getTaskState(kind: EActivityTask, id: number): ActivityState {
    if (this._of(kind, id).receiveNum > 0) return ActivityState.taken;
    const isReached = this.getTaskCompleteNum(kind, id) >= this.getTaskRequirement(kind, id);
    return isReached ? ActivityState.reached : ActivityState.open;
  }

  /** Whether there is something to take, on `day` or on any day. Days to come don't count. */
  getRedPoint(kind: EActivityTask, day?: number): boolean {
    const isReached = ({ id }: { id: number }): boolean => this.getTaskState(kind, id) === ActivityState.reached;
    if (kind === sevenAdventureIntegral) return this.boxes.some(isReached);
    const { offDay } = gg.userMgr.getSevenActiveConfig();
    return this.tasks.some((row) => row.day <= offDay && (day === undefined || row.day === day) && isReached(row));
  }

  rewardReceiveOver(): boolean {
    const isTaken = (kind: EActivityTask, rows: readonly { id: number }[]): boolean =>
      rows.every(({ id }) => this._of(kind, id).receiveNum > 0);
    return isTaken(sevenAdventure, this.tasks) && isTaken(sevenAdventureIntegral, this.boxes);
  }

  /** Asks what was taken, also on other devices; false when the server doesn't answer. */
  async getSevenAdventureData(): Promise<boolean> {
    const reply = await lookUp('sevenDayActivity/homePageV1', {});
    if (!reply) return askLater(this.getSevenAdventureData, this);
    this._mark(sevenAdventure, reply.sevenDayRewardMap);
    this._mark(sevenAdventureIntegral, reply.sevenDayRewardExpMap);
    this._setPoints(reply.sevenDayActivityExp || this.points);
    return true;
  }

  private _mark(kind: EActivityTask, taken: Readonly<Record<string, unknown>>): void {
    for (const [id, mark] of Object.entries(taken)) if (Number(mark) === 1) this._of(kind, Number(id)).receiveNum = 1;
  }

  /** Null when the server refuses; the player is told so. */
  async receiveTaskReward(kind: EActivityTask, id: number): Promise<readonly ServerReward[] | null> {
    if (kind === sevenAdventure) {
      const reply = await claim('sevenDayActivity/getRewardV1', { id });
      if (!reply) return null;
      this._of(kind, id).receiveNum = 1;
      this._setPoints(reply.sevenDayActivityExp ?? this.points);
      return reply.rewards;
    }
    const reply = await claim('sevenDayActivity/getExpRewardV1', { id });
    if (!reply) return null;
    this._of(kind, id).receiveNum = 1;
    this._changed();
    return reply.rewards;
  }
}
