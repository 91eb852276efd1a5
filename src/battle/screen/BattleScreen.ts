import {
  Component,
  convertPoint,
  director,
  instantiate,
  type Node,
  type NodeSpec,
  stopTweens,
  tween,
  use,
  type Vec2,
} from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import type { ClipName } from '#src/battle/core/lengths';
import type { EffectPlace, FloatLook, Screen, Shot } from '#src/battle/core/Stage';
import type { FoodName } from '#src/battle/foods/Food';
import { EFFECTS, type EffectName, type EffectTone } from '#src/battle/units/effects';
import type { Plant } from '#src/battle/units/Plant';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { group } from '#src/ui/kit/basic';
import { bringPictures } from './curtain';
import { EffectView, effectNode } from './EffectView';
import { type FloatKind, floatNode, rise, writeFloat } from './floats';
import { type Flight, ShotView, shotNode } from './ShotView';
import { Spares } from './Spares';
import { UnitView } from './UnitView';

const schoolTones: Partial<Record<PlantCategories, EffectTone>> = {
  [PlantCategories.Guo]: 'fruit',
  [PlantCategories.Flower]: 'flower',
  [PlantCategories.Ke]: 'shell',
  [PlantCategories.Cai]: 'cai',
  [PlantCategories.Ghost]: 'ghost',
};

/** Above the middle of a unit. */
const HEAD = 96;
/** Where the bonds of the schools come from, on either side. */
const BOND = { x: 300, y: 300 };
/** From a unit in front to the middle of both. */
const BETWEEN = 69;

/** Both rows and all that flies between them. */
export class BattleScreen extends Component implements Screen {
  static override readonly className: string = 'BattleScreen';

  protected _battle: Battle | null = null;
  private _changed = new Set<UnitView>();
  protected _spares!: Spares;

  override onLoad(): void {
    this._spares = new Spares(this.node.need('tempNode'));
  }

