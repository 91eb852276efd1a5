import { lookSkeleton, unitSkeleton } from '#assets/pictures/unitSkeleton';
import {
  ClipPlayer,
  type Color,
  Component,
  instantiate,
  Label,
  type Node,
  Skeleton,
  Sprite,
  stopTweens,
  tween,
  type Vec2,
  WHITE,
} from '#engine';
import { CLIPS, type ClipName, PLACE_WIDTH } from '#src/battle/core/lengths';
import { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { BossPlant } from '#src/battle/units/BossPlant';
import type { EffectName } from '#src/battle/units/effects';
import type { Plant, Posture } from '#src/battle/units/Plant';
import { WorldBossPlant } from '#src/battle/units/WorldBossPlant';
import { plantNameOf } from '#src/enums/ActionPlant';
import { PlantCategories } from '#src/enums/team';
import { loadBundleConfig } from '#src/framework/loading/loadByPath';
import { RuneQuality, runeLight } from '#src/tables/rows/runes';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { icon, pictureAt } from '#src/ui/kit/basic';
import { schoolPicture } from '#src/ui/kit/cards';
import { rarityColor } from '#src/ui/kit/look';
import { effectNode } from './EffectView';
import { toneOf, tones } from './effectParts';
import { marksOf } from './unitMarks';
import { HOVER, LEAP, leapOf, TRAILS, unitClips } from './unitMotions';
import { GLOW, MARK, markNumber, unitNode } from './unitNode';
import { type Fade, fades, isCrowned, states } from './unitStates';

/** A little smaller than drawn, so that neighbours don't touch. */
const USUAL_SCALE = 0.92;
const CASTING = /^(faguang|skill)/;
/** How the names of the animations in each posture end. */
const POSED: Record<Posture, string> = { braced: '_resist', egg: '_1', angry: 'angry' };
const WITHERED: Color = 0xa8895c;
/** The colour of numbers that something has raised. */
const RAISED: Color = 0x97ff69;
const MARK_SIDE = 24;
/** Scales `getPlantShowHpAttSize` to the pills. Long numbers still shrink a little to fit in. */
const PILL_FONT = 0.62;
/** Beside a very long number, a short one is no smaller than this, so that it can be read on a phone. */
const SMALLEST_FONT = 12;
/** Seconds from when a new super unit begins to shine until its crown is seen. */
const CROWNING = 1.93;
/** How much higher the stars of a super unit stand. */
const ABOVE_CROWN = 24;

/** What rises in front of a unit, by the quality of its best rune; 0 when it has none. */
const runeLights: readonly (EffectName | null)[] = [null, 'rune_blueEff', 'rune_purpleEff', 'rune_orangeEff'];

/** Icons of the states that change the unit's attacks. */
const BLOWS: readonly string[] = ['info/fire', 'info/zw_att1'];

const star = (isFull: boolean) => pictureAt(`resComm/textures/symbol/${isFull ? 'starFull' : 'starEmpty'}`, 22, 22);

/** A raised number is green, which is only easy to read on a dark pill. */
export function drawRaised(pill: Node, isRaised: boolean): void {
  pill.need('label').needComponent(Label).color = isRaised ? RAISED : WHITE;
  pill.needComponent(BoxSwitch).index = Number(isRaised);
}

const beat = (pill: Node) => tween(pill).to(0.1, { scale: 2 }).to(0.3, { scale: 1 }).start();

/** The skeleton of a unit, in the look that it wears. A unit that copies another one looks like that one. */
export const skeletonOf = (unit: Plant): string =>
  unit.skin > 0 ? lookSkeleton(unit.skin) : unitSkeleton(plantNameOf(unit.getCopyActionType())!);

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
  /** Where shots leave and land. */
  shotNode!: Node;
  private _body!: Node;
  private _info!: Node;
  private _skeleton!: Skeleton;
  private _clips!: ClipPlayer;
  /** The light behind a boss; null for units without one. */
  private _light: Node | null = null;
  /** The light of its best rune; null for units without a rune. */
  private _runeLight: Node | null = null;
  private _scaleX = 1;
  private _scaleY = 1;
  /** True while the unit strikes. Its blow is booked before it lands, so the old numbers stay until then. */
  private _isStriking = false;
  /** True while another unit of its kind is about to merge with it. */
  private _isJoined = false;
  /** The unit was just becoming super when it was last drawn. */
  private _isGrowing = false;
  private _shownMarks = '';
  /** States that are shown, of those that come and go slowly. */
  private readonly _faded = new Set<Node>();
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
    this._info = this.node.need('info');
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
    const aura = this.node.need('runeDiEff');
    aura.setScale(aura.scaleX * unit.size, aura.scaleY * unit.size);
    this._scaleX = this._scaleY * this.facing;
    // The fight tells the strength of the world's boss on a plate, and helpers have none.
    this._info.active = !(unit instanceof WorldBossPlant || unit instanceof TowerHelpPlant);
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
    for (const part of [this._info, this.node.need('levelUpEff')]) part.opacity = isShown ? 255 : 0;
  }

  /** While a unit falls or vanishes, its marks and numbers are hidden. */
  private _showRest(isShown: boolean): void {
    const rest = this.node.children.filter((child) => child !== this._body);
    for (const part of [...rest, this._body.need('superPlant')]) part.opacity = isShown ? 255 : 0;
  }

  // What it is

  /** Draws everything that depends on the unit's data. */
  draw(): void {
    if (this._isStriking) return;
    const { unit } = this;
    this._dress();
    if (this._skeleton.animation.startsWith('idle')) this._rest();
    this._drawStates();
    const { basicData, buffData, tempData } = unit._platData;
    const [att, hp] = [unit.getAtt(), Math.max(0, unit.getHp())];
    const size = Math.max(SMALLEST_FONT, PILL_FONT * unit.tool.getPlantShowHpAttSize(hp, att));
    this._write('zw_att', att, size, basicData.att !== 0 && (buffData.att > 0 || tempData.att > 0));
    this._write('zw_hp', hp, size, basicData.hp !== 0 && (buffData.hp > 0 || tempData.hp > 0));
    if (this._isGrowing && !unit.isLevelUp && unit.isSuperPlant()) this._crown();
    this._isGrowing = unit.isLevelUp;
    this._info.need('zw_dun/label').needComponent(Label).text = String(unit.getProtectHP());
    this._drawMarks();
    this._drawRunes();
    this._drawTop();
  }

  private _drawStates(): void {
    const attack = this._info.need('zw_att');
    const isFirst = attack.need('label').needComponent(Label).text === '';
    for (const [path, shows] of states) {
      const part = this.node.need(path);
      const isShown = shows(this.unit);
      if (isShown && !part.active && !isFirst && BLOWS.includes(path)) beat(attack);
      if (fades[path]) this._fade(part, isShown, fades[path]);
      else part.active = isShown;
    }
  }

  private _fade(part: Node, isShown: boolean, { comes = 0, goes = 0 }: Fade): void {
    if (isShown === this._faded.has(part)) return;
    if (isShown) this._faded.add(part);
    else this._faded.delete(part);
    if (isShown && !part.active) part.opacity = 0;
    part.active = true;
    stopTweens(part);
    tween(part)
      .to(isShown ? comes : goes, { opacity: isShown ? 255 : 0 })
      .call(() => {
        part.active = isShown;
      })
      .start();
  }

  /** Shows the crown a little later than the light. */
  private _crown(): void {
    const crown = this.node.need('ske/superPlant');
    stopTweens(crown);
    crown.opacity = 0;
    tween(crown)
      .delay(CROWNING)
      .call(() => {
        crown.opacity = 255;
      })
      .to(0.2, { scale: 2 })
      .to(0.1, { scale: 1 })
      .start();
  }

  private _write(name: string, value: number, size: number, isRaised: boolean): void {
    const pill = this._info.need(name);
    const label = pill.need('label').needComponent(Label);
    const text = String(value);
    drawRaised(pill, isRaised);
    label.size = size;
    if (text === label.text) return;
    const isFirst = label.text === '';
    label.text = text;
    if (!isFirst) beat(pill);
  }

  private _drawMarks(): void {
    const marks = marksOf(this.unit);
    const shown = marks.map(({ picture, count }) => `${picture} ${count}`).join();
    if (shown === this._shownMarks) return;
    this._shownMarks = shown;
    const row = this._info.need('buffLayout');
    row.destroyAllChildren();
    // Many marks are made smaller, or they would reach over to the neighbours.
    const side = Math.min(MARK_SIDE, row.width / marks.length - 1);
    for (const { picture, count } of marks) {
      const mark = row.addChild(instantiate(icon(picture, MARK + picture, { size: [side, side] })));
      if (count > 0) mark.addChild(instantiate(markNumber('num', String(count), [6, -6])));
    }
  }

  /** Lights the ground in the colour of the unit's best rune, or in red for a boss with a halo. */
  private _drawRunes(): void {
    const aura = this.node.need('runeDiEff');
    const lights = this.unit.runeList.map(({ config, skillConfig }) => runeLight(config.quality, skillConfig.showLv));
    const best = Math.max(0, ...lights);
    const hasHalo = this.unit instanceof BossPlant && this.unit.hasHalo;
    aura.active = best > 0 || hasHalo;
    this._lightRune(hasHalo ? null : runeLights[Math.min(best, RuneQuality.Orange)]!);
    if (!aura.active) return;
    aura.tint = hasHalo ? tones.red : rarityColor(Math.min(best, RuneQuality.Orange));
    aura.children.forEach((more, i) => {
      more.active = best > RuneQuality.Orange + i;
    });
  }

  /** The light goes on as long as the unit has the rune. It stands before the body, and behind the numbers. */
  private _lightRune(name: EffectName | null): void {
    if (name === (this._runeLight?.name ?? null)) return;
    this._runeLight?.destroy();
    this._runeLight = name && this.node.addChild(instantiate(effectNode(name)), this._info.siblingIndex);
    if (!this._runeLight) return;
    this._runeLight.setPosition(0, this.shotNode.y);
    this._runeLight.scale = this.unit.size;
    this._runeLight.opacity = this.node.need('runeDiEff').opacity;
  }

  /** Lets the star blink that the unit would gain from one more copy. */
  foresee(isJoined: boolean): void {
    if (isJoined === this._isJoined) return;
    this._isJoined = isJoined;
    for (const child of this.node.need('zw_top/progress').children) {
      stopTweens(child);
      child.opacity = 255;
    }
    this._drawTop();
    const next = isJoined ? this.node.need('zw_top/progress').children[this.unit.getAllEatNum()] : undefined;
    if (next)
      tween(next)
        .forever(tween(next).to(0.5, { opacity: 0 }).to(0.5, { opacity: 255 }))
        .start();
  }

  private _drawTop(): void {
    const { unit } = this;
    const top = this.node.need('zw_top');
    top.active = unit.battle.getIsOnBeiZhan();
    if (!top.active) return;
    const most = unit.getBeizhanMaxSkillCount();
    const uses = top.need('uses');
    uses.active = unit.beizhanSkillCount < most;
    uses.needComponent(Sprite).fill = (most - unit.beizhanSkillCount) / most;
    const school = top.need('Categories_top');
    school.active = unit.plantCategories !== PlantCategories.Other;
    school.needComponent(Sprite).picture = pictureAt(schoolPicture(unit.plantCategories), 26, 26);
    const copies = unit.getAllEatNum() + Number(this._isJoined);
    const progress = top.need('progress');
    progress.y = isCrowned(unit) ? ABOVE_CROWN : 0;
    progress.children.forEach((child, i) => {
      child.needComponent(Sprite).picture = star(i < copies);
    });
  }
}
