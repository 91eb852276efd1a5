import { MoTa_TaskGameType as T } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward, TowerPassRow, TowerTaskRow } from '#src/tables/server/index';
import { item, ownChoice } from '../../rewards/rewards';

const { BlueRunePiece, DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, MotaExp, PurpleRunePiece, RuneExp, VIT } =
  EAwardType;

/** The rewards of a week's pass. Only the last level may leave a choice to the player. */
const presents: readonly (readonly [free: GoodsReward, paid: GoodsReward])[] = [
  [item(GOLD, 300), item(JEWEL, 40)],
  [item(VIT, 5), item(GOLD, 1500)],
  [item(RuneExp, 20), item(BlueRunePiece, 15)],
  [item(GOLD, 400), item(GOLDSEE, 5)],
  [item(BlueRunePiece, 10), item(GOLDSEE, 10)],
  [item(GOLD, 500), item(JEWEL, 60)],
  [item(VIT, 10), item(RuneExp, 60)],
  [item(RuneExp, 30), item(PurpleRunePiece, 10)],
  [item(GOLD, 600), item(DiamondOneDrawTicket, 1)],
  [item(PurpleRunePiece, 5), ownChoice(PlantRareType.superRare, 1)],
];
const [PLAIN, BRIGHT, SPECIAL] = [1, 2, 3];
/** Badges that each level takes: a plain week of climbs and tasks suffices for all levels. */
const BADGES = 70;

export const towerPassConfig: readonly TowerPassRow[] = presents.map(([free, paid], i) => {
  const type = i === presents.length - 1 ? SPECIAL : i % 5 === 4 ? BRIGHT : PLAIN;
  return {
    id: i + 1,
    level: i + 1,
    energy: BADGES,
    nAward: toServerReward(free),
    hAward: toServerReward(paid),
    nAwardBgType: type,
    hAwardBgType: type,
  };
});

export const badgeNeeds = towerPassConfig.map(({ energy }) => energy);

const tasks: readonly (readonly [kind: T, goal: number, text: string])[] = [
  [T.MoTa_TowerCeng, 20, '在精灵魔塔中通关第n层'],
  [T.MoTa_KillTask, 150, '在精灵魔塔中击败n个敌人'],
  [T.MoTa_CostSunShine, 500, '在精灵魔塔中消耗n点阳光'],
  [T.MoTa_Attribute_Fruit, 300, '果系精灵在魔塔中赋予n点永久属性'],
  [T.Mota_Destroy_Shell, 30, '我方精灵在魔塔中破壳n次'],
  [T.Mota_Use_Can, 15, '在精灵魔塔中使用n个罐头'],
  [T.Mota_Flower_CauseDamage, 500, '花系精灵在魔塔中造成n点伤害'],
  [T.Mota_diaoling, 30, '我方在魔塔中发动n次阵亡技能'],
  [T.Mota_GoIntoBattle_Fruit, 15, '在精灵魔塔中上阵n个果系精灵'],
  [T.Mota_GoIntoBattle_Vegetable, 15, '在精灵魔塔中上阵n个菜系精灵'],
  [T.Mota_GoIntoBattle_Flower, 15, '在精灵魔塔中上阵n个花系精灵'],
  [T.Mota_GoIntoBattle_Ke, 15, '在精灵魔塔中上阵n个壳系精灵'],
  [T.Mota_GoIntoBattle_Ghost, 15, '在精灵魔塔中上阵n个亡灵系精灵'],
];

export const towerPassTaskConfig: readonly TowerTaskRow[] = tasks.map(([onlyType, taskCondition, taskType], i) => ({
  taskId: i + 1,
  onlyType,
  taskCondition,
  taskType,
  reward: [toServerReward(item(MotaExp, 40))],
}));
