import { ERechargeActivityType } from '#src/enums/recharge';
import { ERewardState } from '#src/enums/states';
import { PlantAscendHelpMgr } from '#src/features/rewards/activities/heroes/PlantAscendHelpMgr';
import { isLimitOpen } from '#src/features/rewards/activities/limitPages';
import { RechargeActivityMgr } from '#src/features/rewards/activities/recharge/RechargeActivityMgr';
import { isStageDue } from '#src/features/rewards/activities/recharge/stages';
import { NewYearActivityMgr } from '#src/features/rewards/newYear/NewYearActivityMgr';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { plantOf } from './choices';

const { canGet } = ERewardState;
const take = (rewards: readonly ServerReward[] = []): void => {
  if (rewards.length > 0) ViewMgr.Inst.getRewardWin(rewards, 'month');
};

async function newYear(): Promise<void> {
  const { Inst: year } = NewYearActivityMgr;
  if (!(await year.loadAll()) || !year.isOpen) return;
  for (const row of year.signs)
    if (year.signRewardState(row) === canGet)
      take((await year.getSignInReward(row.id, row.rewardInfoBean.map(plantOf).find(Boolean)))?.rewards);
  for (const row of year.exchanges)
    while (year.getExchangeState(row) === canGet) {
      const reply = await year.getExchangeReward(row.id, plantOf(row.reward) || undefined);
      if (!reply) return;
      take(reply.rewards);
    }
}

/** Chooses a plant for the growth road, and claims what its tasks and steps give for nothing. */
async function hero(): Promise<void> {
  const { Inst: road } = PlantAscendHelpMgr;
  if (!isLimitOpen(EWelfareCenterActivity.RoadGrowth) || !(await road.loadAll())) return;
  const [plant] = road.activityCardIdArray;
  if (!road.getActivityChoosePlant() && plant) await road.heroesRoadChooseCard(plant);
  for (const row of road.getDwActivityTaskConfig())
    if (road.getHeroTaskRewardState(row) === canGet) take((await road.getHeroesRoadTaskReward(row))?.rewards);
  for (const row of road.getHeroPathConfig())
    if (!road.isOldStar(row) && road.getHeroPathRewardState('free', row) === canGet)
      take((await road.getHeroesRoadFreeReward(row))?.rewards);
}

/** Claims what the recharge activity gives for nothing. */
async function recharge(): Promise<void> {
  const { Inst: events } = RechargeActivityMgr;
  if (!(await events.loadAll()) || !events.isOpenActivity()) return;
  if (events.discountActivityData?.dailyGiftGetNum === 0) take((await events.getDiscountDailyReward())?.rewards);
  for (const row of events.rechargeTaskConfig)
    while (isStageDue(row, events.getRechargeTaskActivityData(row.taskId))) {
      const reply = await events.getTaskReward(row.taskId);
      if (!reply) return;
      take(reply.rewards);
    }
  // Reads the record again: the tasks claimed above have added points.
  if (!(await events.load())) return;
  for (const row of events.rechargeTaskIntegralConfig)
    if (events.isScoreDue(row, false)) {
      const plant = row.levelReward1.map(plantOf).find(Boolean);
      take((await events.getTaskScoreReward(row.rewardId, false, plant))?.rewards);
    }
}

/** Spends the player's tickets on the lucky board. */
async function lucky(): Promise<void> {
  const { Inst: board } = RechargeActivityMgr;
  if (!board.isOpenActivity() || board.isActivityTimeEnd(ERechargeActivityType.lucky)) return;
  for (const { id, item } of board.luckyDrawConfig) {
    const pick = plantOf(item);
    if (pick && !board.lotteryHomeData?.selectPlantMap[id]) await board.selectLotteryPlant(id, pick);
  }
  while (gg.userMgr.getLotteryNum() >= board.getCurrentCost().one) {
    const reply = await board.serverLottery(false);
    if (!reply) return;
    take(reply.rewards);
  }
}

/** Claims of activities that run for some days only. */
export const events = { newYear, hero, recharge, lucky };
