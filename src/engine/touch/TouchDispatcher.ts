import { director } from '../core/Director';
import { Emitter } from '../core/Emitter';
import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { services } from '../core/services';
import { isUnder, takersAt } from './hitTest';
import { Touch, type TouchType } from './Touch';

/**
 * Every touch on the screen, whatever lies under it, before the nodes hear of it. Listeners don't keep it from the
 * nodes.
 */
export interface ScreenTouchEvents {
  touchStart: [touch: Touch];
  touchMove: [touch: Touch];
  /** The finger was lifted, wherever that is. */
  touchEnd: [touch: Touch];
  touchCancel: [touch: Touch];
}

/** A node that got the touch, with its parents as they were last seen, the scene first. */
interface Press {
  node: Node;
  path: Node[];
  isOver: boolean;
  forget(): void;
}

/**
 * The nodes that one event has reached on the way down and up: several pressed nodes may share parents, which hear of
 * it only once.
 */
interface Told {
  down: Set<Node>;
  up: Set<Node>;
}

const nobody = (): Told => ({ down: new Set(), up: new Set() });

function pathTo(node: Node): Node[] {
  const path: Node[] = [];
  for (let n: Node | null = node; n; n = n.parent) path.unshift(n);
  return path;
}

/**
 * Passes touches on to the nodes. Only the first finger counts: others are ignored until it is lifted. Points are those
 * of the world.
 */
export class TouchDispatcher extends Emitter<ScreenTouchEvents> {
  private _finger: number | null = null;
  private _isKept = false;
  private _presses: Press[] = [];
  private _start: Vec2 = { x: 0, y: 0 };
  private _previous: Vec2 = { x: 0, y: 0 };
  private _position: Vec2 = { x: 0, y: 0 };

  get isDown(): boolean {
    return this._finger !== null;
  }

  /** Whether a listener has kept the running touch from scroll views. */
  get isKept(): boolean {
    return this._isKept;
  }

  down(point: Vec2, finger = 0): void {
    if (this._finger !== null && this._finger !== finger) return;
    this.cancel(finger);
    this._finger = finger;
    this._isKept = false;
    this._start = this._previous = this._position = { ...point };
    services.screen.on('hidden', this.interrupt, this);
    const takers = director.scene ? takersAt(director.scene, point) : [];
    this.emit('touchStart', this._touch('touchStart', takers[0] ?? null));
    const told = nobody();
    for (const node of takers) {
      // A listener may have interrupted the touch.
      if (!this.isDown) break;
      // Parents hear of the touch through the node below them.
      if (!node.activeInTree || told.up.has(node)) continue;
      const touch = this._tell('touchStart', this._press(node), told);
      if (!touch.isPassedOn) break;
    }
  }

  move(point: Vec2, finger = 0): void {
    if (finger !== this._finger || (point.x === this._position.x && point.y === this._position.y)) return;
    this._previous = this._position;
    this._position = { ...point };
    this.emit('touchMove', this._touch('touchMove', this._presses[0]?.node ?? null));
    const told = nobody();
    for (const press of [...this._presses]) if (this._presses.includes(press)) this._tell('touchMove', press, told);
  }

  up(point: Vec2, finger = 0): void {
    this.move(point, finger);
    if (finger === this._finger) this._finish('touchEnd');
  }

  /** The system has cancelled the touch. */
  cancel(finger = 0): void {
    if (finger === this._finger) this._finish('touchCancel');
  }

  /** Ends a running touch, whichever finger it is. */
  interrupt(): void {
    if (this.isDown) this._finish('touchCancel');
  }

  /** Gives the rest of the touch to this node; the nodes pressed so far get a `touchCancel`. */
  takeOver(node: Node): void {
    const old = this._presses;
    if (!this.isDown || (old.length === 1 && old[0]!.node === node)) return;
    this._presses = [];
    this._press(node);
    const stay = pathTo(node);
    const told = { down: new Set(stay), up: new Set(stay) };
    for (const press of old) {
      press.forget();
      if (press.node !== node) this._tell('touchCancel', press, told);
    }
  }

  /** Lets a test start from scratch. */
  reset(): void {
    for (const press of this._presses) press.forget();
    this._presses = [];
    this._finger = null;
    this.offAll();
  }

  private _press(node: Node): Press {
    const lost = (): void => {
      press.forget();
      this._presses = this._presses.filter((p) => p !== press);
      this._tell('touchCancel', press, nobody());
    };
    const onActivity = (on: boolean): void => {
      if (!on) lost();
    };
    const press: Press = {
      node,
      path: pathTo(node),
      isOver: false,
      forget() {
        press.isOver = true;
        node.off('activity', onActivity);
        node.off('destroyed', lost);
      },
    };
    node.on('activity', onActivity);
    node.on('destroyed', lost);
    this._presses.push(press);
    return press;
  }

  private _finish(type: 'touchEnd' | 'touchCancel'): void {
    const presses = this._presses;
    this._presses = [];
    this._finger = null;
    services.screen.off('hidden', this.interrupt, this);
    for (const press of presses) press.forget();
    this.emit(type, this._touch(type, presses[0]?.node ?? null));
    const told = nobody();
    for (const press of presses) {
      this._tell(type === 'touchEnd' && isUnder(press.node, this._position) ? type : 'touchCancel', press, told);
    }
  }

  private _touch(type: TouchType, target: Node | null): Touch {
    return new Touch(type, target, this._position, this._previous, this._start);
  }

  private _tell(type: TouchType, press: Press, told: Told): Touch {
    if (press.node.activeInTree) press.path = pathTo(press.node);
    const touch = this._touch(type, press.node);
    const isLast = press.isOver;
    const visit = (node: Node, name: TouchType | `${TouchType}Capture`, reached: Set<Node>): void => {
      // Once a listener has ended the press, nobody further on may take it for a running one.
      if (press.isOver && !isLast) return;
      if (touch.isStopped || !node.isValid || reached.has(node)) return;
      reached.add(node);
      if (!node.hears(name)) return;
      touch.node = node;
      node.emit(name, touch);
    };
    for (const node of press.path) visit(node, `${type}Capture`, told.down);
    for (const node of [...press.path].reverse()) visit(node, type, told.up);
    if (touch.isKept) this._isKept = true;
    return touch;
  }
}

export const touches = new TouchDispatcher();
