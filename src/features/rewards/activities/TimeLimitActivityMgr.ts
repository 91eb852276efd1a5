import { ActivityLimitId } from '#src/enums/limitActivities';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import type { Told } from '#src/network/messages/requests/index';
import type { RedPointData } from '#src/network/messages/requests/userInfo';
import { lookUp } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { ActivityMgr } from './ActivityMgr';
import { isTreasureNew } from './treasure/seen';

const { ContinuousRecharge, RoadGrowth, ShipmasterTreasure, TigerSlots } = ActivityLimitId;

/** The activities that run for some days: which of them are open, until when, and where something waits. */
export class TimeLimitActivityMgr extends ActivityMgr<'commercialActivity/xsActivityHomePageV1'> {
  static get Inst(): TimeLimitActivityMgr {
    return single(TimeLimitActivityMgr);
  }

  protected override readonly homePath = 'commercialActivity/xsActivityHomePageV1';
  protected override readonly news = { limitTimeActivity: true };

  /** Null until the server has sent it. */
  limitActivityConfig: Told<'commercialActivity/getConfigV1'> | null = null;
  private _asking: Promise<boolean> | null = null;
  private readonly _red = new Map<ActivityLimitId, boolean>();

  /** Loads the activities' tables; false when the server doesn't answer. The next call then asks again. */
  getLimitActivityTableData(): Promise<boolean> {
    if (this.limitActivityConfig) return Promise.resolve(true);
    this._asking ??= lookUp('commercialActivity/getConfigV1', {}).then((reply) => {
      this._asking = null;
      this.limitActivityConfig = reply;
      return reply !== null;
    });
    return this._asking;
  }

  /** Loads the tables and the home record; false when the server doesn't answer. */
  override loadAll(): Promise<boolean> {
    return this.withTables(this.load());
  }

  /** Loads the tables beside a record; false if either is missing. */
  async withTables(record: Promise<boolean>): Promise<boolean> {
    const there = await Promise.all([this.getLimitActivityTableData(), record]);
    return !there.includes(false);
  }

  /** Whether the lobby offers limited activities by itself. Their pages don't ask this: the server opens them. */
  isOpenLimitTimeAcitvity(): boolean {
    const { config } = vq_common;
    const isUnlocked = gg.gameMgr.checkProUnlock(ProStuck.LimitActivity).unLock;
    return config.openLimitActivity() && isUnlocked && config.getUms_PayOpen();
  }

  isOpenActivity(id: ActivityLimitId): boolean {
    return !!this.home?.userActivityOpenStateMap?.[id] && this.getActivityTime(id) > vq_common.servertime.now;
  }

  /** When an activity ends; 0 when it isn't running. */
  getActivityTime(id: ActivityLimitId): number {
    return this.home?.activityCloseTime?.[id] ?? 0;
  }

  // Red points

  /** Asks the server where something waits. */
  async askRedPoints(): Promise<void> {
    const reply = await lookUp('userInfo/getRedPointDataV1', {});
    if (!reply) return;
    this.setRedPoints(reply.data);
    this.tell();
  }

  /** Takes over the server's summary. A player who has looked at the day's packs gets no red point there again. */
  setRedPoints(data: RedPointData): void {
    if (!this._red.has(ContinuousRecharge))
      this._red.set(ContinuousRecharge, !!data.fiveDayContinuousRechargeRedPointState);
    this._red.set(TigerSlots, !!data.userHaveRemainingDrawNum);
    this._red.set(RoadGrowth, !!data.xsHeroesRoadRedPointState);
  }

  setActivityRedData(id: ActivityLimitId, isRed: boolean): void {
    this._red.set(id, isRed);
    this.tell();
  }

  getActivityRedData(id: ActivityLimitId): boolean {
    return this._red.get(id) || (id === ShipmasterTreasure && isTreasureNew());
  }
}
