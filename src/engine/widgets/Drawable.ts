import { Component } from '../core/Component';
import { Dirty } from '../core/Node';
import { sameValue } from './sameValue';

/** A named look of a drawable whose parameters may change every frame. */
export type EffectName = 'sweep' | 'innerGlow' | 'softMask' | 'crop';

export interface Effect {
  name: EffectName;
  /** `sweep`: at (0 to 1 across), width, strength. `innerGlow`: color, strength. `softMask`: from, to (0 to 1). `crop`: width, height, the parts around the middle that show. */
  params: Record<string, number>;
}

/** The colours of the four corners, multiplied with the tint. */
export interface Corners {
  topLeft: number;
  topRight: number;
  bottomLeft: number;
  bottomRight: number;
}

/** A component that shows something on its node; the drawing layer has a painter for each kind. */
export abstract class Drawable extends Component {
  static override readonly settings: readonly string[] = ['grey', 'additive', 'effect', 'corners'];

  private _grey = false;
  private _additive = false;
  private _effect: Effect | null = null;
  private _corners: Corners | null = null;

  get grey(): boolean {
    return this._grey;
  }
  set grey(value: boolean) {
    if (value === this._grey) return;
    this._grey = value;
    this.changed();
  }

  get additive(): boolean {
    return this._additive;
  }
  set additive(value: boolean) {
    if (value === this._additive) return;
    this._additive = value;
    this.changed();
  }

  get effect(): Effect | null {
    return this._effect;
  }
  set effect(value: Effect | null) {
    if (sameValue(value, this._effect)) return;
    this._effect = value;
    this.changed();
  }

  get corners(): Corners | null {
    return this._corners;
  }
  set corners(value: Corners | null) {
    if (sameValue(value, this._corners)) return;
    this._corners = value;
    this.changed();
  }

  /** Moves one parameter of the effect, as a tween or an update does every frame. */
  setEffectParam(name: string, value: number): void {
    if (!this._effect || this._effect.params[name] === value) return;
    this._effect.params[name] = value;
    this.changed();
  }

  override onEnable(): void {
    this.changed();
  }

  override onDisable(): void {
    this.changed();
  }

  /** Has only the drawable's parts placed again, without painting it anew. */
  protected moved(): void {
    this.node?.view?.changed(this.node, Dirty.motion);
  }

  /** Has the node drawn anew. */
  protected changed(): void {
    this.node?.view?.changed(this.node, Dirty.content);
  }
}
