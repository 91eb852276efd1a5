import { trialSettings } from '#content/modes/tournament';
import { allCards } from '../rivals/collection';
import { Trial } from '../rivals/Trial';
import type { Entry } from '../tournament/Week';
import { leanRow } from './leanRow';

export interface TrialOrder {
  seed: number;
  /** The level of each rival's cards. */
  cardLevels: readonly number[];
}

/** The most runs that a rival tries. */
const MOST_RUNS = 3;

/** The best runs of rivals, who try again until one is good enough. */
export const playTrials = ({ cardLevels, seed }: TrialOrder): Entry[] =>
  cardLevels.map((level, i) => {
    let best: Trial | null = null;
    for (let run = 0; run < MOST_RUNS && (best?.total ?? 0) < trialSettings.aim; run++) {
      const trial = new Trial(allCards(level), seed + i * MOST_RUNS + run).play();
      if (!best || trial.total > best.total) best = trial;
    }
    return { row: leanRow(best!.row), damage: best!.total };
  });
