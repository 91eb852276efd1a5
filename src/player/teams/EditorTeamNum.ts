export enum EditorTeamNum {
  TeamOne = 1,
  TeamTwo = 2,
  TeamThree = 3,
  TeamFour = 4,
  TeamFive = 5,
  TeamSix = 6,
  /** For the plants on trial in ranked rooms. */
  TeamTryUse = 11,
  TeamChangeBoss = 12,
}

/** Teams that the game keeps up to date by itself: 1 to this one. */
export const MaxTeam = 6;
/** Plant ranks are 1 to this one. */
export const MaxRank = 6;
