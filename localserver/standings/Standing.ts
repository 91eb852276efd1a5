import type { ServerReward } from '#src/framework/data/rewards';
import { SeriesState } from '#src/network/messages/rooms';
import type { Account } from '../accounts/Account';
import type { DividedMode } from './modes';

/** How a match has changed a standing. */
export interface Outcome {
  /** Of the match. */
  id: string;
  /** When it was booked; missing in older records. */
  at?: number;
  /** From 1. */
  rank: number;
  isWon: boolean;
  /** Points won, or lost below 0. */
  points: number;
  rewards: readonly ServerReward[];
  /** The standing before the match, for the video that undoes a defeat. */
  before: Pick<Standing, 'results' | 'score' | 'series'>;
  /** The match's video was watched. */
  hadVideo: boolean;
}

/** What a player has reached in a mode with divisions. It is stored in the player's record. */
export interface Standing {
  /** Number of the season, as `seasonAt` counts them. */
  season: number;
  score: number;
  /** The best one of the season. */
  best: number;
  series: SeriesState;
  /** Results in the current series: 1 for a victory, else 0. */
  results: number[];
  /** Matches of the season. */
  played: number;
  today: Today;
  /** Claimed steps on the road of scores, each with the plant that was chosen there; 0 for none. */
  steps: Record<string, number>;
  /** Null before the first match. */
  last: Outcome | null;
}

/** What counts toward the limits of a day. */
export interface Today {
  coins: number;
  victories: number;
  /** Videos after victories and after defeats. */
  wonVideos: number;
  lostVideos: number;
}

export const newDay = (): Today => ({ coins: 0, victories: 0, wonVideos: 0, lostVideos: 0 });

export const newStanding = (season: number, score = 0): Standing => ({
  season,
  score,
  best: score,
  series: SeriesState.none,
  results: [],
  played: 0,
  today: newDay(),
  steps: {},
  last: null,
});

/**
 * A new season's standing. The last match is kept, so that a player who was still in it learns its result, but a defeat
 * can no longer be undone.
 */
export const nextStanding = (season: number, score: number, { last }: Standing): Standing => ({
  ...newStanding(season, score),
  last: last && { ...last, hadVideo: last.hadVideo || !last.isWon },
});

export const standingOf = ({ account }: { account: Account }, mode: DividedMode): Standing =>
  account.secrets.standings[mode]!;
