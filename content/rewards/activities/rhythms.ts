/**
 * When the limited activities run: days before the first round, days of a round, and of the pause after it. The cycle
 * takes 28 days, on each of which one or two activities run. To make a round longer, shorten the pause by as much: all
 * rounds are counted from the player's first day, so with another cycle those that run would end at once.
 */
export const rhythms = {
  heroes: { after: 0, days: 14, pause: 14 },
  treasure: { after: 11, days: 10, pause: 18 },
  slots: { after: 19, days: 5, pause: 23 },
  /** Five purchase days, and two to spare. */
  fiveDays: { after: 21, days: 7, pause: 21 },
};

/** The new-year event runs in the week before the spring festival and in the week that the festival begins. */
export const newYearWeeks = { before: 7, days: 14 };
