import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { ClipPlayer, Component, instantiate, Label, type Node, Skeleton, stopTweens, tween, WHITE } from '#engine';
import type { ClipName } from '#src/battle/core/lengths';
import type { Plant } from '#src/battle/units/Plant';
import type { PlantName } from '#src/enums/ActionPlant';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { unitClips } from './unitMotions';
import { BODY_SCALE, unitNode } from './unitNode';

const WITHERED = 0xa8895c;
const RAISED = 0x97ff69;

/** Shows a unit on its node: body, motions, numbers and marks. On a board as in a fight. */
export class UnitView extends Component {
  static override readonly className: string = 'UnitView';

  /** The view of a unit, made when it is first asked for. */
  static of(unit: Plant): UnitView {
    const { node } = unit;
    const known = node.getComponent(UnitView);
    if (known) return known;
    const made = instantiate(unitNode(unit.name));
    node.setSize(made.width, made.height);
    node.setAnchor(made.anchorX, made.anchorY);
    for (const child of [...made.children]) node.addChild(child);
    node.addComponent(ClipPlayer, { clips: unit.isLeft ? unitClips.left : unitClips.right });
    const view = node.addComponent(UnitView);
    view._take(unit);
    return view;
  }

  unit!: Plant;
  body!: Node;
  info!: Node;
  private _skeleton!: Skeleton;
  private _clips!: ClipPlayer;
  /** Blows are booked before they land: until then the health from before stands there. */
  private _isStriking = false;

  /** 1 when it looks to the right. */
  get facing(): 1 | -1 {
    return this.unit.isLeft ? 1 : -1;
  }

  private _take(unit: Plant): void {
    this.unit = unit;
    this.body = this.node.need('ske');
    this.info = this.node.need('info');
    this._skeleton = this.body.needComponent(Skeleton);
    this._clips = this.node.needComponent(ClipPlayer);
    this.stand();
    this.draw();
    loadBundleConfig(unitSkeleton(unit.name as PlantName), 'skeleton').then((data) => {
      this._skeleton.data = data;
    });
  }

  /** Whole and at rest, as before anything has happened to it. */
  stand(): void {
    const { body } = this;
    this._clips.stop();
    stopTweens(body);
    body.setPosition(0, 0);
    body.setScale(BODY_SCALE * this.facing, BODY_SCALE);
    body.angle = 0;
    body.opacity = 255;
    body.tint = WHITE;
    this.info.active = true;
    this._isStriking = false;
  }

  skeleton(animation: string, times: number, speed: number): void {
    if (animation === 'idle') this.stand();
    this._skeleton.play(animation, times, speed, () => this._skeleton.play('idle', 0));
  }

  clip(name: ClipName, speed: number): void {
    this._clips.play(name, { speed }, () => {
      if (name === 'attack_gj') this.land();
    });
    if (name === 'attack_gj') {
      this._isStriking = true;
      this.skeleton('attack', 1, speed / 2);
    } else if (name === 'attack_hl' || name === 'zw_zd') this.skeleton('hit', 1, speed);
    else if (name === 'sw_dl') this._wither(speed);
  }

  /** The blow has landed. */
  land(): void {
    this._isStriking = false;
    this.draw();
  }

  private _wither(speed: number): void {
    this._skeleton.play('die', 1, 0.9 * speed);
    tween(this.body)
      .to(0.4 / speed, { tint: WITHERED })
      .start();
    this.info.active = false;
  }

  bounce(): void {
    const { body, facing } = this;
    const size = (width: number, height: number) => ({
      scaleX: BODY_SCALE * facing * width,
      scaleY: BODY_SCALE * height,
    });
    tween(body)
      .to(0.12, size(1.16, 0.84), 'sineOut')
      .to(0.16, size(0.9, 1.18), 'sineInOut')
      .to(0.14, size(1.06, 0.95), 'sineInOut')
      .to(0.18, size(1, 1), 'sineInOut')
      .start();
  }

  vanish(seconds: number): void {
    this.info.active = false;
    if (seconds <= 0) this.body.opacity = 0;
    else tween(this.body).to(seconds, { opacity: 0 }).start();
  }

  /** Everything that follows the unit's data. */
  draw(): void {
    const { unit, info } = this;
    const isHit = this._isStriking;
    this._write(info.need('zw_att/label'), unit.getAtt(), false);
    if (!isHit) this._write(info.need('zw_hp/label'), Math.max(0, unit.getHp()), false);
  }

  private _write(node: Node, value: number, isRaised: boolean): void {
    const label = node.needComponent(Label);
    label.text = String(value);
    label.color = isRaised ? RAISED : WHITE;
  }
}
