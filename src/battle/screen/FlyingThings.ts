import { instantiate, type Node, stopTweens, tween, type Vec2 } from '#engine';
import type { Toss } from '#src/battle/core/Stage';
import type { FoodName } from '#src/battle/foods/Food';
import { EFFECTS, type EffectName, type EffectTone } from '#src/battle/units/effects';
import { FoodType } from '#src/enums/skill';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { icon } from '#src/ui/kit/basic';
import { EffectView, effectNode } from './EffectView';
import { piece } from './effectParts';
import { type FloatKind, floatNode, rise, writeFloat } from './floats';
import { lingering } from './pace';
import { type Flight, ShotView, shotNode } from './ShotView';
import { Spares } from './Spares';

/** A number that is still seen. */
interface Shown {
  node: Node;
  /** The unit that the number belongs to. */
  of: object;
  /** Where it began to rise. */
  from: number;
  /** True once it has stood long enough to be read. */
  isRead: boolean;
  /** True once the unit below it is gone. */
  isLeaving: boolean;
  end(): void;
}

/** Numbers that are closer together cover each other. */
const NUMBER_WIDTH = 70;
/** A number that has risen less belongs to the same moment as a new one, and isn't replaced by it. */
const SAME_MOMENT = 12;
const LEAVING = 0.12;
/** Seconds for which a number can be read, even if its unit is gone before. */
const READING = 0.6;

function fade({ end, node }: Shown): void {
  stopTweens(node);
  tween(node)
    .to(LEAVING * lingering(), { opacity: 0 })
    .call(end)
    .start();
}

/** Everything on the layer in front of the units: it comes, is seen for a moment, and waits for its next use. */
export class FlyingThings {
  private readonly _spares: Spares;
  private readonly _numbers = new Set<Shown>();

  constructor(readonly layer: Node) {
    this._spares = new Spares(layer);
  }

  effect(name: EffectName, { x, y }: Vec2, scale = 1, isMirrored = false): void {
    const node = this._spares.take(name, () => instantiate(effectNode(name)));
    node.setPosition(x, y);
    node.setScale(isMirrored ? -scale : scale, scale);
    tween(node)
      .delay(node.needComponent(EffectView).play())
      .call(() => this._spares.put(name, node))
      .start();
  }

  /**
   * Shows a number above `of` after `delay` seconds, in place of earlier ones there. Returns a function that takes the
   * number away early, and returns true when it was still fully visible.
   */
  number(kind: FloatKind, value: number | string, { x, y }: Vec2, of: object, delay = 0): () => boolean {
    for (const { node, from, end } of this._numbers)
      if (Math.abs(node.x - x) < NUMBER_WIDTH && node.y - from > SAME_MOMENT) end();
    const node = this._spares.take(kind, () => instantiate(floatNode(kind)));
    writeFloat(node, kind, value);
    node.setPosition(x, y);
    const end = (): void => {
      if (this._numbers.delete(shown)) this._spares.put(kind, node);
    };
    const shown: Shown = { node, of, from: y, isRead: false, isLeaving: false, end };
    this._numbers.add(shown);
    rise(node, kind, delay, end);
    tween(node)
      .delay(delay + READING * lingering())
      .call(() => {
        shown.isRead = true;
        if (shown.isLeaving) fade(shown);
      })
      .start();
    return () => {
      const isFresh = this._numbers.has(shown) && node.opacity === 255;
      end();
      return isFresh;
    };
  }

  /** The unit below the numbers is gone: they fade once they could be read. */
  fadeNumbers(of: object): void {
    for (const shown of this._numbers) {
      if (shown.of !== of) continue;
      shown.isLeaving = true;
      if (shown.isRead) fade(shown);
    }
  }

  shot(look: EffectName | null, tone: EffectTone, flight: Flight): void {
    const kind = `shot ${look} ${tone}`;
    const node = this._spares.take(kind, () => instantiate(shotNode(look, tone)));
    node.needComponent(ShotView).fly(flight, () => this._spares.put(kind, node));
  }

  /** Lets something rise and hover, draw back with a spin if it does so, and dive at its target. */
  toss(look: EffectName, toss: Toss, from: Vec2, to: Vec2): void {
    const { aside, back, delay, dive, height, hovers, lean, rise } = toss;
    const kind = `toss ${look}`;
    const { piece: picture, tone } = EFFECTS[look];
    const node = this._spares.take(kind, () => instantiate(piece('tossed', picture, { side: 52, tone })));
    node.setPosition(from.x, from.y);
    node.angle = 0;
    node.opacity = 0;
    tween(node).delay(delay).to(0.15, { opacity: 255 }).start();
    const flight = tween(node).delay(delay).by(rise, { x: aside, y: height, angle: lean }, 'sineOut').delay(hovers);
    if (back > 0) flight.by(back, { x: -50, y: 50, angle: 720 });
    flight
      .to(dive, { ...to, angle: back > 0 ? lean + 5 * 360 : lean }, 'sineIn')
      .call(() => this._spares.put(kind, node))
      .start();
  }

  /** Lets a food fall into the unit below. */
  food(name: FoodName, { x, y }: Vec2, seconds: number): void {
    const node = this._spares.take(name, () =>
      instantiate(icon(name, getFoodPicPath(FoodType[name]), { size: [64, 64] })),
    );
    node.setPosition(x, y + 120);
    node.scale = 1;
    tween(node)
      .to(seconds * 0.3, { y: y + 134 }, 'sineOut')
      .to(seconds * 0.5, { y, scale: 0.3 }, 'quadIn')
      .call(() => this._spares.put(name, node))
      .start();
  }
}
