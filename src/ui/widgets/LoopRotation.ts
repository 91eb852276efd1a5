import { Component } from '#engine';

/** Turns its node clockwise. */
export class LoopRotation extends Component {
  static override readonly className: string = 'LoopRotation';
  static override readonly settings: readonly string[] = ['isOnload', 'speed'];

  /** Turns from the start. */
  isOnload = true;
  /** Degrees a frame. */
  speed = 1;
  private _isRunning = false;
  private _startAngle = 0;

  override onLoad(): void {
    this._startAngle = this.node.angle;
    if (this.isOnload) this.resume();
  }

  override update(_dt: number): void {
    if (this._isRunning) this.node.angle -= this.speed;
  }

  pause(): void {
    this._isRunning = false;
  }

  resume(): void {
    this._isRunning = true;
  }

  /** Stops, and returns to the angle that the node had at first. */
  reset(): void {
    this.pause();
    this.node.angle = this._startAngle;
  }
}
