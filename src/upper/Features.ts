import type { I_UserServerData } from '#src/player/record/ServerRecord';

/** Code that comes in files of its own. Both reject when theirs can't be had. */
export class Features {
  /** Plugs the managers of all features in. */
  load(): Promise<void> {
    return Promise.resolve();
  }
  /** The pictures of the player's spirits, for the lobby. His record may still be on its way. */
  bringSpirits(_owned: I_UserServerData['userCardMap']): Promise<void> {
    return Promise.resolve();
  }
  /** Without it the run hub can't make any battle. It comes when the lobby stands. */
  loadBattles(): Promise<void> {
    return Promise.resolve();
  }
}
