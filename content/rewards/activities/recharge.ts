import { RechargeTask } from '#src/enums/activityTasks';
import { EAwardType } from '#src/enums/EAwardType';
import { eventPlants } from '#src/enums/recharge';
import { ERewardTypes } from '#src/enums/rewards';
import { toServerReward } from '#src/framework/data/rewards';
import type {
  LuckyDrawRow,
  RechargeRow,
  RechargeScoreRow,
  RechargeTaskRow,
} from '#src/network/messages/requests/activity';
import { PlantRareType } from '#src/tables/rows/rarities';
import { RuneQuality } from '#src/tables/rows/runes';
import type { GoodsReward } from '#src/tables/server/index';
import { choice, item, items, unlocked } from '../rewards';

const { DiamondOneDrawTicket, DiamondTenDrawTicket, GOLD, GOLDSEE, JEWEL, LimitScore, Lottery, RuneLuckyScroll } =
  EAwardType;
const { rare, superRare } = PlantRareType;

/** When the recharge activity runs: its rounds follow each other without a pause. */
export const rechargeRhythm = { after: 0, days: 8, pause: 0 };

/** The kinds of rounds, which take turns in this order. */
const periods = [2, 1, 0] as const;
type Period = (typeof periods)[number];
export const periodOf = (round: number): Period => periods[(round - 1) % periods.length]!;

const [luoshi, parasiticgrass] = eventPlants;
const copies = (plant: number, itemNum: number): GoodsReward => ({
  itemType: ERewardTypes.card,
  itemId: plant,
  itemNum,
});
/** One of the two event plants, as the player chooses. */
export const eventPlant = (itemNum: number): GoodsReward => ({
  itemType: ERewardTypes.optionalLimitedCard,
  itemId: superRare,
  itemNum,
});
export const anyRune = (quality: RuneQuality): GoodsReward => ({
  itemType: ERewardTypes.runeChoose,
  itemId: quality,
  itemNum: 1,
});

/** Copies of the plant that each kind of round is about. */
const heroes: Readonly<Record<Period, (count: number) => GoodsReward>> = {
  2: (count) => copies(luoshi!, count),
  1: eventPlant,
  0: (count) => copies(parasiticgrass!, count),
};

/** Qualities of prizes: 1 is plain, `RARE` shines, `BEST` is the last one of the board. */
const RARE = 2;
const BEST = 3;
const weights: Readonly<Record<number, number>> = { 1: 12, [RARE]: 4, [BEST]: 1 };

/** What the first, the second, … draw costs, in tickets. */
export const luckyCosts = [1, 1, 2, 2, 3, 3, 4, 5, 6];

/** The weight with which a prize is drawn: rich prizes mostly come late. */
export const weightOf = ({ quality }: LuckyDrawRow): number => weights[quality]!;

const boardOf = (period: Period): LuckyDrawRow[] => {
  const prizes: readonly (readonly [prize: GoodsReward, quality?: number])[] = [
    [item(GOLD, 1000)],
    [item(JEWEL, 20)],
    [item(GOLDSEE, 5)],
    [choice(rare, 2), RARE],
    [item(GOLD, 3000)],
    [item(JEWEL, 50)],
    // Newcomers don't know runes yet.
    [period === 2 ? item(DiamondOneDrawTicket, 1) : anyRune(RuneQuality.Purple), RARE],
    [item(GOLDSEE, 15)],
    [heroes[period](1), BEST],
  ];
  return prizes.map(([prize, quality = 1], i) => ({ id: i + 1, item: toServerReward(prize), quality }));
};

const MOONLIGHT_GROUND = 3;

const gearsOf = (period: Period): RechargeRow[] => {
  const hero = heroes[period];
  const gears: readonly (readonly [money: number, ...rewards: GoodsReward[]])[] = [
    [6, ...items([Lottery, 2], [JEWEL, 60])],
    [30, choice(rare, 5), ...items([Lottery, 4], [GOLD, 5000])],
    [68, anyRune(RuneQuality.Orange), ...items([Lottery, 6], [JEWEL, 200])],
    [128, hero(2), ...items([Lottery, 8], [GOLD, 20_000])],
    [328, hero(5), ...items([DiamondTenDrawTicket, 2], [JEWEL, 600])],
    [648, hero(10), unlocked(ERewardTypes.mapSkin, MOONLIGHT_GROUND), ...items([DiamondTenDrawTicket, 5])],
  ];
  return gears.map(([money, ...rewards], i) => ({
    gearId: i + 1,
    money,
    rewards: rewards.map(toServerReward),
    specialShow: rewards.some(({ itemType }) => itemType === ERewardTypes.card) ? 1 : 0,
  }));
};

