import { warnOnce } from '../core/errors';
import type { Node } from '../core/Node';
import type { ClipKey, ClipTrack } from './Clip';
import { type Curve, curveOf } from './easing';
import { isColor, mixColors, writeNumber } from './property';

const LINEAR = curveOf('linear');

/** A track of a clip with the object that it moves. */
export class BoundTrack {
  private readonly _keys: readonly ClipKey[];
  private readonly _curves: readonly Curve[];
  private readonly _isColor: boolean;

  private constructor(
    private readonly _target: object,
    private readonly _track: ClipTrack,
  ) {
    this._keys = _track.keys;
    this._curves = _track.keys.map(([, , easing]) => (easing ? curveOf(easing) : LINEAR));
    this._isColor = isColor(_track.property);
  }

  /** Binds a track to what it moves below `root`; an empty list if that is missing, and the clip plays without it. */
  static bind(track: ClipTrack, root: Node, clip: string): BoundTrack[] {
    const node = track.path ? root.find(track.path) : root;
    const target = track.component ? node?.getComponent(track.component) : node;
    if (target && track.keys.length > 0) return [new BoundTrack(target, track)];
    warnOnce(`clip "${clip}" moves ${track.component ?? 'node'} "${track.path ?? ''}", which "${root.name}" lacks`);
    return [];
  }

  show(seconds: number): void {
    const keys = this._keys;
    let at = 0;
    while (at + 1 < keys.length && keys[at + 1]![0] <= seconds) at++;
    const [start, from] = keys[at]!;
    if (typeof from !== 'number') {
      Reflect.set(this._target, this._track.property, from);
      return;
    }
    const next = keys[at + 1];
    if (!next || seconds <= start || typeof next[1] !== 'number') {
      writeNumber(this._target, this._track.property, from);
      return;
    }
    const ratio = this._curves[at]!((seconds - start) / (next[0] - start));
    writeNumber(
      this._target,
      this._track.property,
      this._isColor ? mixColors(from, next[1], ratio) : from + (next[1] - from) * ratio,
    );
  }
}
