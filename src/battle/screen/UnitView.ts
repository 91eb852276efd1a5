import { lookSkeleton, unitSkeleton } from '#assets/pictures/unitSkeleton';
import {
  ClipPlayer,
  type Color,
  Component,
  instantiate,
  type Node,
  Skeleton,
  stopTweens,
  tween,
  type Vec2,
  WHITE,
} from '#engine';
import { CLIPS, type ClipName, PLACE_WIDTH } from '#src/battle/core/lengths';
import { BossPlant } from '#src/battle/units/BossPlant';
import type { Plant, Posture } from '#src/battle/units/Plant';
import { WorldBossPlant } from '#src/battle/units/WorldBossPlant';
import { plantNameOf } from '#src/enums/ActionPlant';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { effectNode } from './EffectView';
import { toneOf, tones } from './effectParts';
import { UnitInfo } from './UnitInfo';
import { HOVER, LEAP, leapOf, TRAILS, unitClips } from './unitMotions';
import { GLOW, unitNode } from './unitNode';

/** A little smaller than drawn, so that neighbours don't touch. */
const USUAL_SCALE = 0.92;
const CASTING = /^(faguang|skill)/;
/** How the names of the animations in each posture end. */
const POSED: Record<Posture, string> = { braced: '_resist', egg: '_1', angry: 'angry' };
const WITHERED: Color = 0xa8895c;

/** The skeleton of a unit, in the look that it wears. A unit that copies another one looks like that one. */
export const skeletonOf = (unit: Plant): string =>
  unit.skin > 0 ? lookSkeleton(unit.skin) : unitSkeleton(plantNameOf(unit.getCopyActionType())!);