/** The stages of each task: the task day on which a stage opens, and its points. */
const stages = [
  [0, 15],
  [2, 20],
  [4, 25],
] as const;

type Task = readonly [type: RechargeTask, text: string, ...conditions: [number, number, number]];

/** The tasks of rounds of kind 2; those of kind 0 begin with the first four. In the texts, "n" is the condition. */
const everywhere: readonly Task[] = [
  [RechargeTask.fruitLineSwallow, '用果系精灵吸收n次商店里的精灵', 5, 15, 30],
  [RechargeTask.triggerWither, '发动n次阵亡技能', 10, 30, 60],
  [RechargeTask.shellCrushing, '己方精灵的果壳破碎n次', 10, 30, 60],
  [RechargeTask.useCan, '给精灵喂食n个罐头', 3, 8, 15],
  [RechargeTask.floralSystemHarm, '用花系精灵造成n点伤害', 500, 2000, 5000],
  [RechargeTask.pveTenWin, '在乱斗模式中取得n次十胜', 1, 2, 3],
  [RechargeTask.pvpChampion, '在战旗竞技场夺得n次第一名', 1, 2, 3],
];
const later: readonly Task[] = [
  [RechargeTask.soloBattleWin, '在暴风竞技场中获胜n次', 1, 3, 5],
  [RechargeTask.mota_EnterCeng, '在精灵魔塔中赢得n场战斗', 3, 8, 15],
  [RechargeTask.mota_KillPlant, '在精灵魔塔中击败n个敌人', 20, 50, 100],
  [RechargeTask.mota_CostSunshine, '在精灵魔塔中花费n点阳光', 100, 200, 400],
  [RechargeTask.mota_Attribute, '在精灵魔塔中把攻击或生命的最高纪录提高n点', 50, 50, 100],
  [RechargeTask.rune_Decompose, '分解n个符文', 2, 4, 8],
  [RechargeTask.rune_Upgrade, '升级n次符文', 1, 2, 3],
  [RechargeTask.rune_getNums, '获得n个符文', 3, 6, 10],
];

const tasksOf = (period: Period): RechargeTaskRow[] =>
  (period === 2 ? everywhere : [...everywhere.slice(0, 4), ...later]).map(([type, taskType, ...taskCondition], i) => ({
    taskId: type,
    type,
    taskType,
    taskCondition,
    sort: i + 1,
    taskOpen: stages.map(([day]) => day),
    rewards: stages.map(([, points]) => items([LimitScore, points], [GOLD, 200]).map(toServerReward)),
  }));

const scoresOf = (period: Period): RechargeScoreRow[] => {
  const levels: readonly (readonly [level: number, free: GoodsReward, paid: GoodsReward])[] = [
    [30, item(GOLD, 1000), item(JEWEL, 60)],
    [60, item(Lottery, 1), item(Lottery, 2)],
    [100, item(JEWEL, 20), item(GOLD, 5000)],
    [140, item(GOLDSEE, 5), item(GOLDSEE, 20)],
    [180, item(Lottery, 1), item(Lottery, 4)],
    [230, item(GOLD, 2000), item(DiamondOneDrawTicket, 3)],
    [280, item(JEWEL, 30), item(JEWEL, 300)],
    [340, item(Lottery, 2), copies(period === 2 ? luoshi! : parasiticgrass!, 2)],
  ];
  return levels.map(([level, free, paid], i) => ({
    rewardId: i + 1,
    level,
    levelReward1: [toServerReward(free)],
    levelReward2: [toServerReward(paid)],
  }));
};

/** The kind of round in which only payments count: it has no tasks, nor a page for them. */
const TOP_UP = 1;

const tablesOf = (period: Period) => ({
  luckyDrawConfig: boardOf(period),
  rechargeConfig: gearsOf(period),
  rechargeTaskConfig: period === TOP_UP ? [] : tasksOf(period),
  rechargeTaskRewardConfig: period === TOP_UP ? [] : scoresOf(period),
});

export const rechargeTables = { 0: tablesOf(0), 1: tablesOf(1), 2: tablesOf(2) };

/** Items and their counts, as the global settings write them. */
export const freeEachDay = {
  plain: `${Lottery},1|${GOLD},500`,
  rune: `${RuneLuckyScroll},1|${GOLD},500`,
  totalTopUp: `${Lottery},1|${JEWEL},10`,
};
