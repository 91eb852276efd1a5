import { EAwardType } from '#src/enums/EAwardType';
import type { SeasonRewardRow } from '#src/tables/rows/index';

const places = [
  { rank: '1', diamonds: 2000 },
  { rank: '2', diamonds: 1500 },
  { rank: '3', diamonds: 1200 },
  { rank: '4|10', diamonds: 800 },
  { rank: '11|50', diamonds: 500 },
  { rank: '51|200', diamonds: 300 },
];

/** By final place: diamonds, and the mode's own coins; the week brings a tenth. */
const rewards = (coin: EAwardType): readonly SeasonRewardRow[] =>
  places.map(({ rank, diamonds }, i) => ({
    ID: i + 1,
    Highest: 1,
    SeasonRank: rank,
    SeasonReward: `${EAwardType.JEWEL};${diamonds}|${coin};${diamonds * 2}`,
    WeekRank: rank,
    FirstWeekReward: `${EAwardType.JEWEL};${diamonds / 10}|${coin};${diamonds / 5}`,
  }));

export const rankedRewards = rewards(EAwardType.pvpGold);
export const arenaRewards = rewards(EAwardType.squallCoin);
