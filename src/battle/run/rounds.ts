import type { RoundResult } from '#src/enums/RoundResult';
import type { GAMEMODE } from '#src/enums/run';
import { topic } from './topic';

const START_LIVES = 10;

/** A run, from its beginning round by round. */
export const rounds = topic({
  /** No mode keeps a run yet that could go on. */
  isPlaying(_mode?: GAMEMODE): { playing: boolean; needToOver: boolean } {
    return { playing: false, needToOver: false };
  },

  /** Begins a new run. */
  resetGameData(): void {
    this._roundData = [];
    this._lifeNum = START_LIVES;
    this._jbNum = 0;
    this.resurgence = 0;
    this.isResurgence = false;
  },

  /** Rounds that are over. */
  getRound(): number {
    return this._roundData.length;
  },

  gettRoundsType(): readonly RoundResult[] {
    return this._roundData;
  },
});
