import { instantiate, type Node, stopTweens, tween, type Vec2 } from '#engine';
import type { FoodName } from '#src/battle/foods/Food';
import type { EffectName, EffectTone } from '#src/battle/units/effects';
import { FoodType } from '#src/enums/skill';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { icon } from '#src/ui/kit/basic';
import { EffectView, effectNode } from './EffectView';
import { type FloatKind, floatNode, rise, writeFloat } from './floats';
import { lingering } from './pace';
import { type Flight, ShotView, shotNode } from './ShotView';
import { Spares } from './Spares';

/** A number that is still seen. */
interface Shown {
  node: Node;
  /** Whom it tells of. */
  of: object;
  /** Where it began to rise. */
  from: number;
  /** It has been there long enough. */
  isRead: boolean;
  /** Nobody stands below it any more. */
  isLeaving: boolean;
  end(): void;
}

/** Closer numbers cover each other. */
const NUMBER_WIDTH = 70;
/** Numbers that have risen less belong to the same moment, and have places of their own. */
const SAME_MOMENT = 12;
const LEAVING = 0.12;
/** As long as the number of a blow is seen while its target flies away. */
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

  effect(name: EffectName, { x, y }: Vec2, scale = 1): void {
    const node = this._spares.take(name, () => instantiate(effectNode(name)));
    node.setPosition(x, y);
    node.scale = scale;
    tween(node)
      .delay(node.needComponent(EffectView).play())
      .call(() => this._spares.put(name, node))
      .start();
  }

  /**
   * Above `of`, in place of earlier numbers there. Answers how to take it away before its time; true when it was still
   * fully seen.
   */
  number(kind: FloatKind, value: number | string, { x, y }: Vec2, of: object): () => boolean {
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
    rise(node, end);
    tween(node)
      .delay(READING * lingering())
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

  /** Nobody stands below them any more: they go once they could be read. */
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

  /** Falls into the unit below. */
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
