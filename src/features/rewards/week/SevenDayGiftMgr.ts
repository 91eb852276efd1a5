import type { EActivityTaskType } from '#src/enums/activityTasks';
import { GAMEMODE, RUNS_BEFORE_WEEK } from '#src/enums/run';
import { ERewardState } from '#src/enums/states';
import { ActivityMgr } from '#src/features/rewards/activities/ActivityMgr';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { TaskReports, tellServer } from '#src/network/requests/TaskReports';
import { vq_common } from '#src/platform/vq_common';
import { type SevenDayBoxRow, type SevenDayTaskRow, serverTables } from '#src/tables/server/index';
import type { SevenDayGift } from '#src/upper/SevenDayGift';

export enum ESevenDayGiftTaskType {
  normal = 0,
  integral = 1,
}

const { alreadyGet, canGet, unmet } = ERewardState;
const DAYS = 7;

/**
 * A newcomer's week of gifts: the server counts what the player does, each day has its tasks, and their points bring
 * more.
 */
export class SevenDayGiftMgr extends ActivityMgr<'sevenDayActivity/homePageV1'> implements SevenDayGift {
  static get Inst(): SevenDayGiftMgr {
    return single(SevenDayGiftMgr);
  }

  protected override readonly homePath = 'sevenDayActivity/homePageV1';
  protected override readonly news = { sevenDayGift: true };

  private readonly _reports = new TaskReports<EActivityTaskType>((typeId, addNum, answered) =>
    tellServer(
      'sevenDayActivity/addProgressV1',
      { typeId, addNum },
      ({ sevenDayActivityProgressMap }) =>
        this.change((home) => ({
          sevenDayActivityProgressMap: sevenDayActivityProgressMap ?? home.sevenDayActivityProgressMap,
        })),
      answered,
    ),
  );

  /** Older accounts have the first week's adventure in place of this activity. */
  private get _isMine(): boolean {
    return !!gg.userMgr.getServerData().sevenDayActivityNewPlayerState;
  }

  /** Loads the record for the lobby, if the player has this activity. */
  async look(): Promise<void> {
    if (this._isMine) await this.load();
  }

  completeTask(type: EActivityTaskType, amount = 1): void {
    const isOver = !!this.home && !this._isRunning && gg.userMgr.getAllRoundNum() > RUNS_BEFORE_WEEK;
    if (this._isMine && !isOver && gg.gameMgr.getGameMode() !== GAMEMODE.test) this._reports.add(type, amount);
  }

  get activityTime(): { offDay: number; endTime: number } {
    return { offDay: this.home?.sevenDayActivityOpenDay ?? 0, endTime: this.home?.sevenDayActivityEndTime ?? 0 };
  }

  private get _isRunning(): boolean {
    return this._isMine && this.activityTime.endTime > vq_common.servertime.now;
  }

  openActivity(): boolean {
    const hasMore =
      this._tasks.some((row) => this.getTaskState(ESevenDayGiftTaskType.normal, row) !== alreadyGet) ||
      this.boxes.some((row) => this.getTaskState(ESevenDayGiftTaskType.integral, row) !== alreadyGet);
    return this._isRunning && gg.userMgr.getAllRoundNum() >= RUNS_BEFORE_WEEK && hasMore;
  }

  // Tasks and their points

  private get _tasks(): readonly SevenDayTaskRow[] {
    return serverTables.allConfigData?.sevenDayRewardConfig ?? [];
  }

  /** The gifts for points, in rising order; the last one brings a plant. */
  get boxes(): readonly SevenDayBoxRow[] {
    return serverTables.allConfigData?.sevenDayExpRewardConfig ?? [];
  }

  getSevenDayTaskConfig(day: number): readonly SevenDayTaskRow[] {
    return this._tasks.filter((row) => row.day === day);
  }

  getActivityExp(): number {
    return this.home?.sevenDayActivityExp ?? 0;
  }

  getTaskProg(kind: ESevenDayGiftTaskType, id: number): number {
    if (kind === ESevenDayGiftTaskType.integral) return this.getActivityExp();
    return this.home?.sevenDayActivityProgressMap?.[id] ?? 0;
  }

  getTaskState(kind: ESevenDayGiftTaskType, row: SevenDayTaskRow | SevenDayBoxRow): ERewardState {
    const { sevenDayRewardExpMap: boxes, sevenDayRewardMap: tasks } = this.home ?? {};
    const taken = kind === ESevenDayGiftTaskType.integral ? boxes : tasks;
    if (taken?.[row.id]) return alreadyGet;
    const need = 'requireExp' in row ? row.requireExp : row.requirement;
    return this.getTaskProg(kind, row.id) >= need ? canGet : unmet;
  }

  /** Null when the server refuses; the player is told so. */
  getSevenDayReward(id: number) {
    return this.take('sevenDayActivity/getRewardV1', { id }, (reply, home) => ({
      sevenDayRewardMap: { ...home.sevenDayRewardMap, [id]: 1 },
      sevenDayActivityExp: reply.sevenDayActivityExp ?? home.sevenDayActivityExp,
    }));
  }

  getSevenDayIntegralReward(id: number) {
    return this.take('sevenDayActivity/getExpRewardV1', { id }, (_reply, { sevenDayRewardExpMap }) => ({
      sevenDayRewardExpMap: { ...sevenDayRewardExpMap, [id]: 1 },
    }));
  }

  // Red points

  getRedPoint(kind: ESevenDayGiftTaskType, day?: number): boolean {
    const rows =
      kind === ESevenDayGiftTaskType.integral
        ? this.boxes
        : this._tasks.filter((row) => day === undefined || row.day === day);
    return rows.some((row) => this.getTaskState(kind, row) === canGet);
  }

  /** Whether there is anything to take. Days to come don't count. */
  getAllRedPoint(): boolean {
    if (!this._isRunning) return false;
    const days = Math.min(DAYS, this.activityTime.offDay);
    const isDue = Array.from({ length: days }, (_, i) => this.getRedPoint(ESevenDayGiftTaskType.normal, i + 1));
    return isDue.includes(true) || this.getRedPoint(ESevenDayGiftTaskType.integral);
  }

  /** Takes the server's summary. If that differs from the record, the record is out of date. */
  hear(isRed: boolean): void {
    if (isRed !== this.getAllRedPoint()) void this.look();
  }
}
