/**
 * When the limited activities run: days before the first round, days of a round, and of the pause after it. Together they
 * take 28 days, of which each has at most two.
 */
export const rhythms = {
  /** Five purchase days, and two to spare. */
  fiveDays: { after: 4, days: 7, pause: 21 },
  heroes: { after: 7, days: 14, pause: 14 },
  slots: { after: 19, days: 5, pause: 23 },
  treasure: { after: 21, days: 10, pause: 18 },
};
