import type { BuffCardType } from '#src/enums/BuffCardType';

/** The blessing cards of the run. */
export class BuffCards {
  initUnlockBuffCard(): void {}
  checkBuffCardValidGameMode(): boolean {
    return false;
  }
  /** Returns a blessing that the player holds; null when they don't. */
  getBuff(_type: BuffCardType): object | null {
    return null;
  }
  /** Spends one use; false when the player doesn't hold it. */
  useBuff(_type: BuffCardType): boolean {
    return false;
  }
  clearAllBuffCard(): void {}
  /** Whether the player could unlock a blessing now. */
  checkRedPoint(): boolean {
    return false;
  }
  /** Whether a choice is due before the next round, and there is a blessing to choose. */
  checkShowBuffCard(): boolean {
    return false;
  }
  /**
   * Lets the player choose a blessing and returns true, if it is time for that. `failed` runs when the window can't be
   * loaded.
   */
  showView(_failed?: () => void): boolean {
    return false;
  }
}
