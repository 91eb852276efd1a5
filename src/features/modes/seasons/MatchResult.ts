import type { eVideoPoint } from '#src/enums/GameConfigs';
import type { ServerReward } from '#src/framework/data/rewards';
import type { DivisionBand } from '#src/network/messages/ranks';
import { SeriesState } from '#src/network/messages/rooms';

/** What becomes of the video that is offered. */
export type MatchEvent = 'declined' | 'taken' | 'watching';

/** A mode whose matches end on the result panel: what it asks its server for, and where it leads back to. */
export interface MatchMode {
  /** Before the match. */
  series: SeriesState;
  score: number;
  /** None where nobody counts points. */
  bands: readonly DivisionBand[];
  /** Videos that are left today: for more after a victory, and to undo a defeat; null where no defeat can be undone. */
  videos: { readonly won: number; readonly lost: number | null };
  /** Arena coins that can still be earned today. */
  coinsLeft: number;
  points: Readonly<Record<'lost' | 'won', eVideoPoint>>;
  /** For the report of what a video has brought. */
  source: string;
  /** What the video brings; null when the server refuses. */
  takeVideo(): Promise<readonly ServerReward[] | null>;
  report(event: MatchEvent, result: MatchResult): void;
  /** Back to the mode's home. */
  leave(): void;
}

export interface MatchResult {
  mode: MatchMode;
  /** Among the first three is won. */
  isWon: boolean;
  /** How it is called: a rank, or a victory. */
  title: string;
  /** From 1, for the medal; 0 without one. */
  rank: number;
  /** Won, or lost below 0. */
  score: number;
  awards: readonly ServerReward[];
  /** The player has them since he logged in, as after a reload in the last fight. */
  hasAwards?: boolean;
  /** Of the series, this match included. */
  results: readonly number[];
  /** What the video after a victory adds, and the best plant that may come with it: 1 to 3, 0 for none. */
  bonus: readonly ServerReward[];
  bonusPlant: number;
}

/** Two of three. */
const DECIDED = 2;

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpResult: MatchResult;
    PVPTips2: MatchResult;
    pvpTips3: MatchResult;
  }
}

/** What the player is asked or told after a match: a video that helps, the end of a series, or nothing. */
export function sequelOf({ isWon, mode, results, score }: MatchResult): 'series' | 'video' | null {
  const { coinsLeft, series, videos } = mode;
  if (series === SeriesState.none) {
    if (isWon) return coinsLeft > 0 && videos.won > 0 ? 'video' : null;
    return score < 0 && videos.lost ? 'video' : null;
  }
  if (isWon) return count(results, 1) >= DECIDED ? 'series' : null;
  if (videos.lost === null) return isSeriesLost({ isWon, mode, results }) ? 'series' : null;
  return videos.lost > 0 ? 'video' : null;
}

/** The player didn't want his defeat undone. */
export const isSeriesLost = ({ isWon, mode, results }: Pick<MatchResult, 'isWon' | 'mode' | 'results'>): boolean =>
  !isWon && mode.series !== SeriesState.none && count(results, 0) >= DECIDED;

const count = (results: readonly number[], which: number): number => results.filter((one) => one === which).length;
