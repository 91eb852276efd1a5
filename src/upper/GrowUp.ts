/** The road of growth, whose tasks the game server counts. */
export class GrowUp {
  /** Called when a task may have been finished. */
  checkRedPoint(): void {}
}
