/** Number of marks: one for each fight of the preliminary that is shown. */
export const MARKS = 4;
/** Pixels from one mark to the next. */
export const STRIDE = 66;
/** The look of a result that is still a secret; the others go by `RoundResult`. */
export const HIDDEN = 3;
