import type { eVideoPoint } from '#src/enums/GameConfigs';
import type { ServerReward } from '#src/framework/data/rewards';
import type { DivisionBand } from '#src/network/messages/ranks';
import { SERIES_DECIDED, SeriesState } from '#src/network/messages/rooms';

/** What becomes of the video that is offered. */
export type MatchEvent = 'declined' | 'taken' | 'watching';

/** A mode whose matches end on the result panel: what it asks its server for, and where it leads back to. */
export interface MatchMode {
  /** The player's series and score before the match. */
  series: SeriesState;
  score: number;
  /** Empty for matches without points. */
  bands: readonly DivisionBand[];
  /** Videos that are left today: for more after a victory, and to undo a defeat; null where no defeat can be undone. */
  videos: { readonly won: number; readonly lost: number | null };
  /** Arena coins that can still be earned today. */
  coinsLeft: number;
  points: Readonly<Record<'lost' | 'won', eVideoPoint>>;
  /** Names the source in the report of what a video has brought. */
  source: string;
  /** What the video brings; null when the server refuses. */
  takeVideo(): Promise<readonly ServerReward[] | null>;
  report(event: MatchEvent, result: MatchResult): void;
  /** Back to the mode's home. */
  leave(): void;
}

export interface MatchResult {
  mode: MatchMode;
  /** A place among the first three counts as won. */
  isWon: boolean;
  /** Headline of the result: the rank, or victory or defeat. */
  title: string;
  /** From 1, for the medal; 0 without one. */
  rank: number;
  /** Points won; below 0 for points lost. */
  score: number;
  awards: readonly ServerReward[];
  /** The player's record holds the awards already, as after a reload in the last fight. */
  hasAwards?: boolean;
  /** Results of the series, this match included: 1 for a victory, 0 for a defeat. */
  results: readonly number[];
  /** What the video after a victory adds, and the best plant that may come with it: 1 to 3, 0 for none. */
  bonus: readonly ServerReward[];
  bonusPlant: number;
}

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
  if (isWon) return count(results, 1) >= SERIES_DECIDED ? 'series' : null;
  if (videos.lost === null) return isSeriesLost({ isWon, mode, results }) ? 'series' : null;
  return videos.lost > 0 ? 'video' : null;
}

/** Whether the series is lost when the player doesn't have the defeat undone. */
export const isSeriesLost = ({ isWon, mode, results }: Pick<MatchResult, 'isWon' | 'mode' | 'results'>): boolean =>
  !isWon && mode.series !== SeriesState.none && count(results, 0) >= SERIES_DECIDED;

const count = (results: readonly number[], which: number): number => results.filter((one) => one === which).length;
