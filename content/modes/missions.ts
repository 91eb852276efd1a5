import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { PlantCategories } from '#src/enums/team';
import { toServerReward } from '#src/framework/data/rewards';
import type { Landscape, MissionLayer } from '#src/network/messages/requests/dispatchNew';
import { items } from '../rewards/rewards';

const LAYERS = 15;
/** How many successive layers have the same ground. */
const STAY = 2;

/** The grounds, in the order in which missions pass through them. */
const grounds: readonly [Landscape, name: string, guard: PlantName][] = [
  ['wq', '月下温泉', 'baleboss'],
  ['wk', '水晶矿洞', 'boss_Wluobo'],
  ['xue', '雪原大战', 'pitayaboss'],
  ['hx', '风暴航线', 'sparkboss'],
  ['yjxb', '野径寻宝', 'shirenhuaboss'],
  ['tz', '听竹小径', 'boss_bamboo'],
  ['sszs', '山水之上', 'boss_lianhua'],
  ['ghwh', '鬼火晚会', 'boss_bah'],
];

/**
 * Health of a mission's first guard, which a new player's plants of the school can beat, and of the last, which takes
 * the best five at level 16. Schools differ widely in the damage that they deal without their skills.
 */
const guards: readonly [school: PlantCategories, first: number, last: number][] = [
  [PlantCategories.Guo, 5, 130],
  [PlantCategories.Flower, 66, 262],
  [PlantCategories.Ke, 30, 138],
  [PlantCategories.Cai, 13, 61],
  [PlantCategories.Ghost, 4, 180],
];

const { BOX1, BOX2, BOX3, GOLD, GOLDSEE, JEWEL } = EAwardType;

/** On their first layers, five missions bring a fifth of what a day of play does; on their last, as much as the day. */
function layer(school: PlantCategories, i: number, hp: number): MissionLayer {
  const [background, name, guard] = grounds[(school - 1 + Math.floor(i / STAY)) % grounds.length]!;
  const chances: [item: number, percent: number][] = [
    [GOLDSEE, 40 + 4 * i],
    [BOX1, 20 + 2 * i],
    [BOX2, 4 + i],
    [BOX3, Math.floor(i / 6)],
  ];
  const possible = chances.filter(([, percent]) => percent > 0);
  return {
    id: 100 * school + i + 1,
    type: school,
    name,
    background,
    bossshow: ActionPlant[guard],
    hp: `${3 + Math.round(i / 2)}|${hp}`,
    reward: items([GOLD, 120 + 40 * i], [JEWEL, 2 + Math.floor(i / 2)]).map(toServerReward),
    reward1: possible.map(([item]) => toServerReward(items([item, 1])[0]!)),
    reward2: possible.map(([, percent]) => percent),
  };
}

/** All layers of all missions, each mission's in their order. */
export const missionLayers: readonly MissionLayer[] = guards.flatMap(([school, first, last]) =>
  Array.from({ length: LAYERS }, (_, i) => layer(school, i, Math.round(first * (last / first) ** (i / (LAYERS - 1))))),
);

export const layersOf = (mission: number): readonly MissionLayer[] =>
  missionLayers.filter(({ type }) => type === mission);
