import { EAwardType } from '#src/enums/EAwardType';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { toServerReward } from '#src/framework/data/rewards';
import type { TaskRow } from '#src/tables/rows/index';
import { items } from './rewards';

type Stage = readonly [requirement: number, diamonds: number];

const task = (
  id: number,
  taskType: TaskKind,
  key: TaskType,
  taskContent: string,
  stages: readonly Stage[],
  { exp = 0, name = '' } = {},
): TaskRow => ({
  id,
  taskType,
  task: key,
  name,
  taskContent,
  exp,
  requirementAndReward: stages.map(([taskRequirement, rewardNum]) => ({
    taskRequirement,
    rewardType: EAwardType.JEWEL,
    rewardNum,
  })),
});

const daily = (id: number, key: TaskType, content: string, count: number, diamonds: number, exp: number) =>
  task(id, TaskKind.daily, key, content, [[count, diamonds]], { exp });

const weekly = (id: number, key: TaskType, content: string, count: number, diamonds: number) =>
  task(id, TaskKind.weekly, key, content, [[count, diamonds]]);

/** Diamonds for each stage. */
const ladder = [20, 50, 100, 200, 300];

const achievement = (id: number, key: TaskType, name: string, content: string, ...stages: number[]) =>
  task(
    id,
    TaskKind.achievement,
    key,
    content,
    stages.map((requirement, i) => [requirement, ladder[i]!]),
    { name },
  );

/**
 * The first "n" is the requirement, "#" marks the words to colour. The panel shows task 103 only to players who have
 * begun it, and never 105. Stages of 308 and 309 are announced only after the animation of the draw or upgrade.
 */
export const taskSheet: readonly TaskRow[] = [
  daily(101, TaskType.loginGame, '今天也来看看精灵们', 1, 5, 10),
  daily(102, TaskType.meleeWin, '在#乱斗模式#中赢得#n场#战斗', 5, 10, 20),
  daily(103, TaskType.randomShopBuy, '在#随机商店#购买#n次#商品', 1, 10, 10),
  daily(104, TaskType.meleeUseProps, '在冒险中给精灵使用#n个#道具', 8, 10, 20),
  daily(105, TaskType.bossChallenge, '挑战#n次#BOSS', 1, 10, 10),
  daily(106, TaskType.meleeSyntheticSuperPlant, '在冒险中合成#n次#超级精灵', 5, 10, 20),
  daily(107, TaskType.drawCard, '在#神树#下召唤#n次#精灵', 1, 10, 10),
  daily(108, TaskType.plantUpgrade, '培养#n次#精灵', 1, 10, 10),
  daily(109, TaskType.completeDispatch, '完成#n次#探险', 1, 10, 10),
  daily(110, TaskType.arenaGame, '参加#n场#竞技场比赛', 1, 10, 20),
  daily(111, TaskType.meleeInsistRound, '在#乱斗模式#中坚持#n回合#', 10, 10, 20),
  daily(112, TaskType.meleeSellPlant, '在冒险中卖出#n个#精灵', 3, 10, 10),

  weekly(201, TaskType.loginGame, '登录游戏#n天#', 5, 50),
  weekly(202, TaskType.meleeWin, '在#乱斗模式#中赢得#n场#战斗', 30, 50),
  weekly(203, TaskType.meleeGetSilverMedal, '打完冒险并赢得七场以上，完成#n次#', 3, 60),
  weekly(204, TaskType.meleeWinTenTimes, '在#乱斗模式#中取得#n次#十胜', 1, 80),
  weekly(205, TaskType.meleeSyntheticSuperPlant, '在冒险中合成#n次#超级精灵', 30, 40),
  weekly(206, TaskType.drawCard, '在#神树#下召唤#n次#精灵', 10, 50),
  weekly(207, TaskType.plantUpgrade, '培养#n次#精灵', 5, 40),
  weekly(208, TaskType.completeDispatch, '完成#n次#探险', 10, 40),
  weekly(209, TaskType.treasureTrove, '在#宝藏秘境#中赢得#n场#战斗', 5, 50),
  weekly(210, TaskType.arenaGame, '参加#n场#竞技场比赛', 10, 60),

  achievement(301, TaskType.meleeWin, '常胜园丁', '在#乱斗模式#中赢得#n场#战斗', 10, 50, 200, 500, 1000),
  achievement(302, TaskType.meleeGetSilverMedal, '七战七捷', '打完冒险并赢得七场以上，完成#n次#', 1, 5, 20, 50, 100),
  achievement(303, TaskType.meleeWinTenTimes, '十全十美', '在#乱斗模式#中取得#n次#十胜', 1, 5, 20, 50, 100),
  achievement(304, TaskType.meleeInsistRound, '坚持不懈', '在#乱斗模式#中坚持#n回合#', 30, 100, 500, 1000, 3000),
  achievement(
    305,
    TaskType.meleeSyntheticSuperPlant,
    '合二为一',
    '在冒险中合成#n次#超级精灵',
    20,
    100,
    500,
    1000,
    3000,
  ),
  achievement(306, TaskType.meleeUseProps, '营养大师', '在冒险中给精灵使用#n个#道具', 20, 100, 500, 1000, 3000),
  achievement(307, TaskType.meleeSellPlant, '精打细算', '在冒险中卖出#n个#精灵', 20, 100, 500, 1000),
  achievement(308, TaskType.drawCard, '神树之友', '在#神树#下召唤#n次#精灵', 10, 50, 200, 500, 1000),
  achievement(309, TaskType.plantUpgrade, '辛勤园丁', '培养#n次#精灵', 5, 30, 100, 300, 600),
  achievement(310, TaskType.treasureTrove, '寻宝专家', '在#宝藏秘境#中赢得#n场#战斗', 5, 20, 100, 300),
  achievement(311, TaskType.arenaDan, '步步高升', '竞技场达到#n段位#', 2, 3, 4, 5),
  achievement(312, TaskType.collectPlantGenre, '博物学家', '集齐#n套#流派精灵', 1, 3, 6, 8),
  achievement(313, TaskType.loginGame, '风雨无阻', '登录游戏#n天#', 3, 7, 30, 100, 365),
  achievement(314, TaskType.completeDispatch, '探险队长', '完成#n次#探险', 10, 50, 200, 500),
  achievement(315, TaskType.arenaGame1, '独占鳌头', '在战旗竞技场夺得#n次#第一名', 1, 10, 50, 200),
];

/** The reward for a day on which the player collects 100 activity points. */
export const dailyTaskExpReward = items([EAwardType.GOLD, 800], [EAwardType.JEWEL, 30], [EAwardType.GOLDSEE, 5]).map(
  toServerReward,
);
