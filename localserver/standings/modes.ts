import { arenaDivisions, arenaResults, arenaScoreSteps } from '#content/modes/arena';
import {
  firstPlantChances,
  passPoints,
  plantChances,
  rankedBonus,
  rankedDivisions,
  rankedResults,
  rankedScoreSteps,
} from '#content/modes/rankedRooms';
import { arenaRewards, crown, rankedRewards } from '#content/rewards/seasonRewards';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { bandOf as bandAmong, type DivisionBand } from '#src/network/messages/ranks';
import type { SeasonRewardRow } from '#src/tables/rows/index';
import type { GoodsReward, ScoreBandRow } from '#src/tables/server/index';
import type { PassName } from './passes';

/** What modes with divisions differ in. */
export interface Divided {
  divisions: readonly DivisionBand[];
  /** Points and coins for each rank in a match, the best rank first. */
  results: readonly { points: number; coins: number }[];
  /** The worst rank that counts as a victory. */
  lastWon: number;
  /** Steps on its road of scores. */
  steps: readonly ScoreBandRow[];
  pass: PassName;
  /** Levels of the pass: `victory` for each of a day's first `victories`, `room` for any other match. */
  passPoints: { victory: number; victories: number; room: number };
  /** What the video after a victory brings, and the chances for a plant with the day's first one and later ones. */
  bonus: GoodsReward;
  firstPlant: readonly number[];
  plant: readonly number[];
  /** The settings that limit the videos a day after victories and after defeats; null where no defeat is undone. */
  videoLimits: { won: GlobalSetting; lost: GlobalSetting | null };
  /** The rewards for a season's final places, and further ones for the ten best. */
  rewards: readonly SeasonRewardRow[];
  bestRewards: readonly GoodsReward[];
  /** What players call the mode. */
  name: string;
}

/** All modes with divisions, by their ladders. A new one gets its entry here. */
export const divided = {
  rooms: {
    divisions: rankedDivisions,
    results: rankedResults,
    lastWon: 3,
    steps: rankedScoreSteps(1),
    pass: 'rooms',
    passPoints,
    bonus: rankedBonus,
    firstPlant: firstPlantChances,
    plant: plantChances,
    videoLimits: { won: GlobalSetting.roomWinVideos, lost: GlobalSetting.roomLossVideos },
    rewards: rankedRewards,
    bestRewards: [crown],
    name: '战旗竞技场',
  },
  arena: {
    divisions: arenaDivisions,
    results: arenaResults,
    lastWon: 1,
    steps: arenaScoreSteps(1),
    pass: 'arena',
    passPoints,
    bonus: rankedBonus,
    firstPlant: firstPlantChances,
    plant: plantChances,
    videoLimits: { won: GlobalSetting.arenaWinVideos, lost: null },
    rewards: arenaRewards,
    bestRewards: [],
    name: '暴风竞技场',
  },
} satisfies Record<string, Divided>;

export type DividedMode = keyof typeof divided;

export const bandOf = (mode: DividedMode, score: number): DivisionBand => bandAmong(score, divided[mode].divisions)!;

/** The division that a score belongs to, with its lowest and its highest score. */
export function divisionAt(mode: DividedMode, score: number): Pick<DivisionBand, 'highest' | 'lowest' | 'sectionId'> {
  const { sectionId } = bandOf(mode, score);
  const bands = divided[mode].divisions.filter((band) => band.sectionId === sectionId);
  return { sectionId, lowest: bands[0]!.lowest, highest: bands.at(-1)!.highest };
}
