/** The road of growth, whose tasks the game server counts. */
export class GrowUp {
  /** Something was done that may have finished one. */
  checkRedPoint(): void {}
}
