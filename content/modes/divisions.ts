import { toServerReward } from '#src/framework/data/rewards';
import { DIVISION_BANDS, type DivisionBand } from '#src/network/messages/ranks';
import type { GoodsReward, PassStep, ScoreBandRow } from '#src/tables/server/index';

const DIVISIONS = 5;
/** Points from one band to the next. */
const BAND = 100;
/** The highest score there is. */
const TOP = 9999;

/**
 * The bands of all divisions. The last band has no end. `coins` returns how many coins a division brings in a day at
 * most.
 */
export const bands = (coins: (sectionId: number) => number): readonly DivisionBand[] =>
  Array.from({ length: DIVISIONS * DIVISION_BANDS }, (_, i) => {
    const sectionId = Math.floor(i / DIVISION_BANDS) + 1;
    const isLast = i + 1 === DIVISIONS * DIVISION_BANDS;
    return {
      id: i + 1,
      sectionId,
      lowest: i * BAND,
      highest: isLast ? TOP : (i + 1) * BAND - 1,
      maxReward: coins(sectionId),
    };
  });

const FIRST_STEP = 5;

/** Rewards for scores: large ones as a division begins, some with a ground, and in between the same ones in each. */
export interface Road {
  divisions: readonly { rewards: readonly GoodsReward[]; mapId?: number }[];
  between: readonly GoodsReward[];
}

/** The steps of a road of scores. Each division begins with a large step, whose id is a multiple of five. */
export const scoreSteps = (road: Road, season: number): ScoreBandRow[] =>
  bands(() => 0).map(({ lowest, sectionId }, i) => {
    const place = i % DIVISION_BANDS;
    const { mapId = 0, rewards } = road.divisions[sectionId - 1]!;
    const isLarge = place === 0;
    return {
      season,
      level: FIRST_STEP + i,
      levelaward: lowest,
      scoreReward: sectionId,
      whether: Number(isLarge),
      mapId: isLarge ? mapId : 0,
      rewards: (isLarge ? rewards : [road.between[place - 1]!]).map(toServerReward),
    };
  });

/** Levels from one step of a pass to the next. */
const STRIDE = 5;

export const passSteps = (track: readonly (readonly [free: GoodsReward | null, paid: GoodsReward])[]): PassStep[] =>
  track.map(([free, paid], i) => ({
    id: i + 1,
    level: (i + 1) * STRIDE,
    freeRewardInfo: free && toServerReward(free),
    payRewardInfo: toServerReward(paid),
  }));
