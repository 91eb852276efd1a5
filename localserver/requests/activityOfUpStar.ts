import { randomInt } from 'node:crypto';
import { cardConfig } from '#content/battle/plantSheets';
import { heroDraws, heroPlants, heroRewards, heroTasks, isOpenPrize } from '#content/rewards/activities/heroes';
import { reportedAscendTasks } from '#src/enums/activityTasks';
import { ERewardTypes } from '#src/enums/rewards';
import { plantsOfChoice } from '#src/tables/rows/plantChoice';
import { choosePlant } from '../accounts/choosing';
import { levelOf } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { advance, asPlant, costOf, isStarDue, isTaskDue } from '../activities/heroes';
import { endOf, recordOf } from '../activities/index';
import { impossible, notNow, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

export const activityOfUpStar: Requests = {
  'activityOfUpStar/getConfigV1': reads(() => ({
    dwActivityRewardConfig: heroRewards,
    dwActivityTaskConfig: heroTasks,
    dwActivityRechargeConfig: heroDraws,
    courseOfGrowthPackageConfig: [],
    courseOfGrowthTaskConfig: [],
  })),

  'activityOfUpStar/heroesRoadHomePageV1': reads((call) => {
    const record = recordOf(call.account, 'heroes');
    const end = endOf(call, 'heroes');
    return {
      heroesRoadChooseCardId: record.chosen,
      heroesRoadChooseCardInitLevel: record.levelBefore,
      heroesRoadFreeRewardMap: record.free,
      heroesRoadPayRewardMap: record.paid,
      heroesRoadTaskProgressMap: record.progress,
      heroesRoadTaskRewardStateMap: record.claimed,
      heroesRoadDrawSelectPlantMap: record.picks,
      heroesRoadDrawGetIdSet: record.drawn,
      ancientCrystallization: record.crystals,
      heroesRoadRechargeEndTime: end,
      heroesRoadLuckDrawEndTime: end,
      xsHeroesRoadPlayerState: 0,
      xsHeroesRoadChooseIndex: record.set,
    };
  }),

  'activityOfUpStar/heroesRoadChooseCardV1': ({ account }, { cardId }) => {
    const record = recordOf(account, 'heroes');
    if (!heroPlants[record.set]!.includes(cardId)) impossible();
    if (record.chosen) notNow();
    record.chosen = cardId;
    record.levelBefore = levelOf(account, cardId);
    const had = heroRewards.filter(({ needStar }) => needStar >= 0 && needStar < record.levelBefore);
    record.free = Object.fromEntries(had.map(({ rewardId }) => [rewardId, 1]));
    return { heroesRoadFreeRewardMap: record.free, heroesRoadChooseCardInitLevel: record.levelBefore };
  },

  'activityOfUpStar/getHeroesRoadFreeRewardV1': ({ account }, { id, cardId }) => {
    const record = recordOf(account, 'heroes');
    const row = heroRewards.find(({ rewardId }) => rewardId === id);
    if (!row || !isStarDue(account, record, row)) return notNow();
    const rewards = [choosePlant(account, asPlant(record, row.rewardInfoBean), cardId)];
    record.free[id] = 1;
    grantRewards(account, rewards);
    return { heroesRoadFreeRewardMap: record.free, rewards };
  },

  'activityOfUpStar/getHeroesRoadTaskRewardV1': ({ account }, { id }) => {
    const record = recordOf(account, 'heroes');
    const row = heroTasks.find((task) => task.id === id);
    if (!row || !isTaskDue(record, row)) return notNow();
    record.claimed[row.type] = row.groupOrder;
    const rewards = row.rewardInfoBeanList;
    grantRewards(account, rewards);
    return {
      heroesRoadTaskProgressMap: record.progress,
      heroesRoadTaskRewardStateMap: record.claimed,
      rewards,
    };
  },

  'activityOfUpStar/addHeroesRoadProgressV1': ({ account }, { typeId, num }) => {
    const record = recordOf(account, 'heroes');
    if (!reportedAscendTasks.includes(typeId) || !Number.isInteger(num) || num < 1) impossible();
    advance(record, typeId, num);
    return { heroesRoadTaskProgressMap: record.progress };
  },

  'activityOfUpStar/selectHeroesRoadDrawPlantV1': ({ account }, { id, plantId }) => {
    const record = recordOf(account, 'heroes');
    const prize = heroDraws.find((row) => row.id === id)?.rewardInfoBean;
    const isOpen = prize && isOpenPrize(prize);
    const plants = isOpen ? plantsOfChoice(cardConfig, { rarity: prize.detailRewardType }) : [];
    if (!plants.some((plant) => plant.id === plantId)) impossible();
    record.picks[id] = plantId;
    return {};
  },

  'activityOfUpStar/heroesRoadDrawV1': ({ account }, { drawCount }) => {
    const record = recordOf(account, 'heroes');
    const left = heroDraws.filter(({ id }) => !record.drawn.includes(id));
    if (!Number.isInteger(drawCount) || drawCount < 1 || drawCount > left.length) impossible();
    if (!record.chosen || heroDraws.some(({ id, rewardInfoBean }) => isOpenPrize(rewardInfoBean) && !record.picks[id]))
      throw new Refusal(REFUSED, '请先选择自选精灵');
    const cost = costOf(record, drawCount);
    if (record.crystals < cost) throw new Refusal(REFUSED, '成长结晶数量不足');
    record.crystals -= cost;
    const won = Array.from({ length: drawCount }, () => left.splice(randomInt(left.length), 1)[0]!);
    const rewards = won.map(({ id, rewardInfoBean }) =>
      isOpenPrize(rewardInfoBean)
        ? { ...rewardInfoBean, rewardType: ERewardTypes.card, detailRewardType: record.picks[id]! }
        : asPlant(record, rewardInfoBean),
    );
    // Once all prizes of the board are drawn, it is filled again.
    record.drawn = left.length === 0 ? [] : [...record.drawn, ...won.map(({ id }) => id)];
    grantRewards(account, rewards);
    return { rewardIds: won.map(({ id }) => id), rewards };
  },
};
