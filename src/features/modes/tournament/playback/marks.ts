/** Pixels from the mark of one fight to that of the next. */
export const STRIDE = 66;
/** The look of a result that is still a secret; the others go by `RoundResult`. */
export const HIDDEN = 3;
