import { Component } from '../core/Component';
import { reportError } from '../core/errors';
import type { Node } from '../core/Node';
import type { Touch } from '../touch/Touch';
import { touches } from '../touch/TouchDispatcher';
import { type Handler, runHandlers } from './Handler';
import { liftUp, pressDown, type RestPlace } from './PressLook';

declare module '../core/Node' {
  interface NodeEvents {
    /** The button was clicked, and its handlers have been called. */
    click: [button: Button];
  }
}

/** What the handlers of a click get. */
export interface ClickEvent {
  /** The button's node. */
  target: Node;
  touch: Touch;
}

/**
 * Is clicked when a finger goes down and up on its node. Switched off (`enabled`), it lets touches through to what lies
 * below; not `interactable`, it keeps them and does nothing. While an `async` handler of the last click is under way,
 * it isn't clicked again.
 */
export class Button extends Component {
  static override readonly className: string = 'Button';
  static override readonly settings: readonly string[] = ['interactable', 'handlers', 'face', 'pressedScale', 'rest'];

  /** Called in this order with the click event and the handler's `text`. May be changed at any time. */
  handlers: Handler[] = [];
  /** The node that moves under the finger; the button's own when null. */
  face: Node | null = null;
  /** Scale of a pressed face that has no lip to sink by; 1 doesn't shrink. */
  pressedScale = 0.95;

  private _interactable = true;
  private _isPressed = false;
  /** Number of `async` handlers of the last click that are still running. */
  private _underWay = 0;
  private _rest: RestPlace | null = null;

  get interactable(): boolean {
    return this._interactable;
  }
  set interactable(value: boolean) {
    this._interactable = value;
    if (!value) this._release();
  }

  get isPressed(): boolean {
    return this._isPressed;
  }

  /**
   * @internal Place or scale of a pressed face at rest, so that a copy made while the button is pressed starts
   * unpressed.
   */
  get rest(): RestPlace | null {
    return this._rest;
  }
  set rest(value: RestPlace | null) {
    if (value) liftUp(this.face ?? this.node, value);
  }

  override onEnable(): void {
    this.node.on('touchStart', this._onStart, this);
    this.node.on('touchMove', this._onMove, this);
    this.node.on('touchEnd', this._onEnd, this);
    this.node.on('touchCancel', this._onCancel, this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
    this._release();
  }

  protected click(touch: Touch): void {
    const event: ClickEvent = { target: this.node, touch };
    for (const result of runHandlers(this.handlers, event)) if (result instanceof Promise) void this._await(result);
    this.node.emit('click', this);
  }

  private async _await(handler: Promise<unknown>): Promise<void> {
    this._underWay++;
    try {
      await handler;
    } catch (error) {
      reportError(error, `click on ${this.node.name}`);
    }
    this._underWay--;
  }

  private _onStart(touch: Touch): void {
    touch.stop();
    if (!this._interactable) return;
    // A press that begins while the last click is under way doesn't count, even if that is through when the finger is
    // lifted.
    this._isPressed = this._underWay === 0;
    this._rest = pressDown(this.face ?? this.node, this.pressedScale);
    // Lifts the face before it is checked whether the finger is still on the node, which may have shrunk away from
    // under it.
    touches.on('touchEnd', this._lift, this);
  }

  private _onMove(touch: Touch): void {
    touch.stop();
  }

  private _onEnd(touch: Touch): void {
    touch.stop();
    const isClick = this._isPressed;
    this._release();
    if (isClick && this._underWay === 0) this.click(touch);
  }

  private _onCancel(touch: Touch): void {
    touch.stop();
    this._release();
  }

  private _release(): void {
    this._isPressed = false;
    this._lift();
  }

  private _lift(): void {
    touches.off('touchEnd', this._lift, this);
    if (!this._rest) return;
    const rest = this._rest;
    this._rest = null;
    liftUp(this.face ?? this.node, rest);
  }
}
