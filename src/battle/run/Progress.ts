/** How far a run has come. What an entry costs, what comes back and whether the team may change follow from this alone. */
export enum Progress {
  /** There is nothing to go on with: whoever enters pays, and begins anew. */
  none = 'none',
  /** The last life is gone. Whoever enters pays once more, and goes on from where the run has fallen back to. */
  lost = 'lost',
  /** Paid for, and nobody has touched its shop: that comes back as it was. */
  ready = 'ready',
  begun = 'begun',
  /** Played to its end, and not settled yet. */
  over = 'over',
}

export const begunIf = (isBegun: boolean): Progress => (isBegun ? Progress.begun : Progress.none);

/** Stored runs say it in two marks. */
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
