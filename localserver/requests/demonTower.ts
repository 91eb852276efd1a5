import { towerRobotConfig } from '#content/modes/tower/floors';
import { towerPassConfig, towerPassTaskConfig } from '#content/modes/tower/pass';
import { towerRankRewardConfig, towerRewardConfig } from '#content/modes/tower/rewards';
import { runeShopConfig } from '#content/modes/tower/shop';
import { towerBossConfig, towerBossSkillConfig } from '#content/modes/tower/units';
import { MoTa_TaskGameType } from '#src/enums/activityTasks';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ERewardTypes } from '#src/enums/rewards';
import { FLOORS_PER_LEVEL } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { ResCode } from '#src/network/messages/NSErrorCode';
import { TOWER_RESET } from '#src/network/messages/requests/demonTower';
import { DAY_GIFT } from '#src/tables/rows/runes';
import { forgetLatePayments, priceOf } from '../accounts/entries';
import { spend } from '../accounts/holdings';
import { grantRewards, item } from '../accounts/rewards';
import { parse, readHelper, readRow } from '../accounts/runReports';
import {
  bossesOf,
  climbs,
  firstRewards,
  hasDayGift,
  isFirstTaken,
  progressOf,
  sweepOf,
  type TowerRecord,
} from '../accounts/tower';
import { booked } from '../activities/index';
import { dayAt, weekAt } from '../calendar';
import { read, report } from '../ladders/index';
import { recordsOf } from '../ladders/records';
import { chooseForPass, chosenOn, claimPass, passOf } from '../standings/passes';
import { impossible, notNow, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

const PASS = 'tower';
/** The most that one report may add; no round brings more. */
const MOST_PROGRESS = 10_000;

/**
 * The last floor that a report may name: the end of the big level that the player has begun. A late report counts for
 * the floors before it, too.
 */
const mostFloors = (floors: number): number =>
  Math.min(towerRobotConfig.length, (Math.floor(floors / FLOORS_PER_LEVEL) + 1) * FLOORS_PER_LEVEL);

/** The reward for a floor that was won before: less than the first time, and only once in each climb. */
function repeated(tower: TowerRecord, layers: number): readonly ServerReward[] {
  const row = towerRewardConfig.find(({ num }) => num === layers);
  if (!row || tower.again.includes(row.id)) return [];
  tower.again.push(row.id);
  return row.reward;
}

/** What a sweep would bring; refused where there is none. */
function sweepRewards({ floors, isSwept, ...tower }: TowerRecord): ServerReward[] {
  const to = sweepOf({ ...tower, floors, isSwept });
  if (isSwept || to <= floors) throw new Refusal(REFUSED, '当前无法扫荡');
  return firstRewards(floors, to);
}

export const demonTower: Requests = {
  'demonTower/homePageV1': reads(({ account, now }) => {
    const { tower } = account.secrets;
    const { begin, end, number } = weekAt(now);
    const won = towerRewardConfig.filter((row) => isFirstTaken(tower, row)).map(({ id }) => id);
    return {
      resetTime: end,
      startTime: begin,
      bossMap: bossesOf(number),
      getRewardIds: won,
      getFirstRewardIds: won,
      getVideoRewardIds: tower.videos,
      getDayFree: !hasDayGift(account, now),
      buyGiftCountMap: {},
      lastMaxLayers: tower.last,
      sweepLayers: sweepOf(tower),
      isSweep: tower.isSwept,
      currentLayers: tower.floors,
      towerSize: towerRobotConfig.length,
    };
  }),

  'demonTower/getConfigV1': reads(() => ({
    towerRewardConfig,
    towerRobotConfig,
    runeShopConfig,
    towerPassConfig,
    towerPassTaskConfig,
    towerRankRewardConfig,
    towerBuyConfig: [],
    towerBossConfig,
    towerBossSkillConfig,
  })),

  'demonTower/startBattleV1': ({ account }) => {
    forgetLatePayments(account);
    const { tower } = account.secrets;
    Object.assign(tower, { again: [], climb: { season: tower.season, isPaid: false } });
    return {};
  },

  'demonTower/victorySettlementV1': (call, { helpPlant, layers, plantIds }) => {
    const { account } = call;
    const { tower } = account.secrets;
    if (!Number.isInteger(layers) || layers < 1) impossible();
    if (layers > mostFloors(tower.floors)) throw new Refusal(TOWER_RESET);
    readRow(call, plantIds);
    if (!climbs(call)) throw new Refusal(TOWER_RESET);
    const isFirst = layers > tower.floors;
    const rewards = isFirst ? firstRewards(tower.floors, layers) : [...repeated(tower, layers)];
    grantRewards(account, rewards);
    booked(account, 'towerFloorWon', layers);
    if (isFirst) {
      tower.floors = layers;
      report(call, 'tower', layers, plantIds.map(parse), { helpPlant: readHelper(helpPlant) });
    }
    return { rewards };
  },

  'demonTower/getVideoRewardV1': ({ account }, { id }) => {
    const { tower } = account.secrets;
    const row = towerRewardConfig.find((one) => one.id === id && one.reward1.length > 0);
    if (!row || !isFirstTaken(tower, row) || tower.videos.includes(id)) notNow();
    const rewards = tower.again.includes(id) ? row!.reward2 : row!.reward1;
    tower.videos.push(id);
    grantRewards(account, rewards);
    return { rewards };
  },

  'demonTower/showSweepRewardV1': reads(({ account }) => ({ rewards: sweepRewards(account.secrets.tower) })),

  'demonTower/sweepV1': (call) => {
    const { account } = call;
    const { tower } = account.secrets;
    const rewards = sweepRewards(tower);
    const price = priceOf(GlobalSetting.towerSweep);
    if (account.physicalStrengthData.userPhysicalStrength < price) throw new Refusal(REFUSED, '体力不足');
    grantRewards(account, rewards);
    Object.assign(tower, { floors: sweepOf(tower), isSwept: true });
    report(call, 'tower', tower.floors);
    return { rewards };
  },

  'demonTower/runeShopBuyV1': ({ account, now }, { shopId }) => {
    const row = runeShopConfig.find(({ id }) => id === shopId);
    if (!row) throw new Refusal(ResCode.SHOP_ITEM_NOT_EXIST_ERROR);
    const isGift = row.itemType === DAY_GIFT;
    if (isGift && !hasDayGift(account, now)) notNow();
    if (isGift) account.secrets.tower.giftDay = dayAt(now).number;
    else spend(account, row.costType, row.costNum);
    const reward = isGift
      ? item(row.runeId, row.num)
      : { rewardType: ERewardTypes.rune, detailRewardType: row.runeId, rewardNum: row.num };
    grantRewards(account, [reward]);
    return { reward };
  },

  'demonTower/passHomePageV1': reads(({ account }) => {
    const { free, level, paid, pay, points } = passOf(account, PASS);
    const { tower } = account.secrets;
    return {
      isBuyPass: paid > 0,
      passScore: points,
      passLevel: level,
      getFreeIds: free.claimed.map(String),
      getBuyIds: pay.claimed.map(String),
      getTaskIds: tower.taken.map(String),
      passTaskProgressMap: progressOf(tower),
      freeChooseCardMap: chosenOn(free),
      payChooseCardMap: chosenOn(pay),
    };
  }),

  'demonTower/addTaskProgressV1': ({ account }, { num, taskId }) => {
    const task = towerPassTaskConfig.find((row) => row.taskId === taskId);
    const isPossible = Number.isInteger(num) && num > 0 && num <= MOST_PROGRESS;
    // Progress in floors is known from the victories, so it can't be reported.
    if (!task || !isPossible || task.onlyType === MoTa_TaskGameType.MoTa_TowerCeng) impossible();
    const { progress } = account.secrets.tower;
    progress[taskId] = Math.min(task.taskCondition, (progress[taskId] ?? 0) + num);
    return {};
  },

  'demonTower/getTaskRewardV1': ({ account }, { taskId }) => {
    const { tower } = account.secrets;
    const task = towerPassTaskConfig.find((row) => row.taskId === taskId) ?? impossible();
    if ((progressOf(tower)[taskId] ?? 0) < task.taskCondition || tower.taken.includes(taskId)) notNow();
    tower.taken.push(taskId);
    grantRewards(account, task.reward);
    return { rewards: task.reward };
  },

  'demonTower/getPassRewardV1': ({ account }) => ({ rewards: claimPass(account, PASS) }),

  'demonTower/chooseCardV1': ({ account }, { cardId, id, payState }) => {
    chooseForPass(account, PASS, payState === 1, id, cardId);
    return {};
  },

  'demonTower/getRankingV1': reads((call) => {
    const { own, rows } = recordsOf(read(call, 'tower'));
    return { layersRankList: rows, userRankInfo: own };
  }),
};
