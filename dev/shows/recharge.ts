import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

const { card, mapSkin, optionalCard, props, runeChoose } = ERewardTypes;
const r = (rewardType: ERewardTypes, detailRewardType: number, rewardNum: number): ServerReward => ({
  rewardType,
  detailRewardType,
  rewardNum,
});
const home = {
  luckyDraw: { getIds: [], selectPlantMap: {} },
  recharge: { rechargeNum: 96, getIds: ['1'] },
  giftShop: { dailyGiftGetNum: 0, weekGiftBuyNumMap: { 422: '2' }, seasonGiftBuyNumMap: {} },
  luckyDrawEndTime: Date.now() + 3.4 * DAY,
  rechargeEndTime: Date.now() + 3.4 * DAY,
  task: { task: [], score: 0, isBuy: false },
  periods: 1,
  openTask: true,
  openTime: Date.now() - DAY,
  openDay: 1,
};
const replies = {
  'activity/homePageV1': home,
  'activity/getConfigV1': {
    luckyDrawConfig: [],
    rechargeConfig: [
      {
        gearId: 1,
        money: 6,
        specialShow: 0,
        rewards: [r(props, EAwardType.Lottery, 2), r(props, EAwardType.JEWEL, 60)],
      },
      { gearId: 2, money: 30, specialShow: 0, rewards: [r(optionalCard, 2, 5), r(props, 25, 4), r(props, 2, 5000)] },
      { gearId: 3, money: 68, specialShow: 0, rewards: [r(runeChoose, 3, 1), r(props, 25, 6), r(props, 2, 5000)] },
      { gearId: 4, money: 128, specialShow: 1, rewards: [r(card, 993001, 2), r(props, 25, 8), r(props, 2, 20000)] },
      { gearId: 5, money: 648, specialShow: 1, rewards: [r(card, 993001, 10), r(mapSkin, 3, 1), r(props, 25, 8)] },
    ],
    rechargeTaskConfig: [],
    rechargeTaskRewardConfig: [],
  },
};
export const totalTopUpTotal = opened(PanelConfigs.totalTopUp, { toggleIndex: 1 }, replies);
export const totalTopUpDiscount = opened(PanelConfigs.totalTopUp, { toggleIndex: 2 }, replies);
