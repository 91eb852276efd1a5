import {
  Box,
  Component,
  contentRect,
  Mask,
  type Node,
  type Rect,
  type RichText,
  ScrollView,
  services,
  stopTweens,
  TouchBlocker,
  toLocal,
  toWorld,
  tween,
} from '#engine';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { lesson } from '#src/framework/loading/prefabs';

/** What a step points at. */
export interface Target {
  node: Node;
  /** The hole reaches from `node` to here. */
  upTo?: Node | null;
  /** Room between the target and the edge of the hole. */
  margin?: number;
  /** More room, for what stands above it. */
  above?: number;
  /** Its words stay below it, whatever room there is above. */
  isHeading?: boolean;
  /** The hole is an ellipse. */
  isRound?: boolean;
  /** The only thing in it that can be touched, at which the finger points. */
  only?: Node | null;
}

/** Lessons that are told by a picture instead of text. */
export type GuidePicture = 'daoju' | 'goumaijingling' | 'hecheng' | 'maichu' | 'pinjie' | 'shisheng' | 'ycttl';

const SHRINK = 0.3;
const WIDE = 2.5;
const MARGIN = 8;
/** Between the hole and what is said about it. */
const GAP = 26;
const PADDING = 18;
/** Radius of the ring's corners, and size of the circle that becomes a ring around an ellipse. */
const CORNER = 20;
const CIRCLE = 320;
/** How far the hand reaches below its fingertip, and by how much it turns where the screen ends before that. */
const HAND = 90;
const HAND_ASIDE = 75;
/** How far the hand reaches to the right of its fingertip. */
const HAND_WIDTH = 52;

/**
 * Returns how far to the right of the target's middle, and how far below it, the finger points. There the hand hides
 * nothing: at the end of a button, which may tell a price, and beside the middle of anything else.
 */
function besideMiddle({ width, height }: Rect): { x: number; y: number } {
  const x = width > 2.5 * height ? width / 2 - 16 : Math.min(40, width / 4);
  return { x, y: Math.min(20, x / 2) };
}

/** Darkens everything but what a step points at, and says why. */
export class GuideMask extends Component {
  static override readonly className: string = 'GuideMask';
  static override readonly settings: readonly string[] = [
    'hole',
    'reach',
    'ring',
    'talk',
    'tip',
    'texture',
    'finger',
    'wayOut',
  ];

  hole!: Node;
  /** Takes the touches around `only`. */
  reach!: Node;
  /** Shines around the hole, and takes the touches in it until the hole has closed in. */
  ring!: Node;
  talk!: Node;
  tip!: RichText;
  /** Holds a lesson in place of the words. */
  texture!: Node;
  finger!: Node;
  /** A button that no words may cover. */
  wayOut!: Node;

  private _target: Target | null = null;
  /** Lists that can't be scrolled while the lesson points into them: the target would leave the screen. */
  private _held: ScrollView[] = [];
  /** Size of the hole as a multiple of its target, on which it closes in; 0 without a target. */
  private _width = 0;
  /** What the finger taps, if that isn't the whole target. */
  private _tapped: Node | null = null;
  private _moveTo: Node | null = null;
  private _glide = 0;

  /** Whether the target has gone from the screen. */
  get isLost(): boolean {
    return this.node.active && this._target !== null && !isSeen(this._target.node);
  }

  /** Points at a target; without one, everything is dark. `done` runs when the hole has closed in. */
  point(target: Target | null, done: () => void): void {
    stopTweens(this);
    this._holdLists(target?.node ?? null);
    this._target = target;
    this._width = target ? WIDE : 0;
    this.hideMaskFinger();
    const hole = this.hole.needComponent(Mask);
    hole.enabled = target !== null;
    hole.shape = target?.isRound ? 'ellipse' : 'rounded';
    const edge = this.ring.needComponent(Box);
    edge.style = { ...edge.style, radius: target?.isRound ? CIRCLE / 2 : CORNER };
    this.ring.active = target !== null;
    this.reach.active = !!target?.only;
    // The wide hole also shows what the step isn't about.
    const blocker = this.ring.needComponent(TouchBlocker);
    blocker.enabled = true;
    this._follow();
    if (!target) {
      done();
      return;
    }
    tween(this)
      .value(SHRINK, WIDE, 1, (width) => {
        this._width = width;
        this._follow();
      })
      .call(() => {
        blocker.enabled = false;
        done();
      })
      // The player may have just paused the fight.
      .inRealTime()
      .start();
  }

  override onDisable(): void {
    this._holdLists(null);
  }

  /** Stops the lists around a node, and lets go of those that were stopped before. */
  private _holdLists(inside: Node | null): void {
    for (const list of this._held) if (list.isValid) list.enabled = true;
    this._held = [];
    for (let node = inside; node; node = node.parent) {
      const list = node.getComponent(ScrollView);
      if (!list?.enabled) continue;
      list.enabled = false;
      this._held.push(list);
    }
  }

  say(text: string): void {
    this.texture.destroyAllChildren();
    this.tip.text = `<b>${text}</b>`;
    const { width, height } = this.tip.node;
    this.talk.setSize(width + 2 * PADDING, height + 2 * PADDING);
    this.talk.active = text !== '';
    this._placeTalk();
  }