  /** Shows a battle as it stands now, and follows it from here on. */
  attach(battle: Battle): void {
    this.detach();
    this._battle = battle;
    for (const unit of [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)]) {
      const view = this._place(unit, unit.x);
      // It may have been seen before, in the middle of something.
      view.stand();
      view.draw();
    }
    battle.stage.attach(this);
  }

  /** Has everything ready that the fight will show; for the time behind a curtain. */
  bring(battle: Battle): Promise<void> {
    return bringPictures(battle, this._spares.layer);
  }

  detach(): void {
    this._battle?.stage.detach(this);
    this._battle = null;
    for (const row of [this._row(true), this._row(false)]) row.removeAllChildren();
  }

  protected _row(isLeft: boolean): Node {
    return this.node.need(isLeft ? 'fightLeftList' : 'fightRightList');
  }

  /** Where a unit stands; `x` counts from the front of its row. */
  protected _place(unit: Plant, x: number): UnitView {
    const view = UnitView.of(unit);
    const row = this._row(unit.isLeft);
    if (view.node.parent !== row) row.addChild(view.node);
    stopTweens(view.node);
    view.node.setPosition(x, 0);
    return view;
  }

  /** The middle of a unit, seen from the layer of effects. */
  private _middle(unit: Plant): Vec2 {
    return convertPoint(unit.node.need('shotNode'), this._spares.layer);
  }

  skeleton(unit: Plant, animation: string, times: number, speed: number): void {
    UnitView.of(unit).skeleton(animation, times, speed);
  }
  clip(unit: Plant, clip: ClipName, speed: number): void {
    UnitView.of(unit).clip(clip, speed);
  }

  shot(from: Plant, to: Plant, seconds: number, { delay = 0, look, way = 'fly' }: Shot): void {
    const tone = from.isLeft !== to.isLeft ? 'red' : (schoolTones[from.plantCategories] ?? 'gold');
    const [start, end] = [this._middle(from), this._middle(to)];
    const height = way === 'line' ? 0 : 70 + Math.abs(start.x - end.x) * 0.16;
    this._fly({ from: start, to: end, seconds, delay, height }, tone, look);
  }
  private _fly(flight: Flight, tone: EffectTone, look: EffectName | null = null): void {
    const kind = `shot ${look} ${tone}`;
    const node = this._spares.take(kind, () => instantiate(shotNode(look, tone)));
    node.needComponent(ShotView).fly(flight, () => this._spares.put(kind, node));
  }

  /** From above the row. */
  bond(school: PlantCategories, to: Plant, seconds: number): void {
    const end = this._middle(to);
    const from = { x: to.isLeft ? -BOND.x : BOND.x, y: BOND.y };
    this._fly({ from, to: end, seconds, delay: 0, height: 40 }, schoolTones[school] ?? 'gold', 'jiban');
  }

  effect(name: EffectName, at: Plant | null, _seconds: number, { scale = 1, isLeft }: EffectPlace): void {
    if (at) this._show(name, this._placeOf(name, at), scale);
    else if (isLeft !== undefined && this._battle)
      for (const unit of this._battle.getAlivePlants(isLeft)) this._show(name, this._middle(unit), scale);
    else this._show(name, { x: 0, y: 60 }, scale * 2);
  }

  /** A blow of two lands between them. */
  private _placeOf(name: EffectName, at: Plant): Vec2 {
    const { x, y } = this._middle(at);
    return EFFECTS[name].look === 'clash' ? { x: x + UnitView.of(at).facing * BETWEEN, y } : { x, y };
  }

  private _show(name: EffectName, { x, y }: Vec2, scale: number): void {
    const node = this._spares.take(name, () => instantiate(effectNode(name)));
    node.setPosition(x, y);
    node.scale = scale;
    const view = node.needComponent(EffectView);
    view.play();
    tween(node)
      .delay(view.seconds)
      .call(() => this._spares.put(name, node))
      .start();
  }

  float(unit: Plant, look: FloatLook, value: number | string): void {
    UnitView.of(unit).land();
    if (value === 0) return;
    this._float(unit, look, value, 0);
  }
  private _float(unit: Plant, kind: FloatKind, value: number | string, aside: number): void {
    const node = this._spares.take(kind, () => instantiate(floatNode(kind)));
    const { x, y } = this._middle(unit);
    writeFloat(node, kind, value);
    node.setPosition(x + aside, y + HEAD);
    rise(node, () => this._spares.put(kind, node));
  }
  labels(unit: Plant, hp: number, att: number): void {
    const aside = hp !== 0 && att !== 0 ? 44 : 0;
    if (att !== 0) this._float(unit, att > 0 ? 'attUp' : 'attDown', att, -aside);
    if (hp !== 0) this._float(unit, hp > 0 ? 'hpUp' : 'hpDown', hp, aside);
  }

  eat(_unit: Plant, _food: FoodName, _seconds: number): void {}
  bounce(unit: Plant): void {
    UnitView.of(unit).bounce();
  }
  drop(unit: Plant, x: number, delay: number): void {
    const { node } = this._place(unit, x);
    node.y = 120;
    node.opacity = 0;
    tween(node).delay(delay).to(0, { opacity: 255 }).to(0.5, { y: 0 }, 'sineIn').start();
  }
  slide(unit: Plant, x: number, seconds: number): void {
    tween(UnitView.of(unit).node).to(seconds, { x }).start();
  }
  appear(unit: Plant, x: number): void {
    const view = this._place(unit, x);
    view.bounce();
  }
  refresh(unit: Plant): void {
    const view = unit._node?.getComponent(UnitView);
    if (!view) return;
    this._changed.add(view);
    director.once('settle', this._draw, this);
  }
  private _draw(): void {
    for (const view of this._changed) if (view.isValid) view.draw();
    this._changed.clear();
  }
  vanish(unit: Plant, seconds: number): void {
    UnitView.of(unit).vanish(seconds);
  }
  sound(name: string): void {
    gg.audioMgr?.playEffect(name);
  }

  shake(times: number): void {
    const { node } = this;
    if (times <= 0 || this._isShaking) return;
    this._isShaking = true;
    const one = tween(node).by(0.05, { scale: 0.02, x: 5, y: 10 }).by(0.05, { scale: -0.02, x: -5, y: -10 });
    tween(node)
      .repeat(2 * times, one)
      .call(() => {
        this._isShaking = false;
      })
      .start();
  }
  private _isShaking = false;

  remove(_unit: Plant): void {}
}

/** The rows stand on the ground that is at `at`. */
export const battleField = (at: readonly [x: number, y: number]): NodeSpec =>
  group('battle', { at, extra: [use(BattleScreen)] }, [
    group('fightLeftList', { at: [-70, 0] }),
    group('fightRightList', { at: [-45, 0] }),
    group('shotTempNode'),
    group('tempNode'),
  ]);
