import { Component, type Label, stopTweens, tween } from '#engine';

interface Pace {
  /** The highest target that is counted at this pace. */
  score: number;
  /** Seconds that it takes to count from 0 to the target. */
  time: number;
  /** How much each step adds. */
  interval: number;
}

const PACES: readonly Pace[] = [
  { score: 12, time: 1, interval: 1 },
  { score: 20, time: 1, interval: 1 },
  { score: 30, time: 1, interval: 2 },
  { score: 50, time: 1, interval: 3 },
  { score: 100, time: 1.5, interval: 5 },
  { score: 150, time: 1.5, interval: 8 },
  { score: 200, time: 1.5, interval: 10 },
  { score: 300, time: 1.5, interval: 15 },
];

/** Counts a label up in steps, then has it pulse once. */
export class NumBeatAddCom extends Component {
  static override readonly className: string = 'NumBeatAddCom';
  static override readonly settings: readonly string[] = ['textLabel'];

  textLabel: Label | null = null;
  private _startNum = 0;
  private _endNum = 0;
  /** Seconds between two steps, and what each adds. */
  private _addStepData = { time: 0, interval: 0 };

  /** Restarts a running count. A `target` of 0 leaves the label as it is. */
  setNum(target: number, start = 0): void {
    if (!target || !this.textLabel) return;
    this._startNum = start;
    this._endNum = target;
    this.updateTime();
    stopTweens(this.textLabel.node);
    this.textLabel.text = String(start);
    this.schedule(this._updateLabelShow, this._addStepData.time);
  }

  updateTime(): void {
    const target = this._endNum;
    const pace = Math.abs(target - this._startNum) > 300 ? null : PACES.find(({ score }) => score >= target);
    const { time, interval } = pace ?? {
      time: Math.floor(target / 100) + 1,
      interval: Math.max(1, Math.floor(target / 10)),
    };
    this._addStepData = { time: time / Math.ceil(target / interval), interval };
  }

  _updateLabelShow(): void {
    const label = this.textLabel;
    if (!label?.isValid) return;
    this._startNum += this._addStepData.interval;
    label.text = String(Math.min(this._startNum, this._endNum));
    label.node.scale = 1;
    if (this._startNum < this._endNum) return;
    this.unschedule(this._updateLabelShow);
    tween(label.node).to(0.5, { scale: 1.3 }).to(0.5, { scale: 1 }).start();
  }
}
