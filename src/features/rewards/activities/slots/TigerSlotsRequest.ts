import { ActivityLimitId } from '#src/enums/limitActivities';
import { single } from '#src/framework/single';
import type { SlotsRow } from '#src/network/messages/requests/commercialActivity';
import type { RequestReply } from '#src/network/messages/requests/index';
import { LimitedMgr } from '../LimitedMgr';
import { TimeLimitActivityMgr } from '../TimeLimitActivityMgr';

/** The diamond machine. */
export class TigerSlotsRequest extends LimitedMgr<'commercialActivity/xsDiamondsDrawHomePageV1'> {
  static getInstance(): TigerSlotsRequest {
    return single(TigerSlotsRequest);
  }

  protected override readonly homePath = 'commercialActivity/xsDiamondsDrawHomePageV1';
  protected override readonly id = ActivityLimitId.TigerSlots;

  override loadAll(): Promise<boolean> {
    return TimeLimitActivityMgr.Inst.withTables(this.load());
  }

  get isOver(): boolean {
    const { home } = this;
    return !!home && home.userDrawNum >= home.configTotalDrawNum;
  }

  /** The next draw, or the last one when all are made. */
  get row(): SlotsRow | undefined {
    const { configTotalDrawNum: all = 0, userDrawNum: drawn = 0 } = this.home ?? {};
    const rows = TimeLimitActivityMgr.Inst.limitActivityConfig?.xsDiamondConfig;
    return rows?.find(({ num }) => num === Math.min(drawn + 1, all));
  }

  slotsDrawStart(): Promise<RequestReply<'commercialActivity/xsDiamondsDrawDiamondsV1'> | null> {
    return this.take('commercialActivity/xsDiamondsDrawDiamondsV1', {}, ({ reward }, home) => ({
      lastDrawNum: reward.rewardNum,
      remainingNum: home.remainingNum - 1,
      userDrawNum: home.userDrawNum + 1,
    }));
  }
}
