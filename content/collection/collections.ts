import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { TEAMTYPE, TeamName } from '#src/enums/team';
import { toServerReward } from '#src/framework/data/rewards';
import type { CardCollectionRow, StarRewardRow } from '#src/tables/server/index';
import { item, plant } from '../rewards/rewards';

const { GOLD, JEWEL, GOLDSEE, DiamondOneDrawTicket } = EAwardType;

/** Plants that make up a team of a style, from the first one that a player can have to the best. */
const teams: readonly [style: TEAMTYPE, ...plants: PlantName[]][] = [
  [TEAMTYPE.GUOXI, 'apple', 'juzi', 'grape', 'mht', 'taozi', 'pitaya', 'bale'],
  [TEAMTYPE.ZHAOHUAN, 'pugongying', 'xiaonangua', 'freeRefreshFruit', 'danangua', 'fruit', 'lianpeng', 'spider'],
  [TEAMTYPE.FANJI, 'nut', 'hxc', 'xrq', 'waterMelon', 'gtg', 'bah', 'jqh'],
  [TEAMTYPE.XIEZHAN, 'hg', 'corn', 'wandou', 'pepper', 'okra', 'dlj', 'blockMG'],
  [TEAMTYPE.GUANTOU, 'tomato', 'potato', 'spinach', 'beet', 'cabbage', 'broccoli', 'gtMachine'],
  [TEAMTYPE.GUOKE, 'guazi', 'jianguo', 'peanut', 'longan', 'youzi', 'walnut', 'papaya'],
  [TEAMTYPE.FLOOR, 'yinghua', 'sunFlower', 'baihe', 'bwh', 'youlan', 'violet', 'superSunFlower'],
  [TEAMTYPE.GHOST, 'crystalFlower', 'mandela', 'seaweed', 'pansy', 'convallaria', 'lucidum', 'baiwuchang'],
];

/** The steps of a set of plants: how many of these plants each takes, and its reward. */
const steps = [
  [2, GOLD, 500],
  [4, JEWEL, 30],
  [7, DiamondOneDrawTicket, 3],
] as const;

/** The steps by stars: how many the plants of a set must have together, and the reward. */
const stars = (last: PlantName) =>
  [
    [5, item(GOLD, 2000)],
    [15, item(GOLDSEE, 20)],
    [30, item(JEWEL, 100)],
    [50, plant(last, 3)],
  ] as const;

const starId = (set: number, step: number): number => set * 10 + step + 1;

/** The sets of plants. The id of a style's first set is the style's number. */
export const cardCollectionRewardConfig: readonly CardCollectionRow[] = teams.map(([style, ...names]) => ({
  id: style,
  name: TeamName[style]!,
  teamType: style,
  itemRank: 1,
  cardId: names.map((name) => ActionPlant[name]),
  nums: steps.map(([plants]) => plants),
  reward: steps.map(([, id, count]) => [id, count] as const),
  starReward: stars(names.at(-1)!).map((_, i) => starId(style, i)),
}));

export const starRewardConfig: readonly StarRewardRow[] = teams.flatMap(([style, ...names]) =>
  stars(names.at(-1)!).map(([star, reward], i) => ({
    id: starId(style, i),
    star,
    rewardInfoBeanList: [toServerReward(reward)],
  })),
);
