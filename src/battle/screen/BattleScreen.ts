import {
  Component,
  type ConcreteComponentClass,
  convertPoint,
  director,
  EdgeAlign,
  type Node,
  type NodeSpec,
  stopTweens,
  type Touch,
  type Tween,
  tween,
  use,
  type Vec2,
} from '#engine';
import type { Battle } from '#src/battle/core/Battle';
import { type ClipName, VISIT } from '#src/battle/core/lengths';
import {
  type EffectPlace,
  type FloatLook,
  isUnit,
  type Origin,
  type Screen,
  type Shot,
  type Toss,
} from '#src/battle/core/Stage';
import type { FoodName } from '#src/battle/foods/Food';
import type { MatchTalent } from '#src/battle/talents/MatchTalent';
import { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { EFFECTS, type EffectLook, type EffectName } from '#src/battle/units/effects';
import type { Plant } from '#src/battle/units/Plant';
import { noStats, type Stats } from '#src/battle/units/records';
import { GAMEMODE } from '#src/enums/run';
import type { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { group } from '#src/ui/kit/basic';
import { openBag } from './bag';
import { bringPictures } from './curtain';
import { toneOf } from './effectParts';
import { FlyingThings } from './FlyingThings';
import type { FloatKind } from './floats';
import { showGifts } from './giftCards';
import { JudgePanel, judgePanel } from './JudgePanel';
import { shineAround } from './shineAround';
import { UnitView } from './UnitView';

/** Numbers that say that a unit was hurt. */
const HARM: readonly FloatLook[] = ['damage', 'critical', 'school', 'collateral'];
/** Effects between the two units in front. */
const CLASH: readonly EffectLook[] = ['clash', 'draw'];
/** Height of a unit's head above its middle. */
const HEAD = 96;
/** Where the bonds of the schools come from, on either side. */
const BOND = { x: 300, y: 300 };
/** Where a talent's effects start if the panel has no node for it: above the back of a row. */
const TALENT = { x: 560, y: 330 };
/** From the middle of a talent's frame to its bag, which covers neither the talent nor its owner's name. */
const BAG = { x: 60, y: -105 };
/** Cans that aren't seen to fall into their eater, who only glows. */
const ONLY_GLOW: readonly FoodName[] = [
  'guantou_tomato',
  'guantou_tudou',
  'guantou_bocai',
  'guantou_suan',
  'guantou_power',
  'guantou_guoke',
  'guantou_shengxing',
  'guantou_agave',
  'guantou_lucky',
];
/** Distance between two numbers above each other: usually, and above a number of harm. */
const LINE = 34;
const HARM_LINE = 44;
/** Extra height for what appears along with the numbers of a gain or of harm. */
const ABOVE_OTHERS: { readonly [L in FloatLook]?: number } = { bonus: 2 * LINE, immune: HARM_LINE, jianse1: HARM_LINE };
/** Distance from a unit in front to the middle between both front units. */
const BETWEEN = 69;
/** Height of the judge's panel, above both rows. */
const SENTENCE = 330;
/** Height above the middle of the screen at which fallen units fly out on their side. */
const EXIT = 80;
/** Pixels that fallen units fly in a second, counted from the left edge of the screen. */
const FLIGHT = 1540;
/** Height from which units drop into their places. */
const SKY = 120;

/** Both rows and all that flies between them. */
export class BattleScreen extends Component implements Screen {
  static override readonly className: string = 'BattleScreen';

  protected _battle: Battle | null = null;
  /** From the middle of a unit to where its numbers begin. */
  protected readonly _numbersAt: number = HEAD;
  protected _flying!: FlyingThings;
  private _isShaking = false;
  private _isLanding = false;
  /** The node of a helper that has come onto the field. */
  private _visitor: Node | null = null;
  private readonly _changed = new Set<UnitView>();
  private readonly _slides = new WeakMap<Plant, Tween<Node>>();
  /** What each unit has gained last, and how to take those numbers away. */
  private readonly _gains = new WeakMap<Plant, Stats & { numbers: readonly (() => boolean)[] }>();

  override onLoad(): void {
    this._flying = new FlyingThings(this.node.need('tempNode'));
  }

  override onDestroy(): void {
    this.detach();
  }

  /** Loads everything that the fight will show, so that nothing is missing when the curtain opens. */
  bring(battle: Battle): Promise<void> {
    return bringPictures(battle, this._flying.layer);
  }

  /** Shows a battle as it stands now, and follows it from here on. */
  attach(battle: Battle): void {
    this.detach();
    this._battle = battle;
    this._isLanding = false;
    this._flying.layer.opacity = 255;
    for (const unit of [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)]) {
      const view = this._place(unit, unit.x);
      // It may have been seen before, in the middle of something.
      view.stand();
      view.draw();
    }
    battle.stage.attach(this);
  }

  /** Stops showing the battle, which goes on unseen. */
  detach(): void {
    this._battle?.stage.detach(this);
    this._battle = null;
    // Its helper outlives the fight, as the units of the row do.
    this._visitor?.removeFromParent();
    for (const isLeft of [true, false]) {
      const row = this._row(isLeft);
      for (const node of row.children) node.offTarget(this);
      row.removeAllChildren();
    }
  }

  isFast(): boolean {
    return director.speed >= 2;
  }

  // Where things are

  protected _row(isLeft: boolean): Node {
    return this.node.need(isLeft ? 'fightLeftList' : 'fightRightList');
  }

  /** Puts a unit into its row; `x` counts from the front of the row. */
  protected _place(unit: Plant, x: number): UnitView {
    const view = UnitView.of(unit);
    const { node } = view;
    const row = this._row(unit.isLeft);
    if (node.parent !== row) {
      row.addChild(node);
      node.on('touchStart', (touch) => this._onTouch(unit, touch), this);
    }
    stopTweens(node);
    node.setPosition(x, 0);
    this._layer(unit);
    return view;
  }

  /** Draws the units of a row over those behind them. */
  private _layer({ battle, isLeft }: Plant): void {
    for (const [place, unit] of battle.getAllPlants(isLeft).entries()) if (unit?._node) unit._node.zIndex = -place;
  }

  /** Listeners of the event show what there is to know of the unit. */
  private _onTouch(unit: Plant, touch: Touch): void {
    // In a fight, the ground tells about the unit that stands where it is touched.
    touch.passOn();
    if (!unit.isDie && unit.battle.mode !== GAMEMODE.peak_qualifier)
      gg.eventManager.emit('OnRightPlantTouch', unit, touch);
  }

  /** The middle of a unit, seen from the layer of what flies. */
  protected _middle(unit: Plant): Vec2 {
    return convertPoint(UnitView.of(unit).shotNode, this._flying.layer);
  }

  /** Where shots leave and land: the middle of a unit, or the frame of a helper or a talent. */
  protected _startOf(from: Origin): Vec2 {
    return isUnit(from) && !(from instanceof TowerHelpPlant) ? this._middle(from) : this._talentAt(from.isLeft);
  }
  /** Where the talent of a side's player is shown. */
  protected _talentAt(isLeft: boolean): Vec2 {
    const node = this._talentNode(isLeft);
    return node?.active ? convertPoint(node, this._flying.layer) : { x: isLeft ? -TALENT.x : TALENT.x, y: TALENT.y };
  }
  /** The node that shows the talent on the panel around this screen; null for none. */
  protected _talentNode(_isLeft: boolean): Node | null {
    return null;
  }

  /** The middle of a unit once it has come to its place. It may not be in the row yet. */
  protected _standing(unit: Plant): Vec2 {
    const { x, y } = UnitView.of(unit).shotNode;
    return convertPoint(this._row(unit.isLeft), this._flying.layer, { x: unit.x + x, y });
  }

  // What units do

  skeleton(unit: Plant, animation: string, times: number, speed: number): void {
    UnitView.of(unit).skeleton(animation, times, speed);
  }

  clip(unit: Plant, clip: ClipName, speed: number): void {
    UnitView.of(unit).clip(clip, speed);
    if (clip === 'attack_fei' || clip === 'fly_up') this._leaveScreen(unit, clip === 'fly_up');
  }

  /** Stars burst from the edge of the screen where a fallen unit flies out: at the top, or on its own side. */
  private _leaveScreen(unit: Plant, isUpwards: boolean): void {
    const panel = this.node.parent!;
    const { x } = convertPoint(UnitView.of(unit).node, panel);
    const side = (unit.isLeft ? -1 : 1) * (panel.width / 2);
    const edge = isUpwards ? { x, y: panel.height / 2 } : { x: side, y: EXIT };
    const seconds = isUpwards ? 0.6 : (x + panel.width / 2) / FLIGHT;
    this.scheduleOnce(() => this._flying.effect('outEff', convertPoint(panel, this._flying.layer, edge)), seconds);
  }

  bounce(unit: Plant): void {
    UnitView.of(unit).bounce();
  }

  vanish(unit: Plant, seconds: number): void {
    UnitView.of(unit).vanish(seconds);
    this._flying.fadeNumbers(unit);
  }

  drop(unit: Plant, x: number, delay: number): void {
    const view = this._place(unit, x);
    const { node } = view;
    view.stand();
    view.showInfo(!this._isLanding);
    node.y = SKY;
    node.opacity = 0;
    tween(node).delay(delay).to(0, { opacity: 255 }).to(0.5, { y: 0 }, 'sineIn').start();
  }

  /** Hides the numbers of units that drop into their places. Once all of them stand, their numbers appear together. */
  set isLanding(isLanding: boolean) {
    this._isLanding = isLanding;
    const { _battle: battle } = this;
    if (!battle) return;
    const units = [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)];
    for (const unit of units) UnitView.of(unit).showInfo(!isLanding);
  }

  slide(unit: Plant, x: number, seconds: number, height: number): void {
    const { node } = UnitView.of(unit);
    this._layer(unit);
    // It may still be on its way to another place.
    this._slides.get(unit)?.stop();
    this._slides.set(unit, tween(node).to(seconds, { x }).start());
    if (height === 0) return;
    tween(node)
      .to(seconds / 2, { y: height }, 'quadOut')
      .to(seconds / 2, { y: 0 }, 'quadIn')
      .start();
  }

  appear(unit: Plant, x: number): void {
    this._place(unit, x).appear();
  }

  visit(helper: Plant, seconds: number): void {
    const home = { ...this._talentAt(helper.isLeft), scale: 0.4 };
    const { node } = UnitView.of(helper);
    this._visitor = this._flying.layer.addChild(node);
    stopTweens(node);
    node.setPosition(home.x, home.y);
    node.scale = home.scale;
    tween(node)
      .to(VISIT, { x: helper.isLeft ? -150 : 0, y: 55, scale: 1.2 }, 'sineOut')
      .delay(seconds)
      .to(0.3, home, 'sineIn')
      .call(() => node.removeFromParent())
      .start();
  }

  /** Draws the unit anew, once a frame however often it changes. */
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

  remove(unit: Plant): void {
    const view = unit._node?.getComponent(UnitView);
    if (view) this._changed.delete(view);
  }

  // What flies

  shot(from: Origin, to: Plant, seconds: number, shot: Shot): void {
    const { delay = 0, look = null, sound } = shot;
    const [start, end] = [this._startOf(from), this._startOf(to)];
    const tone = isUnit(from) ? toneOf(from.plantCategories) : 'gold';
    // High enough to be seen above whoever stands between them.
    const height = shot.height ?? 70 + Math.abs(start.x - end.x) * (look && EFFECTS[look].isFlat ? 0.04 : 0.18);
    const leave = sound ? () => this.sound(sound) : undefined;
    this._flying.shot(look, tone, { from: start, to: end, seconds, delay, height, leave });
  }

  toss(from: Origin, to: Plant, look: EffectName, toss: Toss): void {
    this._flying.toss(look, toss, this._startOf(from), this._startOf(to));
  }

  talent(isLeft: boolean, seconds: number, look: EffectName): void {
    if (seconds === 0) return;
    const node = this._talentNode(isLeft);
    if (node) {
      tween(node).to(0.15, { scale: 1.2 }, 'quadOut').to(0.25, { scale: 1 }, 'backOut').start();
      shineAround(node);
    }
    this._flying.effect(look, this._talentAt(isLeft));
  }

  bag(by: MatchTalent, opening: number, seconds: number): void {
    openBag(this._flying.layer, this._bagAt(by), by, { opening, seconds });
  }
  swallow(unit: Plant, by: MatchTalent, seconds: number): void {
    const view = UnitView.of(unit);
    view.flyInto(convertPoint(this._flying.layer, view.node, this._bagAt(by)), seconds);
  }
  /** Below the frame of a talent, towards the field. */
  private _bagAt({ isLeft }: MatchTalent): Vec2 {
    const { x, y } = this._talentAt(isLeft);
    return { x: x + (isLeft ? BAG.x : -BAG.x), y: y + BAG.y };
  }

  bond(school: PlantCategories, to: Plant, seconds: number): void {
    const from = this._bondStart(school, to.isLeft);
    this._flying.shot('jiban', toneOf(school), { from, to: this._middle(to), seconds, height: 40 });
  }

  /** Returns where the effect of a bond starts: above the row. */
  protected _bondStart(_school: PlantCategories, isLeft: boolean): Vec2 {
    return { x: isLeft ? -BOND.x : BOND.x, y: BOND.y };
  }

  effect(name: EffectName, at: Plant | null, _seconds: number, { part, scale = 1, isLeft }: EffectPlace): void {
    if (at) {
      const { x, y } = part === 'ground' ? this._standing(at) : this._middle(at);
      // The effect of a clash lands between the two units.
      const view = UnitView.of(at);
      const isClash = CLASH.includes(EFFECTS[name].look);
      const aside = isClash ? (at.isLeft ? 1 : -1) * (BETWEEN + view.leap) : 0;
      const isMirrored = EFFECTS[name].look === 'hurl' && !at.isLeft;
      this._flying.effect(name, { x: x + aside, y }, isClash ? scale : scale * at.size, isMirrored);
    } else if (isLeft === undefined) this._flying.effect(name, { x: 0, y: HEAD }, scale * 2);
    else for (const unit of this._battle!.getAlivePlants(isLeft)) this._flying.effect(name, this._middle(unit), scale);
  }

  float(unit: Plant, look: FloatLook, value: number | string, delay = 0): void {
    const view = UnitView.of(unit);
    view.land();
    if (value === 0) return;
    if (HARM.includes(look)) view.flinch();
    this._number(unit, look, value, ABOVE_OTHERS[look] ?? 0, delay);
  }

  labels(unit: Plant, hp: number, att: number): void {
    if (hp > 0 || att > 0) this._gain(unit, Math.max(0, hp), Math.max(0, att));
    if (hp < 0) this._number(unit, 'hpDown', hp);
    // A line higher, as the same hit may have a larger number of its own.
    if (att < 0) this._number(unit, 'attDown', att, HARM_LINE);
  }

  /** Gains that follow at once add up: their numbers would cover each other. */
  private _gain(unit: Plant, hp: number, att: number): void {
    const before = this._gains.get(unit);
    const shown = before?.numbers.map((takeAway) => takeAway()).includes(true) ? before : noStats();
    const all = { hp: shown.hp + hp, att: shown.att + att };
    const numbers: (() => boolean)[] = [];
    if (all.hp > 0) numbers.push(this._number(unit, 'hpUp', all.hp));
    // Attack above health, so that a whole row can gain at once.
    if (all.att > 0) numbers.push(this._number(unit, 'attUp', all.att, all.hp > 0 ? LINE : 0));
    this._gains.set(unit, { ...all, numbers });
  }

  private _number(unit: Plant, kind: FloatKind, value: number | string, above = 0, delay = 0): () => boolean {
    const { x, y } = this._middle(unit);
    return this._flying.number(kind, value, { x, y: y + this._numbersAt + above }, unit, delay);
  }

  eat(unit: Plant, food: FoodName, seconds: number): void {
    if (!ONLY_GLOW.includes(food)) this._flying.food(food, this._middle(unit), seconds);
    this._flying.effect('eatFoodEff', this._middle(unit));
  }

  judge(total: number, most: number, seconds: number): void {
    const panel = this._flying.layer.addChild(judgePanel([0, SENTENCE]));
    panel.needComponent(JudgePanel).judge(total, most, seconds);
  }

  gifts(units: readonly Plant[], hp: number, att: number, seconds: number): void {
    showGifts(this._flying.layer, units, hp, att, seconds);
  }

  sound(name: string): void {
    gg.audioMgr?.playEffect(name);
  }

  /** The node that shakes: the field alone. */
  protected get _shaken(): Node {
    return this.node;
  }
  /** Shakes the screen, unless it is shaking already. */
  shake(times: number): void {
    if (times <= 0 || this._isShaking) return;
    this._isShaking = true;
    const node = this._shaken;
    // The edges stay covered, as it grows as much as it moves.
    const once = tween(node).by(0.05, { scale: 0.05, x: 5, y: 10 }).by(0.05, { scale: -0.05, x: -5, y: -10 });
    tween(node)
      .repeat(2 * times, once)
      .call(() => {
        this._isShaking = false;
        // The window may have changed its size meanwhile.
        node.getComponent(EdgeAlign)?.updateNow();
      })
      .start();
  }
}

/** The rows stand on the ground that is at `at`. */
export const battleField = (
  at: readonly [x: number, y: number],
  Screen: ConcreteComponentClass<BattleScreen> = BattleScreen,
): NodeSpec =>
  group('battle', { at, extra: [use(Screen)] }, [
    group('fightLeftList', { at: [-70, 0] }),
    group('fightRightList', { at: [-45, 0] }),
    group('tempNode'),
  ]);
