/** So many fights of the preliminary are shown. */
export const MARKS = 4;
/** From one mark to the next. */
export const STRIDE = 66;
/** The look of a result that is still a secret; the others go by `RoundResult`. */
export const HIDDEN = 3;
