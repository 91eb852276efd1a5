import { randomInt } from 'node:crypto';
import { cardConfig } from '#content/battle/plantSheets';
import { pveEndlessConfig, pveRewardConfig, trophiesByWins } from '#content/modes/runs';
import { EAwardType } from '#src/enums/EAwardType';
import type { ServerReward } from '#src/framework/data/rewards';
import { BattleResult } from '#src/network/messages/requests/cup';
import type { Told } from '#src/network/messages/requests/index';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { PveEndlessRow } from '#src/tables/server/index';
import type { Account } from './Account';
import type { AdventureRun } from './AdventureRun';
import { drawPlant } from './draws';
import { copies, item } from './rewards';

/** A streak brings trophies from its third victory on. */
const STREAK = 2;

export const winsOf = ({ results }: AdventureRun): number =>
  results.filter((result) => result === BattleResult.win).length;

/** Copies of a plant that was in the run: one for every second victory, fewer of the rarer ones. */
function copiesOf(run: AdventureRun): ServerReward[] {
  const { plants = [], results } = run;
  const plant = cardConfig.find(({ id }) => id === plants[results.length % plants.length]);
  const rewardNum = plant ? Math.floor(winsOf(run) / 2 / plant.quality) : 0;
  return rewardNum > 0 ? [copies(plant!.id, rewardNum)] : [];
}

/** Draws the plants in the box of the last floor won. */
function plantsIn(box: PveEndlessRow, account: Account): ServerReward[] {
  const { ordinary, rare, superRare } = PlantRareType;
  const lists = [
    [ordinary, box.blueHeroNum],
    [rare, box.purpleHeroNum],
    [superRare, box.orangeHeroNum],
  ] as const;
  return lists.flatMap(([rarity, pairs]) => {
    const [rewardNum] = pairs.find(([, percent]) => randomInt(100) < percent) ?? [];
    return rewardNum ? [copies(drawPlant(account, { rarity }), rewardNum)] : [];
  });
}

/** Everything that the run has earned, by its victories and by the floors of the endless mode. */
export function rewardOf(run: AdventureRun, account: Account): Told<'pve/getPveRewardV1'> {
  const floor = run.endless?.floor ?? 0;
  const box = pveEndlessConfig.find(({ id }) => id === floor);
  const floorReward = (times: number): ServerReward[] =>
    !box || times === 0
      ? []
      : [item(EAwardType.GOLD, box.goldNum * times), item(EAwardType.JEWEL, box.diamondsNum * times)].filter(
          ({ rewardNum }) => rewardNum > 0,
        );
  const times = run.endless?.times ?? 1;
  const step = pveRewardConfig.findLast(({ victory }) => victory <= winsOf(run) + floor);
  return {
    rewardInfoBeans: [...(step?.rewardInfoBeans ?? []), ...copiesOf(run)],
    endlessRewardInfoBeans: [...floorReward(1), ...(box ? plantsIn(box, account) : [])],
    multipleEndlessRewardInfoBeans: floorReward(times - 1),
    endlessLayers: floor,
    multipleRewardTimes: times,
  };
}

/** The trophies that the run brings or costs. No player falls below 0. */
export function trophiesOf(run: AdventureRun, held: number): Told<'cup/settlementV1'> {
  const wins = Math.min(winsOf(run), trophiesByWins.length - 1);
  const baseTrophy = Math.max(-held, trophiesByWins[wins]!);
  const streak = longestStreak(run.results);
  const winningStreak = baseTrophy > 0 ? Math.max(0, streak - STREAK) : 0;
  return { cupNum: baseTrophy + winningStreak, baseTrophy, winningStreak, maxStreak: Math.max(0, streak - 1) };
}

function longestStreak(results: readonly BattleResult[]): number {
  let longest = 0;
  let current = 0;
  for (const result of results) {
    current = result === BattleResult.win ? current + 1 : 0;
    longest = Math.max(longest, current);
  }
  return longest;
}
