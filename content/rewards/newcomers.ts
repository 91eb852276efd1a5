import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { NewPlayerTaskType as Task } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ENewPlayerExperienceCardType, ERewardTypes } from '#src/enums/rewards';
import { PlantCategories } from '#src/enums/team';
import { toServerReward } from '#src/framework/data/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward, NewcomerStageRow, NewcomerTaskRow } from '#src/tables/server/index';
import { choice, items, plant, unlocked } from './rewards';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, SUNCARD, VIT } = EAwardType;

type Line = readonly [kind: Task, requirement: string, text: string, rewards: readonly GoodsReward[]];

/** The peach comes along for two runs. */
const peachGuest = unlocked(ERewardTypes.card, ENewPlayerExperienceCardType.card1);

/** One task for each of the first six runs: what a player learns there anyway. */
const lines: readonly Line[] = [
  [Task.victory, '2', '在冒险中赢得n场战斗', [peachGuest]],
  [Task.goBattle, `4|${PlantCategories.Guo}`, '购买n个果系精灵', [plant('apple', 2), ...items([GOLD, 500])]],
  [Task.changeSuperPlant, '1', '合成n次超级精灵', items([SUNCARD, 1], [JEWEL, 20])],
  [Task.useProps, '3', '给精灵使用n个道具', items([GOLDSEE, 5], [GOLD, 800])],
  [Task.refresh, '10', '刷新n次商店', items([VIT, 10], [JEWEL, 20])],
  [Task.fruitKill, '15', '用果系精灵击败n个敌人', items([DiamondOneDrawTicket, 1], [GOLD, 1000])],
];

export const newcomerTasks: readonly NewcomerTaskRow[] = lines.map(([taskType, requirement, taskInfo, rewards], i) => ({
  id: i + 1,
  taskType,
  requirement,
  taskInfo,
  taskRewardList: rewards.map(toServerReward),
}));

type Stage = readonly [gathers: readonly PlantName[], video: readonly PlantName[], last: GoodsReward];

/** The school of fruits, which is the easiest to win with. The panel takes the third stage for the last. */
const stages: readonly Stage[] = [
  [['apple', 'ganzhe', 'rsg', 'juzi'], ['juzi'], plant('grape')],
  [['ganzhe', 'juzi', 'grape', 'mht'], ['mht'], plant('taozi')],
  [['juzi', 'grape', 'mht', 'taozi', 'wandou'], ['wandou'], choice(PlantRareType.superRare)],
];

export const newcomerStages: readonly NewcomerStageRow[] = stages.map(([gathers, video, last], i) => ({
  id: i + 1,
  strategy: gathers.map((name) => ActionPlant[name]).join('|'),
  videoRewardList: video.map((name) => toServerReward(plant(name))),
  finallyRewardList: [toServerReward(last)],
}));
