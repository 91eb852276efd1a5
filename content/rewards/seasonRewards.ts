import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { SeasonRewardRow } from '#src/tables/rows/index';
import { unlocked } from './rewards';

const places = [
  { rank: '1', diamonds: 2000 },
  { rank: '2', diamonds: 1500 },
  { rank: '3', diamonds: 1200 },
  { rank: '4|10', diamonds: 800 },
  { rank: '11|50', diamonds: 500 },
  { rank: '51|200', diamonds: 300 },
];

/**
 * The season's rewards by final place: diamonds, and the coins of the one shop that both modes have. The week brings a
 * tenth.
 */
export const rankedRewards: readonly SeasonRewardRow[] = places.map(({ rank, diamonds }, i) => ({
  ID: i + 1,
  Highest: 1,
  SeasonRank: rank,
  SeasonReward: `${EAwardType.JEWEL};${diamonds}|${EAwardType.pvpGold};${diamonds * 2}`,
  WeekRank: rank,
  FirstWeekReward: `${EAwardType.JEWEL};${diamonds / 10}|${EAwardType.pvpGold};${diamonds / 5}`,
}));
export const arenaRewards = rankedRewards;

/** The frame of the ten best in the ranked rooms. */
export const crown = unlocked(ERewardTypes.headBox, 104);
