import type { Opponent } from './PeakBattle';

/** The arena for two. */
export class Arena {
  readonly fightData: { opponentInfo?: Opponent } | null = null;
  /** Starts to listen to the socket. */
  init(): void {}
  reqSoloArenaSaveSunshineC2S(): void {}
  /** Saves the player's row on the server after a change in the preparation. */
  reqSoloArenaSaveLineupC2S(): void {}
}
