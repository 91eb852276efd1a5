import { Component, Label } from '#engine';
import { formatSeconds } from '#src/framework/text/numbers';

const ZERO = '00:00:00';

/** Moves the clock that a label shows, hours:minutes:seconds, by one second each second. */
export class CustomTimer extends Component {
  static override readonly className: string = 'CustomTimer';
  static override readonly settings: readonly string[] = ['time', 'add', 'onload'];

  /** The label that shows the clock; the one on the same node when null. */
  time: Label | null = null;
  /** Counts up, else down. */
  add = true;
  /** Starts when loaded. */
  onload = false;
  /** Called when a countdown has ended. */
  callback: (() => void) | null = null;

  override onLoad(): void {
    if (this.onload) this.startTimer();
  }

  startTimer(): void {
    this.schedule(this._tick, 1);
  }

  stopTimer(): void {
    this.unschedule(this._tick);
  }

  resetTimer(): void {
    this.stopTimer();
    this._label.text = ZERO;
  }

  private get _label(): Label {
    return this.time ?? this.node.needComponent(Label);
  }

  private _tick(): void {
    const [hours = 0, minutes = 0, seconds = 0] = this._label.text.split(':').map((part) => Number(part) || 0);
    const now = Math.max(0, hours * 3600 + minutes * 60 + seconds + (this.add ? 1 : -1));
    this._label.text = formatSeconds(now);
    if (now > 0) return;
    this.resetTimer();
    this.callback?.();
  }
}