  /** Shows a lesson's picture; false when it can't be loaded, or isn't wanted any more. */
  async show(picture: GuidePicture, isWanted: () => boolean): Promise<boolean> {
    this.say('');
    const prefab = await loadBundleConfig(lesson(picture), 'prefab').catch(() => null);
    if (!prefab || !this.isValid || !isWanted()) return false;
    const story = prefab.instantiate();
    this.texture.addChild(story);
    this.talk.setSize(story.width, story.height);
    this.talk.active = true;
    this._placeTalk();
    return true;
  }

  /** Shows a finger that taps the target or `tapped`, or draws it to `moveTo` again and again. */
  showMaskFinger(tapped: Node | null = null, moveTo: Node | null = null): void {
    this.finger.active = true;
    this._tapped = tapped ?? this._target?.only ?? null;
    this._moveTo = moveTo;
    this._glide = 0;
    stopTweens(this.finger);
    if (moveTo) {
      const draw = tween(this.finger).value(0.8, 0, 1, (way) => {
        this._glide = way;
      });
      tween(this.finger).forever(draw).start();
    }
    this._follow();
  }

  hideMaskFinger(): void {
    this.finger.active = false;
    stopTweens(this.finger);
  }

  /** Follows the target in every frame: panels slide in, and windows change their size. */
  override update(): void {
    if (this._target) this._follow();
  }

  private _follow(): void {
    if (!this._target) return;
    const { node, only, upTo, margin = MARGIN, above = 0 } = this._target;
    if (!isSeen(node)) return;
    const at = this._boxOf(node);
    const area = upTo ? around(at, this._boxOf(upTo)) : at;
    const width = area.width + 2 * margin;
    const height = area.height + 2 * margin + above;
    this.hole.setPosition(area.x + area.width / 2, area.y + (area.height + above) / 2);
    this.hole.setSize(width * this._width, height * this._width);
    this.ring.position = this.hole.position;
    const ring = { width: this.hole.width + 8, height: this.hole.height + 8 };
    if (this._target.isRound) {
      this.ring.setSize(CIRCLE, CIRCLE);
      this.ring.setScale(ring.width / CIRCLE, ring.height / CIRCLE);
    } else {
      this.ring.setSize(ring.width, ring.height);
      this.ring.setScale(1, 1);
    }
    if (only && isSeen(only)) {
      const box = this._boxOf(only);
      this.reach.setPosition(box.x + box.width / 2, box.y + box.height / 2);
      this.reach.setSize(box.width, box.height);
    }
    const start = this._tapped && isSeen(this._tapped) ? this._boxOf(this._tapped) : at;
    const end = this._moveTo && isSeen(this._moveTo) ? this._boxOf(this._moveTo) : start;
    const from = { x: start.x + start.width / 2, y: start.y + start.height / 2 };
    const way = { x: end.x + end.width / 2 - from.x, y: end.y + end.height / 2 - from.y };
    const { x: aside, y: below } = this._moveTo ? { x: 0, y: 0 } : besideMiddle(start);
    const y = from.y - below + way.y * this._glide;
    const { screen } = services;
    const isTurned = y - HAND < -screen.height / 2;
    const room = Math.max(from.x, screen.width / 2 - (isTurned ? HAND : HAND_WIDTH));
    this.finger.setPosition(Math.min(from.x + aside, room) + way.x * this._glide, y);
    this.finger.angle = isTurned ? HAND_ASIDE : 0;
    this._placeTalk();
  }

  /** Returns a node's box in the space of the overlay, whose origin is the middle of the screen. */
  private _boxOf(node: Node): Rect {
    const { x, y, width, height } = contentRect(node);
    const low = toLocal(this.node, toWorld(node, { x, y }));
    const high = toLocal(this.node, toWorld(node, { x: x + width, y: y + height }));
    return {
      x: Math.min(low.x, high.x),
      y: Math.min(low.y, high.y),
      width: Math.abs(high.x - low.x),
      height: Math.abs(high.y - low.y),
    };
  }

  /** Places the text beside the hole, on the side with more room, clear of the hand, and always on the screen. */
  private _placeTalk(): void {
    const { talk } = this;
    const { screen } = services;
    if (!this._target) {
      talk.setPosition(0, 0);
      return;
    }
    const { x, y } = this.hole.position;
    const height = this.hole.height / (this._width || 1);
    const isAbove = y <= 0 && !this._target.isHeading;
    const way = height / 2 + GAP + talk.height / 2;
    const handEnd = this.finger.active && !this._moveTo ? this.finger.y - HAND : y;
    const below = Math.min(y - way, handEnd - talk.height / 2);
    const [right, top] = [screen.width / 2 - talk.width / 2 - 16, screen.height / 2 - talk.height / 2 - 16];
    talk.setPosition(Math.max(-right, Math.min(right, x)), Math.max(-top, Math.min(top, isAbove ? y + way : below)));
    this._makeRoom();
  }

  private _makeRoom(): void {
    const { talk, wayOut } = this;
    if (!wayOut.activeInTree) return;
    const [words, button] = [this._boxOf(talk), this._boxOf(wayOut)];
    const isClear =
      words.x >= button.x + button.width ||
      words.x + words.width <= button.x ||
      words.y >= button.y + button.height ||
      words.y + words.height <= button.y;
    if (!isClear) talk.y = button.y - PADDING - talk.height / 2;
  }
}

const isSeen = (node: Node): boolean => node.isValid && node.activeInTree;

function around(a: Rect, b: Rect): Rect {
  const x = Math.min(a.x, b.x);
  const y = Math.min(a.y, b.y);
  return {
    x,
    y,
    width: Math.max(a.x + a.width, b.x + b.width) - x,
    height: Math.max(a.y + a.height, b.y + b.height) - y,
  };
}
