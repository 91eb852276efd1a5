import { serverTables } from '#content/serverTables';
import type { Node } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { HOUR } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { DailyPick, RandomShopSlot } from '#src/network/messages/requests/shop';
import { EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';
import { opened } from '../opened';
import { buildWorld } from '../world';

const plants = [14, 21, 28, 3, 59, 10];
const picks = plants.map((itemId, i): [string, string] => {
  const reward = [{ itemType: ERewardTypes.card, itemId, itemNum: i > 3 ? 1 : 5 }];
  const pick: DailyPick = { goodsId: 1031 + i, reward, goodsPrice: i > 3 ? 30 : 6, state: i === 1 ? 1 : 0 };
  return [String(pick.goodsId), JSON.stringify(pick)];
});

const slot = (rewardType: number, detailRewardType: number, rewardNum: number, payType: number, payNum: number) =>
  ({ rewardType, detailRewardType, rewardNum, payType, payNum, rewardState: 0 }) satisfies RandomShopSlot;

export const mallReplies = () => ({
  'shop/dailyGoodsHomePageV1': {
    customizedGoodsInfoBeans: [
      { groupId: 2, createTime: Date.now() - HOUR },
      { groupId: 1, createTime: Date.now() - 20 * HOUR },
    ],
    userDailyPicksGoodsInfos: Object.fromEntries(picks),
    dailyGiftPackPurchasedTagMap: { 1002: 3, 1003: 1 },
    dailyPicksRefreshNum: 1,
    dailyPicksRefreshMaxNum: 3,
  },
  'shop/getRandomShopInfoV1': {
    userRandomShopInfo: [
      slot(0, 0, 200, 1, 0),
      { ...slot(1, 1, 3, 1, 1050), rewardState: 1 },
      slot(2, 10, 1, 1, 1050),
      slot(1, 14, 1, 2, 60),
      slot(2, 9, 1, 2, 60),
      slot(1, 28, 2, 2, 115),
    ],
    refreshEndTime: Date.now() + 5 * HOUR,
    floorRemandNum: 7,
    dailyRefreshNum: 1,
    dailyRefreshMaxNum: 5,
  },
  'shop/getDiamondsShopStateV1': {
    firstPurchaseDoubleRewardTag: Object.fromEntries(
      serverTables.shopConfig.map(({ goodsId }) => [goodsId, goodsId % 2]),
    ),
  },
  'userInfo/getRedPointDataV1': { data: { randomShopFreeGoodsState: true } },
  'monthlyCard/getStateV1': { monthlyCardOpenTime: Date.now() - 3 * 24 * HOUR, goldenMonthlyCardOpenTime: Date.now() },
});

const mallAt =
  (mallType: EShopMenuIndex) =>
  (stage: Node): void =>
    opened(PanelConfigs.ShopEntrance, { entranceType: ShopType.ShopNormal, mallType }, mallReplies())(stage);

/** The sections of the mall. */
export const mall = mallAt(EShopMenuIndex.discount);
export const mallDay = mallAt(EShopMenuIndex.day);
export const mallPicks = mallAt(EShopMenuIndex.card);
export const mallChosen = mallAt(EShopMenuIndex.custom);
export const mallRandom = mallAt(EShopMenuIndex.shop);
export const mallPay = mallAt(EShopMenuIndex.pay);
export const mallJewel = mallAt(EShopMenuIndex.jewel);
/** The mall for a player who has both the monthly and the lifetime card. */
export const mallCards = (stage: Node): void => {
  buildWorld(stage);
  const cards = {
    normalMCState: 1,
    monthlyCardRecDailyRewardState: 0,
    lifeTimeCardState: 1,
    lifeTimeCardDailyRewardState: 1,
  };
  Object.assign(gg.userMgr.getServerData().monthlyCardState, cards);
  mall(stage);
};

export const genrePacks = (stage: Node): void =>
  opened(PanelConfigs.ShopEntrance, { entranceType: ShopType.ShopGba }, mallReplies())(stage);

const sold = { rewardState: 0, rewardNum: 3, payType: 1, payNum: 1050 };
const buy = async (): Promise<void> => {};
export const buyCopies = opened(PanelConfigs.mallPayPlanted, {
  slot: { ...sold, rewardType: 1, detailRewardType: 1 },
  buy,
});
export const buyPlant = opened(PanelConfigs.mallPayPlant, {
  slot: { ...sold, rewardType: 1, detailRewardType: 14 },
  buy,
});
export const buyItem = opened(PanelConfigs.mallPayProp, { slot: { ...sold, rewardType: 2, detailRewardType: 9 }, buy });
export const look = opened(PanelConfigs.mallPaySkin, { skinInfo: serverTables.skinConfig[1]! });
export const cardBonus = opened(PanelConfigs.DiscountPopup, { callback() {} });
export const chosenPack = opened(PanelConfigs.mallCustomPopup, { groupId: 2, callback() {} });

export const monthlyCard = opened(PanelConfigs.normalCardPopup);
export const lifetimeCard = opened(PanelConfigs.lifetime);
const owningCards = (cards: object) => (stage: Node) => {
  buildWorld(stage);
  Object.assign(gg.userMgr.getServerData().monthlyCardState, cards);
  opened(PanelConfigs.mallCardAward, undefined, mallReplies())(stage);
};
export const cardRewards = owningCards({ normalMCState: 1, monthlyCardRecDailyRewardState: 0, goldenMCState: 1 });
export const cardReward = owningCards({ normalMCState: 1, monthlyCardRecDailyRewardState: 1, goldenMCState: 0 });

export const firstCharge = opened(PanelConfigs.firstCharge);
export const firstPurchases = opened(PanelConfigs.firstCharge, { id: 8 });
export const onePrice = opened(PanelConfigs.OnePricePack, { plantID: 4 });
export const videoGifts = (stage: Node): void => {
  buildWorld(stage);
  const watched = { userDailyVideoNum: 2, videoNumMap: { 1: 17 }, watchVideoTotalActivityRewardMap: { 1: 1 } };
  Object.assign(gg.userMgr.getServerData(), watched, { adBuyDiamondsRemainderNum: 4 });
  opened(PanelConfigs.getDiamond)(stage);
};
export const videoBox = opened(PanelConfigs.sevenDaysAwardTips, serverTables.watchVideoSevenDayActivityConfig[6]);
