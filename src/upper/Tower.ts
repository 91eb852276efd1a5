export class Tower {
  /** Forgets the help plants of the last run. */
  clear(): void {}
  /** Asks the server to begin a paid run; exactly one of the two runs. */
  startBattle(_ok: () => void, fail: () => void): void {
    fail();
  }
}
