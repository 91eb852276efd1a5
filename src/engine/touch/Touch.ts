import type { Vec2 } from '../core/math';
import type { Node } from '../core/Node';
import { toLocal } from '../core/transform';

export type TouchType = 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel';

declare module '../core/Node' {
  /**
   * The pressed node gets all events of a touch, then its parents do, unless one stops it. Before that they run on the way
   * down, from the scene to the pressed node, under the names that end in `Capture`. Listening to any of them makes a node
   * take the touches on it.
   */
  interface NodeEvents {
    touchStart: [touch: Touch];
    /** The finger has moved, on the node or beyond it. */
    touchMove: [touch: Touch];
    /** The finger was lifted on the node. */
    touchEnd: [touch: Touch];
    /** The finger was lifted elsewhere, or the touch was taken over by a scroll view or interrupted. */
    touchCancel: [touch: Touch];
    touchStartCapture: [touch: Touch];
    touchMoveCapture: [touch: Touch];
    touchEndCapture: [touch: Touch];
    touchCancelCapture: [touch: Touch];
  }
}

/** One event of the touch that is under way. Points are in design units of the world, unless a node is given. */
export class Touch {
  /** The node whose listener is running. */
  node: Node | null;
  /** Whether a listener has stopped this event, so that no further node gets it. */
  isStopped = false;
  isPassedOn = false;
  isKept = false;

  constructor(
    readonly type: TouchType,
    /** The pressed node; null when nothing lies under the finger. */
    readonly target: Node | null,
    readonly position: Vec2,
    readonly previous: Vec2,
    /** Where the finger went down. */
    readonly start: Vec2,
  ) {
    this.node = target;
  }

  /** The way since the last event. */
  get movement(): Vec2 {
    return { x: this.position.x - this.previous.x, y: this.position.y - this.previous.y };
  }

  positionIn(node: Node): Vec2 {
    return toLocal(node, this.position);
  }

  stop(): void {
    this.isStopped = true;
  }

  /** Called at `touchStart`: the next node below gets this touch too, up to its end. */
  passOn(): void {
    this.isPassedOn = true;
  }

  /** Keeps scroll views from taking this touch over; for nodes that are dragged inside one. */
  keep(): void {
    this.isKept = true;
  }
}
