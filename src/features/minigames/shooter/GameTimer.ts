/** Counts up to a delay; setting the delay begins a new period. */
export class GameTimer {
  private _elapsed = 0;

  constructor(private _delay = 0) {}

  /** In milliseconds. */
  set targetDelay(delay: number) {
    this._delay = delay;
    this._elapsed = 0;
  }

  gameTick(ms: number): void {
    this._elapsed += ms;
  }

  tryFinishPeriod(): boolean {
    return this._elapsed >= this._delay;
  }
}
