import { instantiate, type Node, tween, type Vec2 } from '#engine';
import type { FoodName } from '#src/battle/foods/Food';
import type { EffectName, EffectTone } from '#src/battle/units/effects';
import { FoodType } from '#src/enums/skill';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { icon } from '#src/ui/kit/basic';
import { EffectView, effectNode } from './EffectView';
import { type FloatKind, floatNode, rise, writeFloat } from './floats';
import { type Flight, ShotView, shotNode } from './ShotView';
import { Spares } from './Spares';

/** Everything on the layer in front of the units: it comes, is seen for a moment, and waits for its next use. */
export class FlyingThings {
  private readonly _spares: Spares;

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

  /** Answers how to take it away before its time; true when it was still fully seen. */
  number(kind: FloatKind, value: number | string, { x, y }: Vec2): () => boolean {
    const node = this._spares.take(kind, () => instantiate(floatNode(kind)));
    writeFloat(node, kind, value);
    node.setPosition(x, y);
    let isUp = true;
    const end = (): void => {
      isUp = false;
      this._spares.put(kind, node);
    };
    rise(node, end);
    return () => {
      const isFresh = isUp && node.opacity === 255;
      if (isUp) end();
      return isFresh;
    };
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
