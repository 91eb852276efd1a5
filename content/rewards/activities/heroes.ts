import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { AscendTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import type { HeroDrawRow, HeroRewardRow, HeroTaskRow } from '#src/network/messages/requests/activityOfUpStar';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward } from '#src/tables/server/index';
import { type Pack, pack, packRows } from '../../shop/pack';
import { tenthsOf } from '../../shop/worth';
import { activityPlant, choice, item, items } from '../rewards';

const { ancientCrystal, DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL } = EAwardType;

/** A player is offered the plants of one set, and of the other one the next time. */
const sets: readonly (readonly [plant: PlantName, words: string][])[] = [
  [
    ['youzi', '圆滚滚的柚子，越长越有分量。'],
    ['violet', '安静的紫罗兰，盛开时光彩夺目。'],
    ['papaya', '木瓜船长扬帆起航，等你同行。'],
  ],
  [
    ['pitaya', '热情的火龙果，从不害怕困难。'],
    ['baiwuchang', '白无常轻声细语，本领却不小。'],
    ['gtMachine', '罐头机转个不停，惊喜也不停。'],
  ],
];

export const heroPlants = sets.map((set) => set.map(([plant]) => ActionPlant[plant]));
export const heroWords = sets.map((set) => set.map(([, words]) => words).join(',')).join('|');

/** Stands in place of the needed star for the pack that brings the plant itself. */
const UNLOCK = -1;

const road: readonly [needStar: number, free: GoodsReward, num: number, pack: Pack][] = [
  [UNLOCK, item(GOLD, 0), 1, pack(1181, '精灵解锁礼包', 30, [activityPlant(1), ...items([JEWEL, 60])])],
  [0, item(ancientCrystal, 10), 1, pack(1182, '成长礼包', 6, items([JEWEL, 90], [GOLD, 3000]))],
  [1, item(JEWEL, 30), 1, pack(1183, '一星成长礼包', 12, items([JEWEL, 150], [GOLDSEE, 10]))],
  [2, item(ancientCrystal, 15), 1, pack(1184, '二星成长礼包', 30, [activityPlant(1), ...items([GOLD, 5000])])],
  [3, item(JEWEL, 50), 1, pack(1185, '三星成长礼包', 68, [activityPlant(2), ...items([GOLD, 10_000])])],
  [4, item(ancientCrystal, 20), 1, pack(1186, '四星成长礼包', 98, [activityPlant(3), ...items([GOLD, 20_000])])],
  [5, item(JEWEL, 80), 1, pack(1187, '五星成长礼包', 128, [activityPlant(4), ...items([GOLD, 30_000])])],
];

export const heroRewards: readonly HeroRewardRow[] = road.map(([needStar, free, num, goods], i) => ({
  rewardId: i + 1,
  needStar,
  rewardInfoBean: toServerReward(free),
  packageId: goods.id,
  num,
  discountRate: tenthsOf(goods),
}));

export const heroPacks = packRows(
  PackKind.heroes,
  road.map(([, , , goods]) => goods),
);

/** The tasks. In their texts, "n" is the plant and "m" how often. */
const tasks: readonly [type: AscendTask, intro: string, ...steps: [times: number, crystals: number][]][] = [
  [AscendTask.tenWin, '带着n取得m次十胜', [1, 10], [3, 15], [6, 20]],
  [AscendTask.pvpWin, '带着n在战旗竞技场进入前三m次', [1, 10], [5, 15]],
  [AscendTask.fiftyWin, '带着n取得m次五十胜', [1, 20]],
  [AscendTask.defeatEnemy, '用n击败m个敌人', [10, 5], [50, 5], [150, 10]],
  [AscendTask.deployPlant, '在冒险中购买m次n', [5, 5], [20, 5], [50, 10]],
  [AscendTask.upgradeStar, '给n升星m次', [1, 10], [2, 15], [3, 20]],
];

export const heroTasks: readonly HeroTaskRow[] = tasks.flatMap(([type, intro, ...steps], group) =>
  steps.map(([condition, crystals], i) => ({
    id: (group + 1) * 10 + i + 1,
    type,
    groupId: group + 1,
    groupOrder: i + 1,
    condition,
    newTask: 1,
    intro,
    rewardInfoBeanList: items([ancientCrystal, crystals], [GOLD, 300]).map(toServerReward),
  })),
);

const { rare } = PlantRareType;

/** What can be drawn, and what the first, the second, … draw costs. */
const board: readonly [prize: GoodsReward, cost: number, isRich?: true][] = [
  [item(GOLD, 1000), 10],
  [item(JEWEL, 20), 10],
  [item(GOLDSEE, 5), 15],
  [choice(rare, 1), 15, true],
  [item(GOLD, 2000), 20],
  [item(JEWEL, 40), 20],
  [item(DiamondOneDrawTicket, 1), 25, true],
  [item(GOLDSEE, 6), 25],
  [activityPlant(1), 40, true],
];

export const heroDraws: readonly HeroDrawRow[] = board.map(([prize, , isRich], i) => ({
  id: i + 1,
  rewardInfoBean: toServerReward(prize),
  quality: isRich ? 2 : 1,
}));
export const heroCosts = board.map(([, cost]) => cost);

export const isOpenPrize = ({ rewardType }: HeroDrawRow['rewardInfoBean']): boolean =>
  rewardType === ERewardTypes.optionalCard;
