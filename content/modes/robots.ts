import { seededRandom } from '#src/engine/core/random';
import { ActionPlant } from '#src/enums/ActionPlant';
import { OWN_ROBOTS, RobotMode, SAFE_RUNS, SHORT_RUNS } from '#src/enums/run';
import { PlantCategories, TEAMTYPE } from '#src/enums/team';
import { shuffle } from '#src/framework/data/random';
import { STARS } from '#src/tables/rows/levels';
import type { AverageLevel, RobotRow } from '#src/tables/server/index';
import { type PlantFacts, plants } from '../battle/plants';
import { headSheet } from '../collection/heads';
import { adventureRounds } from './rounds';

const names = [
  '草莓味的云',
  '爱吃西瓜',
  '小镇花匠',
  '土豆骑士',
  '夏天的风',
  '稻草人先生',
  '不熬夜的猫',
  '向阳而生',
  '阿呆种菜',
  '椰子岛主',
  '胡萝卜侦探',
  '晒太阳的熊',
  '雨后蘑菇',
  '柠檬不萌',
  '花花世界',
  '菜园大魔王',
  '月下听竹',
  '橘子汽水',
  '打瞌睡的树',
  '山里有只鹿',
];

/** The styles that a lineup can follow, with the school that makes them. */
const styles: readonly [TEAMTYPE, PlantCategories][] = [
  [TEAMTYPE.GUOXI, PlantCategories.Guo],
  [TEAMTYPE.FLOOR, PlantCategories.Flower],
  [TEAMTYPE.GUOKE, PlantCategories.Ke],
  [TEAMTYPE.GUANTOU, PlantCategories.Cai],
  [TEAMTYPE.GHOST, PlantCategories.Ghost],
];

/** Copies that make a super unit, the first included. */
const SUPER = 4;
/** Numbers of the player's first runs, which have opponents of their own. */
const firstRuns = Array.from({ length: OWN_ROBOTS }, (_, i) => i + 1);

/** Factors on the copies in a lineup, by school: some schools need fewer copies to fight equally well. */
const worth: Partial<Record<PlantCategories, number>> = {
  [PlantCategories.Flower]: 1.2,
  [PlantCategories.Ke]: 0.45,
  [PlantCategories.Cai]: 0.8,
  [PlantCategories.Ghost]: 0.6,
};

/** A lineup that a player could have bought by this round: units of the school first, then copies one by one. */
function buyTeam(round: number, school: PlantCategories, copies: number, random: () => number): string {
  const { cardLV } = adventureRounds[Math.min(round, adventureRounds.length) - 1]!;
  const fits = (plant: PlantFacts) => plant.tier <= cardLV && plant.tier >= cardLV - 2;
  const offered = shuffle(plants.filter(fits), random).sort(
    (a, b) => Number(b.school === school) - Number(a.school === school),
  );
  const budget = Math.max(1, Math.round(copies * (worth[school] ?? 1)));
  const team = offered
    .slice(0, Math.min(5, budget))
    .map((plant) => ({ plant, copies: 1 }))
    .sort((a, b) => b.plant.strength[1] - a.plant.strength[1]);
  for (let left = budget - team.length; left > 0; left--) {
    const open = team.filter(({ copies }) => copies < SUPER);
    if (open.length === 0) break;
    open[Math.floor(random() * open.length)]!.copies++;
  }
  return team.map(({ plant, copies }) => `${plant.id},${copies}`).join('|');
}

/** How many copies a lineup of this round is made of. */
const copiesAt = (round: number): number => 1 + round;

/** How a mood changes the number of copies, and how the levels differ from the player's, if those have grown at all. */
const moods: Readonly<Record<RobotMode, { share: number; levels: number }>> = {
  [RobotMode.ordinary]: { share: 1, levels: 0 },
  [RobotMode.hard]: { share: 1.1, levels: 1 },
  [RobotMode.easy]: { share: 0.75, levels: -1 },
};

/** Factors by round for the second and the third run, in which a player loses one or two fights. */
const earlyShares = [1, 1.2, 1.4, 1.4, 1.2, 1.2];

/** The factor for the two runs after these, in which a player loses about three fights. */
const SAFE_SHARE = 0.95;

function shareOf(run: number, round: number): number {
  if (run === 1) return 0.8;
  if (run === 0 || run > SAFE_RUNS) return 1;
  return run > SHORT_RUNS ? SAFE_SHARE : (earlyShares[round - 1] ?? 1);
}

/**
 * The round whose opponents the player meets. In a run that can't be lost, they get weaker and weaker if it takes long,
 * so that it ends.
 */
function strengthRound(round: number, run: number): number {
  if (run === 0 || run > SAFE_RUNS) return round;
  const usual = run <= SHORT_RUNS ? 6 : 12;
  return round <= usual ? round : Math.max(1, usual - 3 * (round - usual));
}

function lineup(itemType: number, match: number, mode: RobotMode, style: number): RobotRow {
  const [group, school] = styles[style]!;
  const { levels, share } = moods[mode];
  const round = strengthRound(itemType, match);
  const copies = copiesAt(round) * share * shareOf(match, itemType);
  const isFirstFight = match === 1 && itemType === 1;
  // The seed is the same in all runs, so that none of them has easier opponents by luck.
  const random = seededRandom((itemType * 10 + style) * 3 + mode);
  const team = isFirstFight ? `${ActionPlant.xiaonangua},1` : buyTeam(round, school, copies, random);
  const each = (text: string) => team.replace(/[^|]+/g, text);
  // Opponents who follow each other have different names and heads.
  const person = itemType * styles.length + style + match;
  return {
    id: ((itemType * 10 + match) * 10 + style) * 3 + mode,
    name: names[person % names.length]!,
    icon: person % headSheet.length,
    headBox: 101,
    trophy: 0,
    itemType,
    match,
    mode,
    group,
    video: '',
    team,
    ...perAverage('stars', (average) => each(String(average === 0 ? 1 : Math.min(16, average + 1 + levels)))),
  };
}

/** One column for each average level of the player's board. */
const perAverage = <Name extends string>(name: Name, value: (average: number) => string) =>
  Object.fromEntries(STARS.map((level) => [`${name}${level - 1}`, value(level - 1)])) as {
    [A in AverageLevel as `${Name}${A}`]: string;
  };

/** Opponents for every round in every mood, one of each style. Match 0 stands for the later runs. */
export const robots: readonly RobotRow[] = adventureRounds.flatMap(({ round }) =>
  [RobotMode.ordinary, RobotMode.hard, RobotMode.easy].flatMap((mode) =>
    [...firstRuns, 0].flatMap((run) => styles.map((_, style) => lineup(round, run, mode, style))),
  ),
);

/** Those of the later runs that are neither easy nor hard. */
export const usualRobots = robots.filter(({ match, mode }) => match === 0 && mode === RobotMode.ordinary);
