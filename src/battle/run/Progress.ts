/** How far a run has come. What an entry costs, what comes back and whether the team may change follow from this alone. */
export enum Progress {
  /** There is no run to go on with: the player pays to enter, and a new one begins. */
  none = 'none',
  /** The last life is gone. The player pays once more to enter, and goes on from where the run has fallen back to. */
  lost = 'lost',
  /**
   * The run is paid for, and the player hasn't done anything in it yet. An adventure's shop comes back as it was, the
   * tower's is drawn anew.
   */
  ready = 'ready',
  begun = 'begun',
  /** Played to its end, and not settled yet. */
  over = 'over',
}

/** Whether the player goes on without paying again. */
export const isPaid = (progress: Progress): boolean => progress === Progress.ready || progress === Progress.begun;

export const begunIf = (isBegun: boolean): Progress => (isBegun ? Progress.begun : Progress.none);

/** The two flags in which stored runs hold their progress. */
export interface ProgressMarks {
  towerIsRemake: boolean;
  needCostTl: boolean;
}

export const marksOf = (progress: Progress): ProgressMarks => ({
  towerIsRemake: progress !== Progress.begun,
  needCostTl: progress === Progress.lost,
});

export const markedProgress = ({ needCostTl = false, towerIsRemake = true }: Partial<ProgressMarks>): Progress =>
  towerIsRemake ? (needCostTl ? Progress.lost : Progress.ready) : Progress.begun;
