import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { rechargeTables } from '#content/rewards/activities/recharge';
import { RechargeTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ERechargeActivityType } from '#src/enums/recharge';
import { ERewardTypes } from '#src/enums/rewards';
import type { GiftData } from '#src/features/rewards/activities/packs/BuyGiftPopover';
import { DAY } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';

const end = Date.now() + 3.4 * DAY;

/** The server's replies for a player in the middle of the activity. */
const replies = (periods: keyof typeof rechargeTables) => ({
  'activity/getConfigV1': rechargeTables[periods],
  'activity/homePageV1': {
    luckyDraw: { getIds: ['1', '5'], selectPlantMap: {} },
    recharge: { rechargeNum: 96, getIds: ['1'] },
    giftShop: { dailyGiftGetNum: 0, weekGiftBuyNumMap: { 411: '2', 422: '2' }, seasonGiftBuyNumMap: {} },
    luckyDrawEndTime: end,
    rechargeEndTime: end,
    task: {
      task: [
        { id: RechargeTask.fruitLineSwallow, num: 17, status: 1 },
        { id: RechargeTask.useCan, num: 11, status: 1 },
        { id: RechargeTask.pvpChampion, num: 1, status: 1 },
        { id: RechargeTask.shellCrushing, num: 100, status: 3 },
      ],
      score: 115,
      getFreeScoreId: ['1'],
      isBuy: false,
    },
    periods,
    openTask: periods !== 1,
    openTime: Date.now() - 3 * DAY,
    openDay: 3,
  },
  'rune/getConfigV1': { runeConfig, runeSkillValueConfig },
});

const { discount, lucky, preview, task, total } = ERechargeActivityType;
const page = (toggleIndex: ERechargeActivityType, periods: keyof typeof rechargeTables = 2) =>
  opened(PanelConfigs.rechargeActivity, { toggleIndex }, replies(periods));

export const rechargePreview = page(preview);
export const rechargePreviewGrass = page(preview, 0);
export const rechargeLucky = page(lucky);
export const rechargeTotal = page(total);
export const rechargeDiscount = page(discount);
export const rechargeTask = page(task);
export const rechargeBuyGift = opened(PanelConfigs.rechargeBuyGift);

export const totalTopUpLucky = opened(PanelConfigs.totalTopUp, { toggleIndex: 0 }, replies(1));
export const totalTopUpTotal = opened(PanelConfigs.totalTopUp, { toggleIndex: 1 }, replies(1));
export const totalTopUpDiscount = opened(PanelConfigs.totalTopUp, { toggleIndex: 2 }, replies(1));

const pack = (name: string, ...rewards: GiftData['rewards']) =>
  opened(PanelConfigs.buyGiftPopover, { rewards, other: { goodsId: 411, payNum: 30, name } });
const { optionalCard, props, runeChoose } = ERewardTypes;
const gold = { itemType: props, itemId: EAwardType.GOLD, itemNum: 3000 };
const jewels = { itemType: props, itemId: EAwardType.JEWEL, itemNum: 300 };
export const giftOfPlant = pack('每周礼包', { itemType: optionalCard, itemId: 2, itemNum: 5 }, gold, jewels);
export const giftOfRune = pack('赛季礼包', { itemType: runeChoose, itemId: 3, itemNum: 1 }, gold, jewels, gold, gold);
export const gift = pack('', gold, jewels);

const itemData = { rewardType: runeChoose, detailRewardType: 0, rewardNum: 1 };
export const runeToChoose = opened(PanelConfigs.ChoseRunePopup, { callback() {}, itemData }, replies(1));

export const runePreview = opened(PanelConfigs.RuneActivity, { toggleIndex: preview }, replies(0));
export const runeLucky = opened(PanelConfigs.RuneActivity, { toggleIndex: lucky }, replies(0));
export const runeTask = opened(PanelConfigs.RuneActivity, { toggleIndex: task }, replies(0));
