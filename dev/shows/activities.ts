import { slotsRows } from '#content/rewards/activities/slots';
import { treasurePlants } from '#content/rewards/activities/treasure';
import type { Node } from '#engine';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { DAY } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { opened } from '../opened';

const { ContinuousRecharge, ShipmasterTreasure, TigerSlots } = ActivityLimitId;
const ids = [ContinuousRecharge, TigerSlots, ShipmasterTreasure];

const page = (table: ActivityLimitId) =>
  opened(
    PanelConfigs.timeLimitActivity,
    { table },
    {
      'commercialActivity/getConfigV1': {
        activityTimeConfig: [{ id: ShipmasterTreasure, cardIdArray: treasurePlants }],
        xsDiamondConfig: slotsRows,
      },
      'commercialActivity/xsActivityHomePageV1': {
        activityCloseTime: Object.fromEntries(ids.map((id) => [id, Date.now() + 3.4 * DAY])),
        userActivityOpenStateMap: Object.fromEntries(ids.map((id) => [id, 1])),
      },
      'commercialActivity/xsFiveDayActivityHomePageV1': {
        ...{ fiveDayDailyPurchasedStateMap: {}, fiveDayActivityDayPurchasedMap: { 1: 4, 2: 2 } },
        ...{ fiveDayActivityPlayerState: 0, fiveDayActivitySelfCardMap: {} },
      },
      'commercialActivity/xsDiamondsDrawHomePageV1': {
        ...{ configTotalDrawNum: 5, userDrawNum: 1, remainingNum: 1, lastDrawNum: 52 },
      },
      'commercialActivity/xsBoxHomePageV1': {
        ...{ xsBoxPlayerState: 0, xsBoxBuyPackId: [1081, 1084, 1085], xsBoxCardIdArrayIndexArray: [0, 1, 2] },
      },
    },
  );

const hub =
  (table: ActivityLimitId) =>
  (stage: Node): void => {
    page(table)(stage);
    // The operator opens them.
    vq_common.config.openLimitActivity = () => true;
  };

export const continuousRecharge = hub(ContinuousRecharge);
export const tigerSlots = hub(TigerSlots);
export const shipmasterTreasure = hub(ShipmasterTreasure);
