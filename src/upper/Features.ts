import type { I_UserServerData } from '#src/player/record/ServerRecord';

/** Code that is loaded in files of its own. All three methods reject when that fails. */
export class Features {
  /** Plugs the managers of all features in. */
  load(): Promise<void> {
    return Promise.resolve();
  }
  /** Loads the pictures of the player's spirits for the lobby. The player's record may still be loading. */
  bringSpirits(_owned: I_UserServerData['userCardMap']): Promise<void> {
    return Promise.resolve();
  }
  /**
   * Loads the code without which the run hub can't make any battle. Called once the lobby stands, or earlier when a
   * fight needs it.
   */
  loadBattles(): Promise<void> {
    return Promise.resolve();
  }
}
