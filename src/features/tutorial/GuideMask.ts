import {
  Box,
  Component,
  Mask,
  type Node,
  type RichText,
  ScrollView,
  services,
  stopTweens,
  TouchBlocker,
  tween,
} from '#engine';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { lesson } from '#src/framework/loading/prefabs';
import { around, boxIn, isSeen } from './boxes';
import { GuideHand } from './GuideHand';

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

  private get _hand(): GuideHand {
    return this.finger.needComponent(GuideHand);
  }

  /** Shows a finger that taps the target or `tapped`, or draws it to `moveTo` again and again. */
  showMaskFinger(tapped: Node | null = null, moveTo: Node | null = null): void {
    const { node, only } = this._target ?? {};
    this._hand.show([tapped ?? only, node], moveTo);
    this._follow();
  }

  hideMaskFinger(): void {
    this._hand.hide();
  }

  /** Follows the target in every frame: panels slide in, and windows change their size. */
  override update(): void {
    if (this._target) this._follow();
  }

  private _follow(): void {
    if (!this._target) return;
    const { node, only, upTo, margin = MARGIN, above = 0 } = this._target;
    if (!isSeen(node)) return;
    const at = boxIn(this.node, node);
    const area = upTo ? around(at, boxIn(this.node, upTo)) : at;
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
    if (isSeen(only)) {
      const box = boxIn(this.node, only);
      this.reach.setPosition(box.x + box.width / 2, box.y + box.height / 2);
      this.reach.setSize(box.width, box.height);
    }
    this._hand.follow();
    this._placeTalk();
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
    const below = Math.min(y - way, (this._hand.lowEnd ?? y) - talk.height / 2);
    const [right, top] = [screen.width / 2 - talk.width / 2 - 16, screen.height / 2 - talk.height / 2 - 16];
    talk.setPosition(Math.max(-right, Math.min(right, x)), Math.max(-top, Math.min(top, isAbove ? y + way : below)));
    this._makeRoom();
  }

  private _makeRoom(): void {
    const { talk, wayOut } = this;
    if (!wayOut.activeInTree) return;
    const [words, button] = [boxIn(this.node, talk), boxIn(this.node, wayOut)];
    const isClear =
      words.x >= button.x + button.width ||
      words.x + words.width <= button.x ||
      words.y >= button.y + button.height ||
      words.y + words.height <= button.y;
    if (!isClear) talk.y = button.y - PADDING - talk.height / 2;
  }
}
