/** The weekly tournament. */
export class PeakBattle {
  /** Listens to the socket from now on. */
  init(): void {}
  /** Tells the server that the player has left the tournament's home. */
  quitBattleHome(): void {}
}
