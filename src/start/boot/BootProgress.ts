import { type Label, type ProgressBar, type Tween, tween } from '#engine';

const QUICK = 0.1;
/** Seconds in which the bar creeps to a stage's target, where it waits if the stage takes longer. */
const CREEP = 10;

/** The bar of the boot panel: completes the last stage at once and creeps through the running one. */
export class BootProgress {
  _lastPorgress = -1;
  private _tween: Tween<ProgressBar> | null = null;

  constructor(
    readonly barNode: ProgressBar,
    readonly progressLabel: Label,
  ) {
    barNode.progress = 0;
    barNode.node.on('progressChanged', this._write, this);
  }

  /** Lets the bar creep to the next stage's target. `full` runs when the bar has reached 1. */
  to(target: number, full?: () => void): void {
    this._tween?.stop();
    const moves = tween(this.barNode);
    if (target >= 1) moves.to(QUICK, { progress: 1 }).call(() => full?.());
    else {
      if (this._lastPorgress >= 0) moves.to(QUICK, { progress: this._lastPorgress });
      moves.to(CREEP, { progress: target });
    }
    this._lastPorgress = target;
    this._tween = moves.start();
  }

  private _write(progress: number): void {
    this.progressLabel.text = String(Math.floor(progress * 100 + 1e-6));
  }
}
