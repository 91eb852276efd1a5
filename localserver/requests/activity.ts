import { settingOf } from '#content/globalConfig';
import { weightOf } from '#content/rewards/activities/recharge';
import { shopConfig } from '#content/shop/shop';
import { reportedRechargeTasks } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { EShopType } from '#src/enums/states';
import { FREE_PACK, freePack, freePackSetting } from '#src/features/rewards/activities/recharge/rounds';
import { stageOf } from '#src/features/rewards/activities/recharge/stages';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import type { Account } from '../accounts/Account';
import { choosePlant, chooseRune } from '../accounts/choosing';
import { spend } from '../accounts/holdings';
import { grantRewards } from '../accounts/rewards';
import { recordOf, spanOf } from '../activities/index';
import { advance, hasTasks, isGearDue, isScoreDue, isTaskDue, tablesOf, taskOf } from '../activities/recharge';
import { weighted } from '../luck';
import type { Call } from './Call';
import { impossible, notNow, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const { Lottery, RuneLuckyScroll } = EAwardType;

/** The reward with the plant or the rune that was chosen; refused when the player can't have that. */
const chosen = (account: Account, reward: ServerReward, choice: number | undefined): ServerReward =>
  chooseRune(choosePlant(account, reward, choice), choice);

/** How often goods of a kind were bought: today if they have a daily limit, else in this round. */
const boughtOf = ({ account }: Call, kind: EShopType): Record<string, string> => {
  const { bought } = recordOf(account, 'recharge');
  const rows = shopConfig.filter(({ goodsId, shopType }) => shopType === kind && bought[goodsId]);
  const countOf = (id: number, isDaily: boolean) => (isDaily ? account.secrets.boughtToday : bought)[id] ?? 0;
  return Object.fromEntries(rows.map(({ goodsId, limit }) => [goodsId, String(countOf(goodsId, limit > 0))]));
};

export const activity: Requests = {
  'activity/getConfigV1': reads(({ account }) => tablesOf(recordOf(account, 'recharge'))),

  'activity/homePageV1': reads((call) => {
    const { account } = call;
    const record = recordOf(account, 'recharge');
    const { day, drawn, free, gears, hasTrack, paid, period, picks, score, tasks, yuan } = record;
    const { begin, end } = spanOf(call, 'recharge')!;
    return {
      luckyDraw: { getIds: drawn.map(String), selectPlantMap: picks },
      recharge: { rechargeNum: yuan, getIds: gears.map(String) },
      giftShop: {
        dailyGiftGetNum: account.secrets.boughtToday[FREE_PACK] ?? 0,
        weekGiftBuyNumMap: boughtOf(call, EShopType.totalTopUpWeekGift),
        seasonGiftBuyNumMap: boughtOf(call, EShopType.totalTopUpSeasonGift),
      },
      luckyDrawEndTime: end,
      rechargeEndTime: end,
      task: {
        task: Object.values(tasks),
        score,
        isBuy: hasTrack,
        getFreeScoreId: free.map(String),
        getBuyScoreId: paid.map(String),
      },
      periods: period,
      openTask: hasTasks(record),
      openTime: begin,
      openDay: day,
    };
  }),

  'activity/getRechargeRewardV1': ({ account }, { id, plantId, selectIdMap = {} }) => {
    const record = recordOf(account, 'recharge');
    const row = tablesOf(record).rechargeConfig.find(({ gearId }) => gearId === id) ?? impossible();
    // The client only asks once enough was paid: if that wasn't in this round, it was in the one before.
    if (row.money > record.yuan) throw new Refusal(ResCode.ROUND_IS_OVER);
    if (!isGearDue(record, row)) notNow();
    const rewards = row.rewards.map((reward) =>
      chooseRune(choosePlant(account, reward, plantId), selectIdMap[reward.detailRewardType]),
    );
    record.gears.push(id);
    grantRewards(account, rewards);
    return { rewards };
  },

  'activity/getDailyGiftV1': ({ account }) => {
    const { boughtToday } = account.secrets;
    const setting = freePackSetting(recordOf(account, 'recharge').period);
    const [pack] = freePack(settingOf(setting));
    if (!pack || boughtToday[FREE_PACK]) return notNow();
    boughtToday[FREE_PACK] = 1;
    const rewards = pack.reward.map(toServerReward);
    grantRewards(account, rewards);
    return { rewards };
  },

  'activity/selectLuckyDrawPlantV1': ({ account }, { id, plantId }) => {
    const record = recordOf(account, 'recharge');
    const prize = tablesOf(record).luckyDrawConfig.find((row) => row.id === id)?.item;
    if (!prize || !leavesChoice(prize)) impossible();
    chosen(account, prize, plantId);
    record.picks[id] = plantId;
    return {};
  },

  'activity/luckyDrawV1': ({ account }, { drawCount, ticket }) => {
    const record = recordOf(account, 'recharge');
    if (![Lottery, RuneLuckyScroll].includes(ticket) || ![0, 1].includes(drawCount)) impossible();
    const board = tablesOf(record).luckyDrawConfig;
    const left = board.filter(({ id }) => !record.drawn.includes(id));
    if (left.some(({ id, item }) => leavesChoice(item) && !record.picks[id]))
      throw new Refusal(REFUSED, '请先选择自选精灵!');
    const count = drawCount || left.length;
    const costs = settingOf(GlobalSetting.luckyDrawCosts).globalLock!.split('|').map(Number);
    const { length: drawn } = record.drawn;
    spend(
      account,
      ticket,
      costs.slice(drawn, drawn + count).reduce((sum, cost) => sum + cost, 0),
    );
    const won = Array.from({ length: count }, () => left.splice(left.indexOf(weighted(left, weightOf)), 1)[0]!);
    const rewards = won.map(({ id, item }) => chosen(account, item, record.picks[id]));
    // Once all prizes of the board are drawn, it is filled again.
    record.drawn = left.length === 0 ? [] : [...record.drawn, ...won.map(({ id }) => id)];
    grantRewards(account, rewards);
    return { rewards, rewardIds: won.map(({ id }) => id) };
  },

  'activity/getTaskScoreRewardV1': ({ account }, { id, isBuy, selectId }) => {
    const record = recordOf(account, 'recharge');
    const row = tablesOf(record).rechargeTaskRewardConfig.find(({ rewardId }) => rewardId === id);
    if (!row || !isScoreDue(record, row, isBuy)) return notNow();
    const rewards = (isBuy ? row.levelReward2 : row.levelReward1).map((reward) => chosen(account, reward, selectId));
    record[isBuy ? 'paid' : 'free'].push(id);
    grantRewards(account, rewards);
    return { rewards };
  },

  'activity/getTaskRewardV1': ({ account }, { id }) => {
    const record = recordOf(account, 'recharge');
    const row = tablesOf(record).rechargeTaskConfig.find(({ taskId }) => taskId === id);
    if (!row || !isTaskDue(record, row)) return notNow();
    const task = taskOf(record, id);
    const rewards = row.rewards[stageOf(row, task)]!;
    record.tasks[id] = { ...task, status: task.status + 1 };
    grantRewards(account, rewards);
    return { rewards };
  },

  'activity/addTaskProgressV1': ({ account }, { id, num }) => {
    const record = recordOf(account, 'recharge');
    if (!reportedRechargeTasks.includes(id) || !Number.isInteger(num) || num < 1) impossible();
    advance(record, id, num);
    return {};
  },
};
