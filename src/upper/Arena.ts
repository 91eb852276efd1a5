import type { Opponent } from './PeakBattle';

/** The arena for two. */
export class Arena {
  readonly fightData: { opponentInfo?: Opponent } | null = null;
  /** Listens to the socket from now on. */
  init(): void {}
  reqSoloArenaSaveSunshineC2S(): void {}
  /** The player's row has changed in the preparation. */
  reqSoloArenaSaveLineupC2S(): void {}
}
