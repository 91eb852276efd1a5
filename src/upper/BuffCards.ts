import type { BuffCardType } from '#src/enums/BuffCardType';

/** The blessing cards of the run. */
export class BuffCards {
  initUnlockBuffCard(): void {}
  checkBuffCardValidGameMode(): boolean {
    return false;
  }
  /** Null when the player doesn't hold it. */
  getBuff(_type: BuffCardType): object | null {
    return null;
  }
  /** Spends one use; false when the player doesn't hold it. */
  useBuff(_type: BuffCardType): boolean {
    return false;
  }
  clearAllBuffCard(): void {}
  /** There is one that the player could unlock now. */
  checkRedPoint(): boolean {
    return false;
  }
  /** Lets the player choose one, if it is time. True when he does; `failed` runs when the window can't be had. */
  showView(_failed?: () => void): boolean {
    return false;
  }
}
