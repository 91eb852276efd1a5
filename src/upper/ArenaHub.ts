/** The hub of ranked rooms and arena. */
export class ArenaHub {
  /** Opens the page that leads to both modes. */
  async enterArena(): Promise<void> {}
  /** Opens the home of the arena for two. */
  async enterGame1v1(): Promise<void> {}
  /**
   * The season of the mode in which the player scores higher; null while both are closed to the player, or when loading
   * fails.
   */
  async lookAtSeason(): Promise<{ score: number; division: number; isWaiting: boolean } | null> {
    return null;
  }
  /** Goes on with a match of two that was left. */
  async resume(): Promise<void> {}
}
