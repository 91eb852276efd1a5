/** Both modes in which players meet. */
export class ArenaHub {
  /** Opens the page that leads to them. */
  async enterArena(): Promise<void> {}
  /** Opens the home of the arena for two. */
  async enterGame1v1(): Promise<void> {}
  /** The player's better season; null while both are closed to him, or when it can't be had. */
  async lookAtSeason(): Promise<{ score: number; division: number; isWaiting: boolean } | null> {
    return null;
  }
  /** Goes on with a match of two that was left. */
  async resume(): Promise<void> {}
}
