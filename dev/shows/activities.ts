import { heroDraws, heroPlants, heroRewards, heroTasks, heroWords } from '#content/rewards/activities/heroes';
import { slotsRows } from '#content/rewards/activities/slots';
import { treasurePlants } from '#content/rewards/activities/treasure';
import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { ERewardTypes } from '#src/enums/rewards';
import type { GiftData } from '#src/features/rewards/activities/packs/BuyGiftPopover';
import { DAY } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { opened } from '../opened';

const { ContinuousRecharge, RoadGrowth, ShipmasterTreasure, TigerSlots } = ActivityLimitId;
const ids = [ContinuousRecharge, TigerSlots, RoadGrowth, ShipmasterTreasure];

const page = (table: ActivityLimitId, heroesRoadChooseCardId: number) =>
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
        ...{ fiveDayDailyPurchasedStateMap: {}, fiveDayActivityDayPurchasedMap: { 1: 4, 2: 2 } },
        ...{ fiveDayActivityPlayerState: 0, fiveDayActivitySelfCardMap: {} },
      },
      'commercialActivity/xsDiamondsDrawHomePageV1': {
        ...{ configTotalDrawNum: 5, userDrawNum: 1, remainingNum: 1, lastDrawNum: 52 },
      },
      'activityOfUpStar/getConfigV1': {
        ...{
          dwActivityRewardConfig: heroRewards,
          dwActivityTaskConfig: heroTasks,
          dwActivityRechargeConfig: heroDraws,
        },
        ...{ courseOfGrowthPackageConfig: [], courseOfGrowthTaskConfig: [] },
      },
      'activityOfUpStar/heroesRoadHomePageV1': {
        ...{ heroesRoadChooseCardId, heroesRoadChooseCardInitLevel: 1, heroesRoadFreeRewardMap: { 2: 1, 3: 1 } },
        ...{ heroesRoadPayRewardMap: { 2: 1 }, heroesRoadTaskProgressMap: { 1: 1, 4: 7 } },
        ...{ heroesRoadTaskRewardStateMap: { 3: 1 }, heroesRoadDrawSelectPlantMap: {} },
        ...{ heroesRoadDrawGetIdSet: [1, 3], ancientCrystallization: 35, heroesRoadRechargeEndTime: 0 },
        ...{ heroesRoadLuckDrawEndTime: 0, xsHeroesRoadPlayerState: 0, xsHeroesRoadChooseIndex: 1 },
      },
      'commercialActivity/xsBoxHomePageV1': {
        ...{ xsBoxPlayerState: 0, xsBoxBuyPackId: [1081, 1084, 1085], xsBoxCardIdArrayIndexArray: [0, 1, 2] },
      },
    },
  );

const hub =
  (table: ActivityLimitId, plant = 0) =>
  (stage: Node): void => {
    page(table, plant)(stage);
    // The operator opens them.
    vq_common.config.openLimitActivity = () => true;
  };

export const continuousRecharge = hub(ContinuousRecharge);
export const tigerSlots = hub(TigerSlots);
export const shipmasterTreasure = hub(ShipmasterTreasure);
export const plantAscendChoice = hub(RoadGrowth);
export const plantAscendHelp = hub(RoadGrowth, ActionPlant.pitaya);
export const plantAscendBuy = opened(PanelConfigs.plantAscendBuy);

const pack = (name: string, ...rewards: GiftData['rewards']) =>
  opened(PanelConfigs.buyGiftPopover, { rewards, other: { goodsId: 201, payNum: 30, name } });
const { optionalCard, props, runeChoose } = ERewardTypes;
const gold = { itemType: props, itemId: EAwardType.GOLD, itemNum: 3000 };
const jewels = { itemType: props, itemId: EAwardType.JEWEL, itemNum: 300 };
export const giftOfPlant = pack('每周礼包', { itemType: optionalCard, itemId: 2, itemNum: 5 }, gold, jewels);
export const giftOfRune = pack('赛季礼包', { itemType: runeChoose, itemId: 3, itemNum: 1 }, gold, jewels, gold, gold);
export const gift = pack('', gold, jewels);
export const runeToChoose = opened(PanelConfigs.ChoseRunePopup, {
  callback() {},
  itemData: { rewardType: runeChoose, detailRewardType: 0, rewardNum: 1 },
});
