import { Component, type Handler, runHandlers, stopTweens, touches, tween } from '#engine';

const PRESSED = 0.9;
const SECONDS = 0.1;

/** Tells a tap from a long press. A touch that ends elsewhere counts as a tap too. */
export class CustomTouch extends Component {
  static override readonly className: string = 'CustomTouch';
  static override readonly settings: readonly string[] = ['timeAuto', 'normalCallback', 'longTimeCallback'];

  /** Seconds until a press is a long one. */
  timeAuto = 0.5;
  /** Called after a tap, and after a long press; both get the node. */
  normalCallback: Handler | null = null;
  longTimeCallback: Handler | null = null;

  /** The scale at rest. */
  private SCALE = 1;
  private _isPressed = false;

  override onLoad(): void {
    this.SCALE = this.node.scale;
  }

  override onEnable(): void {
    this.node.on('touchStart', this._onStart, this);
    this.node.on('touchEnd', this._onEnd, this);
    this.node.on('touchCancel', this._onEnd, this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
    this._release();
  }

  private _onStart(): void {
    this._release();
    this._isPressed = true;
    this.scheduleOnce(this._onLongPress, this.timeAuto);
    tween(this.node)
      .to(SECONDS, { scale: this.SCALE * PRESSED })
      .start();
  }

  /** Ends a tap. After a long press nothing counts as pressed any more, so its end isn't a tap. */
  private _onEnd(): void {
    if (!this._isPressed) return;
    this._isPressed = false;
    this.unschedule(this._onLongPress);
    // While the finger is still down, a list around the node has taken the touch to scroll.
    if (this.normalCallback && !touches.isDown) runHandlers([this.normalCallback], this.node);
    if (this.isOn) tween(this.node).to(SECONDS, { scale: this.SCALE }).start();
  }

  private _onLongPress(): void {
    if (this.longTimeCallback) runHandlers([this.longTimeCallback], this.node);
    this._release();
  }

  private _release(): void {
    this._isPressed = false;
    this.unschedule(this._onLongPress);
    stopTweens(this.node);
    this.node.setScale(this.SCALE);
  }
}
