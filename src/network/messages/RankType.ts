/** The lists of the leaderboards panel. */
export enum RankType {
  LD_Self = 0,
  LD_WINNUM = 1,
  BOSS_EASY = 2,
  BOSS_NOMAL = 3,
  BOSS_DIFF = 4,
  TIANTI = 5,
  TOWER = 6,
  SOLO = 7,
  BOSS_STAR = 8,
}
