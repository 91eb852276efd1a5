import { EActivityTaskType } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import type { GoodsReward, SevenDayBoxRow, SevenDayTaskRow } from '#src/tables/server/index';
import { item, plant, unlocked } from './rewards';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, normalAllCardOptional, rareAllCard } = EAwardType;
const Task = EActivityTaskType;

type Line = readonly [kind: EActivityTaskType, requirement: number, content: string, reward: GoodsReward];

/** "#" marks the words to colour. Five tasks for each day, which a player of that day can do. */
const days: readonly (readonly Line[])[] = [
  [
    [Task.login, 1, '第1天登录游戏', item(JEWEL, 20)],
    [Task.meleeWinNum, 3, '在#乱斗模式#中赢得#3场#战斗', item(GOLD, 500)],
    [Task.melee1, 1, '在一次冒险中赢得#4场#战斗', item(GOLDSEE, 5)],
    [Task.meleeSyntheticSuperPlant, 5, '合成#5次#超级精灵', item(GOLD, 500)],
    [Task.upgradePlant, 1, '培养#1次#精灵', item(JEWEL, 20)],
  ],
  [
    [Task.login, 2, '第2天登录游戏', item(JEWEL, 20)],
    [Task.meleeWinNum, 10, '在#乱斗模式#中赢得#10场#战斗', item(GOLD, 800)],
    [Task.melee2, 1, '在一次冒险中赢得#7场#战斗', item(GOLDSEE, 8)],
    [Task.consumptionTl, 20, '消耗#20点#体力', item(GOLD, 800)],
    [Task.upgradePlant, 3, '培养#3次#精灵', item(JEWEL, 30)],
  ],
  [
    [Task.login, 3, '第3天登录游戏', item(JEWEL, 30)],
    [Task.meleeWinNum, 20, '在#乱斗模式#中赢得#20场#战斗', item(GOLD, 1000)],
    [Task.melee2, 2, '在一次冒险中赢得7场，完成#2次#', item(GOLDSEE, 10)],
    [Task.drawCard, 10, '召唤#10次#精灵', item(normalAllCardOptional, 3)],
    [Task.userUpgrade, 3, '等级达到#3级#', item(JEWEL, 40)],
  ],
  [
    [Task.login, 4, '第4天登录游戏', item(JEWEL, 30)],
    [Task.melee3, 1, '在一次冒险中赢得#10场#战斗', item(DiamondOneDrawTicket, 1)],
    [Task.totalGetGold, 8000, '累计获得#8000金币#', item(GOLD, 1200)],
    [Task.consumptionTl, 60, '消耗#60点#体力', item(GOLDSEE, 10)],
    [Task.newPlayerTeach, 2, '通过#2个#教学关卡', item(JEWEL, 40)],
  ],
  [
    [Task.login, 5, '第5天登录游戏', item(JEWEL, 40)],
    [Task.meleeWinNum, 40, '在#乱斗模式#中赢得#40场#战斗', item(GOLD, 1500)],
    [Task.melee3, 2, '在一次冒险中赢得10场，完成#2次#', item(DiamondOneDrawTicket, 1)],
    [Task.meleeSyntheticSuperPlant, 40, '合成#40次#超级精灵', item(GOLDSEE, 12)],
    [Task.totalVideo, 3, '观看#3次#视频', item(JEWEL, 40)],
  ],
  [
    [Task.login, 6, '第6天登录游戏', item(JEWEL, 40)],
    [Task.meleeWinNum, 60, '在#乱斗模式#中赢得#60场#战斗', item(GOLD, 2000)],
    [Task.collectGenre, 1, '集齐#1套#流派精灵', item(DiamondOneDrawTicket, 1)],
    [Task.consumptionTl, 120, '消耗#120点#体力', item(GOLDSEE, 15)],
    [Task.upgradePlant, 15, '培养#15次#精灵', item(JEWEL, 50)],
  ],
  [
    [Task.login, 7, '第7天登录游戏', item(JEWEL, 60)],
    [Task.meleeWinNum, 80, '在#乱斗模式#中赢得#80场#战斗', item(GOLD, 3000)],
    [Task.melee3, 3, '在一次冒险中赢得10场，完成#3次#', item(DiamondOneDrawTicket, 2)],
    [Task.completeDispatch, 5, '领取#5次#探险奖励，快速奖励除外', item(GOLDSEE, 20)],
    [Task.consumptionTl, 180, '消耗#180点#体力', item(JEWEL, 80)],
  ],
];

const POINTS = 20;

export const sevenDayRewardConfig: readonly SevenDayTaskRow[] = days.flatMap((tasks, day) =>
  tasks.map(([typeId, requirement, taskContent, reward], i) => ({
    id: (day + 1) * 100 + i + 1,
    day: day + 1,
    typeId,
    requirement,
    taskContent,
    exp: POINTS,
    rewards: [toServerReward(reward)],
    top: tasks.length - i,
  })),
);

/** The boxes, and the points that open them. The last one is the reward for the whole week. */
const boxes: readonly (readonly [points: number, ...GoodsReward[]])[] = [
  [60, item(GOLD, 1000)],
  [140, item(JEWEL, 50)],
  [220, item(normalAllCardOptional, 5)],
  [320, item(DiamondOneDrawTicket, 2)],
  [420, plant('mht', 1)],
  [520, item(rareAllCard, 3)],
  [620, plant('taozi', 3), item(JEWEL, 200), unlocked(ERewardTypes.headBox, 105)],
];

export const sevenDayExpRewardConfig: readonly SevenDayBoxRow[] = boxes.map(([requireExp, ...rewards], i) => ({
  id: i + 1,
  requireExp,
  rewards: rewards.map(toServerReward),
}));
