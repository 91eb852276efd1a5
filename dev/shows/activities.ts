import { heroDraws, heroPlants, heroRewards, heroTasks, heroWords } from '#content/rewards/activities/heroes';
import { newYearExchanges, newYearSigns } from '#content/rewards/activities/newYear';
import { slotsRows } from '#content/rewards/activities/slots';
import { treasurePlants } from '#content/rewards/activities/treasure';
import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { opened } from '../opened';

const { ContinuousRecharge, RoadGrowth, ShipmasterTreasure, TigerSlots } = ActivityLimitId;
const ids = [ContinuousRecharge, TigerSlots, RoadGrowth, ShipmasterTreasure];

const page = (table: ActivityLimitId, heroesRoadChooseCardId = 0) =>
  opened(
    PanelConfigs.timeLimitActivity,
    { table },
    {
      'commercialActivity/getConfigV1': {
        activityTimeConfig: [
          { id: RoadGrowth, cardIdArray: heroPlants, message: heroWords },
          { id: ShipmasterTreasure, cardIdArray: treasurePlants },
        ],
        xsDiamondConfig: slotsRows,
      },
      'commercialActivity/xsActivityHomePageV1': {
        activityCloseTime: Object.fromEntries(ids.map((id) => [id, Date.now() + 3.4 * DAY])),
        userActivityOpenStateMap: Object.fromEntries(ids.map((id) => [id, 1])),
      },
      'commercialActivity/xsFiveDayActivityHomePageV1': {
        fiveDayDailyPurchasedStateMap: {},
        fiveDayActivityDayPurchasedMap: { 1: 4, 2: 2 },
        fiveDayActivityPlayerState: 0,
        fiveDayActivitySelfCardMap: {},
      },
      'commercialActivity/xsDiamondsDrawHomePageV1': {
        configTotalDrawNum: 5,
        userDrawNum: 1,
        remainingNum: 1,
        lastDrawNum: 52,
      },
      'commercialActivity/xsDiamondsDrawDiamondsV1': {
        reward: { rewardType: ERewardTypes.props, detailRewardType: EAwardType.JEWEL, rewardNum: 288 },
      },
      'activityOfUpStar/getConfigV1': {
        dwActivityRewardConfig: heroRewards,
        dwActivityTaskConfig: heroTasks,
        dwActivityRechargeConfig: heroDraws,
        courseOfGrowthPackageConfig: [],
        courseOfGrowthTaskConfig: [],
      },
      'activityOfUpStar/heroesRoadHomePageV1': {
        heroesRoadChooseCardId,
        heroesRoadChooseCardInitLevel: 1,
        heroesRoadFreeRewardMap: { 2: 1, 3: 1 },
        heroesRoadPayRewardMap: { 2: 1 },
        heroesRoadTaskProgressMap: { 1: 1, 4: 7 },
        heroesRoadTaskRewardStateMap: { 3: 1 },
        heroesRoadDrawSelectPlantMap: {},
        heroesRoadDrawGetIdSet: [1, 3],
        ancientCrystallization: 35,
        heroesRoadRechargeEndTime: Date.now() + 3.4 * DAY,
        heroesRoadLuckDrawEndTime: Date.now() + 3.4 * DAY,
        xsHeroesRoadPlayerState: 0,
        xsHeroesRoadChooseIndex: 1,
      },
      'commercialActivity/xsBoxHomePageV1': {
        xsBoxPlayerState: 0,
        xsBoxBuyPackId: [1081, 1084, 1085],
        xsBoxCardIdArrayIndexArray: [0, 1, 2],
      },
    },
  );

export const continuousRecharge = page(ContinuousRecharge);
export const tigerSlots = page(TigerSlots);
export const shipmasterTreasure = page(ShipmasterTreasure);
export const plantAscendChoice = page(RoadGrowth);
export const plantAscendHelp = page(RoadGrowth, ActionPlant.pitaya);
/** The page of a plant that the player doesn't own yet. */
export const plantAscendUnlock = page(RoadGrowth, ActionPlant.baiwuchang);
export const plantAscendBuy = opened(PanelConfigs.plantAscendBuy);
/** A newcomer's week on its third day, in the welfare centre. */
export const sevenDayGift = (stage: Node): void => {
  opened(
    PanelConfigs.welfareCenter,
    { type: EWelfareCenterActivity.sevenDayGift },
    {
      'sevenDayActivity/homePageV1': {
        sevenDayRewardMap: { 101: 1, 102: 1, 103: 1, 201: 1, 301: 1 },
        sevenDayRewardExpMap: { 1: 1 },
        sevenDayActivityExp: 150,
        sevenDayActivityOpenDay: 3,
        sevenDayActivityEndTime: Date.now() + 4.3 * DAY,
        sevenDayActivityProgressMap: {
          101: 1,
          102: 3,
          103: 1,
          104: 2,
          105: 0,
          201: 2,
          301: 3,
          302: 7,
          303: 2,
          304: 10,
        },
      },
    },
  )(stage);
  gg.userMgr.data.roundAllNum = 8;
  gg.userMgr.getServerData().sevenDayActivityNewPlayerState = 1;
};

export const newYear = opened(PanelConfigs.NewYearActivity, undefined, {
  'newYear/getConfigV1': { newYearSignInConfig: newYearSigns, newYearShopConfig: newYearExchanges },
  'newYear/homePageV1': {
    newYearActivityOpenState: true,
    newYearActivityOpenTime: 0,
    newYearActivityCloseTime: Date.now() + 5.2 * DAY,
    newYearSignInDay: 4,
    newYearSignInRewardStateMap: { 1: 1, 2: 1 },
    userNewYearExchangeNumMap: { 3: 1, 4: 2 },
    userLimitGoodsBuyNumMap: { 501: 1 },
    userRedLantern: 26,
  },
});