/** Shows a unit on its node, on a board as in a fight: its body, and how that moves. */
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
  /** Where shots leave and land. */
  shotNode!: Node;
  private _body!: Node;
  private _info!: UnitInfo;
  private _skeleton!: Skeleton;
  private _clips!: ClipPlayer;
  /** The light behind a boss; null for units without one. */
  private _light: Node | null = null;
  private _scaleX = 1;
  private _scaleY = 1;
  /** True while the unit strikes. Its blow is booked before it lands, so the old numbers stay until then. */
  private _isStriking = false;
  private _look = '';

  /** 1 when it looks to the right. */
  get facing(): 1 | -1 {
    return this.unit.isLeft || this.unit instanceof WorldBossPlant ? 1 : -1;
  }

  /** How far the boss of a level, which doesn't close up, leaps to strike. */
  get leap(): number {
    const { isLeft, staysPut, x } = this.unit;
    return staysPut && !isLeft && x > 2 * PLACE_WIDTH ? LEAP : 0;
  }

  private _take(unit: Plant): void {
    this.unit = unit;
    this._body = this.node.need('ske');
    this._info = new UnitInfo(this.node, unit);
    this.shotNode = this.node.need('shotNode');
    this._skeleton = this._body.needComponent(Skeleton);
    this._clips = this.node.needComponent(ClipPlayer);
    this._scaleY = USUAL_SCALE * unit.size;
    this.shotNode.y *= unit.size;
    if (unit instanceof BossPlant && unit.hasLight) {
      this._light = this.node.addChild(instantiate(effectNode('bosslight')), 0);
      this._light.setPosition(0, this.shotNode.y);
      this._light.scale = unit.size;
    }
    this._scaleX = this._scaleY * this.facing;
    this.stand();
    this.draw();
  }

  private _dress(): void {
    const look = skeletonOf(this.unit);
    if (look === this._look) return;
    this._look = look;
    loadBundleConfig(look, 'skeleton').then((data) => {
      if (look === this._look) this._skeleton.data = data;
    });
  }

  /** Shows the unit whole and at rest, as before anything has happened to it. */
  stand(): void {
    const body = this._body;
    this._clips.stop();
    stopTweens(body);
    body.setPosition(0, 0);
    body.setScale(this._scaleX, this._scaleY);
    body.angle = 0;
    body.opacity = 255;
    body.tint = WHITE;
    this._rest();
    this._isStriking = false;
    this.node.need('flyEff').active = false;
    this._showRest(true);
  }

  /** The name of an animation in the unit's present posture. */
  private _posed(animation: string): string {
    const { posture } = this.unit;
    return posture ? animation + POSED[posture] : animation;
  }
  private _rest(): void {
    const idle = this._posed('idle');
    if (this._skeleton.animation !== idle) this._skeleton.play(idle, 0);
    if (this._light) this._light.active = !this.unit.isDie;
  }

  // What it does

  skeleton(animation: string, times: number, speed: number): void {
    if (animation === 'idle') this.stand();
    if (CASTING.test(animation)) this._shine();
    if (this._light) this._light.active = animation === 'idle';
    const goOn = animation === 'die' ? () => this.vanish(0) : () => this._rest();
    this._skeleton.play(this._posed(animation), times, speed, goOn);
  }

  /** Lets the unit glow, to show whose skill it is. */
  private _shine(): void {
    const glow = this.node.need('castEff');
    stopTweens(glow);
    glow.active = true;
    // Some units fly while they act.
    glow.setPosition(this._body.x, GLOW + this._body.y);
    glow.tint = tones[toneOf(this.unit.plantCategories)];
    glow.opacity = 0;
    glow.scale = 0.6;
    tween(glow)
      .to(0.15, { opacity: 255, scale: 1 }, 'sineOut')
      .delay(0.25)
      .to(0.35, { opacity: 0 })
      .call(() => {
        glow.active = false;
      })
      .start();
  }

  /** Shows a unit that comes in the middle of a battle. */
  appear(): void {
    this.stand();
    this.skeleton('show', 1, 1);
    const shell = this.node.need('ske/shieldEff');
    const { opacity } = shell;
    shell.opacity = 0;
    tween(shell).to(0.3, { opacity }).start();
  }

  clip(name: ClipName, speed: number): void {
    const isLunge = name === 'attack_gj';
    // A unit that has already flown off comes back to wither.
    if (name === 'sw_dl') this.stand();
    this._isStriking = isLunge;
    this._clips.play(this.leap > 0 ? leapOf(name) : name, { speed }, () => isLunge && this.land());
    if (isLunge) this.skeleton('attack', 1, speed / 2);
    else if (name === 'attack_hl' && this._skeleton.animation.startsWith('attack')) this._rest();
    else if (name in TRAILS) this._flyOff(TRAILS[name]!);
    else if (name === 'sw_dl') this._wither(speed);
    else if (name === 'hover') this._goInFront();
  }

  /** Flies over its mates to the middle between the rows, and back; a boss only a little way. Its numbers stay. */
  private _goInFront(): void {
    const { isBoss, isLeft, x } = this.unit;
    const { there, back, ahead } = HOVER;
    const way = isBoss ? (isLeft ? ahead : -ahead) : PLACE_WIDTH / 2 - x;
    tween(this._body)
      .to(there, { x: way }, 'sineInOut')
      .delay(back - there)
      .to(CLIPS.hover - back, { x: 0 }, 'sineInOut')
      .start();
  }

  /** Shows that the unit itself was hurt. When a blow lands, its neighbours only jump a little. */
  flinch(): void {
    this.skeleton('hit', 1, 1);
  }

  /** Ends the unit's blow: only now the numbers that it has changed are drawn. */
  land(): void {
    if (!this._isStriking) return;
    this._isStriking = false;
    this.draw();
  }

  /** Shows the trail behind a unit that flies off; the trail goes with the unit. */
  private _flyOff(angle: number): void {
    this._showRest(false);
    const trail = this.node.need('flyEff');
    trail.active = true;
    trail.opacity = 255;
    trail.scaleX = this.facing;
    trail.need('tail').angle = angle;
  }

  private _wither(speed: number): void {
    this._showRest(false);
    this._skeleton.play(this._posed(this.unit.witheringPose), 1, 0.9 * speed);
    tween(this._body)
      .to(0.4 / speed, { tint: WITHERED })
      .start();
  }

  bounce(): void {
    tween(this._body).to(0.2, this._sized(1.2)).to(0.2, this._sized(0.8)).to(0.2, this._sized(1)).start();
  }
  /** Leaps as it is put on the board of a preparation. */
  pop(): void {
    Object.assign(this._body, this._sized(1.2));
    tween(this._body).to(0.1, this._sized(0.8)).to(0.1, this._sized(1)).start();
  }
  private _sized(size: number): { scaleX: number; scaleY: number } {
    return { scaleX: this._scaleX * size, scaleY: this._scaleY * size };
  }

  vanish(seconds: number): void {
    this._showRest(false);
    if (seconds <= 0) this._body.opacity = 0;
    else tween(this._body).to(seconds, { opacity: 0 }).start();
  }

  /** Flies to a point in the space of its node, and gets smaller until it is gone. */
  flyInto({ x, y }: Vec2, seconds: number): void {
    this._showRest(false);
    tween(this._body).to(seconds, { x, y, scaleX: 0, scaleY: 0 }, 'sineIn').start();
  }

  /** Shows or hides its numbers and marks, and the light of a super unit. */
  showInfo(isShown: boolean): void {
    for (const part of ['info', 'levelUpEff']) this.node.need(part).opacity = isShown ? 255 : 0;
  }

  /** While a unit falls or vanishes, its marks and numbers are hidden. */
  private _showRest(isShown: boolean): void {
    const rest = this.node.children.filter((child) => child !== this._body);
    for (const part of [...rest, this._body.need('superPlant')]) part.opacity = isShown ? 255 : 0;
  }

  /** Draws everything that depends on the unit's data. */
  draw(): void {
    if (this._isStriking) return;
    this._dress();
    if (this._skeleton.animation.startsWith('idle')) this._rest();
    this._info.draw();
  }
  /** Lets the star blink that the unit would gain from one more copy. */
  foresee(isJoined: boolean): void {
    this._info.foresee(isJoined);
  }
}
