import type { ServerReward } from '#src/framework/data/rewards';
import type { SeriesState } from '#src/network/messages/rooms';

/** How a match has changed a standing. */
export interface Outcome {
  /** Of the match. */
  id: string;
  /** From 1. */
  rank: number;
  isWon: boolean;
  /** Points won, or lost below 0. */
  points: number;
  rewards: readonly ServerReward[];
  /** Score and series before it, for the video that undoes a defeat. */
  before: Pick<Standing, 'results' | 'score' | 'series'>;
  /** That video, or the one after a victory, was watched. */
  hadVideo: boolean;
}

/** What a player has reached in a mode with divisions. It lies in his record. */
export interface Standing {
  season: number;
  score: number;
  /** The best one of the season. */
  best: number;
  series: SeriesState;
  /** Of the running series: 1 for a victory, else 0. */
  results: number[];
  /** Matches of the season. */
  played: number;
  /** The highest division of all seasons. */
  division: number;
  today: {
    /** Arena coins, and victories, that count toward limits. */
    coins: number;
    victories: number;
    /** Videos after victories and after defeats. */
    wonVideos: number;
    lostVideos: number;
  };
  /** Claimed score bands by level; the plant where one was chosen, else 0. */
  bands: Record<string, number>;
  /** Null before the first match. */
  last: Outcome | null;
}

/** A pass: levels that play and purchases bring, and two tracks of rewards. */
export interface Pass {
  season: number;
  level: number;
  /** Points that play has brought today. */
  today: number;
  /** 0 none, 1 gold, 2 luxury. */
  paid: number;
  /** Ids of the steps that were claimed, and the plants that were chosen, by step; 0 is the pass itself. */
  free: Track;
  pay: Track;
  /** Levels bought today, by goods. */
  bought: Record<string, number>;
}

export interface Track {
  claimed: number[];
  chosen: Record<string, number>;
}
