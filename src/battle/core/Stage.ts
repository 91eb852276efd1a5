import { reportError } from '#engine';
import type { BuffCardData } from '#src/battle/cards/BuffCard';
import type { FoodName } from '#src/battle/foods/Food';
import type { MatchTalent } from '#src/battle/talents/MatchTalent';
import { EFFECTS, type EffectName } from '#src/battle/units/effects';
import type { Plant } from '#src/battle/units/Plant';
import { GAMEMODE } from '#src/enums/run';
import type { PlantCategories } from '#src/enums/team';
import { CLIPS, type ClipName, flightLength, GIFTS, GRAB, SLIDE_SPEED, skeletonLength, VISIT } from './lengths';

/** How a number or a word floats over a unit. */
export type FloatLook =
  | 'damage'
  | 'critical'
  | 'school'
  | 'collateral'
  | 'heal'
  | 'attack'
  | 'blocked'
  | 'immune'
  | 'jianse1'
  | 'word'
  | 'uses'
  | 'bonus';

/** Where something comes from: a unit, or the frame of the player whose talent acts. */
export type Origin = Plant | MatchTalent;
export const isUnit = (from: Origin): from is Plant => 'plantType' in from;

/** How something is tossed up, before it dives at its target. */
export interface Toss {
  /** Seconds before it leaves. */
  delay: number;
  /** Pixels that it rises, and how far it goes to the right meanwhile, below 0 for the left. */
  height: number;
  aside: number;
  /** How far it leans, in degrees. */
  lean: number;
  /** Seconds in which it rises, hovers, draws back with a spin (0 for a straight dive), and dives. */
  rise: number;
  hovers: number;
  back: number;
  dive: number;
}

export interface Shot {
  /** The effect that flies, in the way that its row names; a star without one. */
  look?: EffectName;
  /** Seconds before it leaves. */
  delay?: number;
  /** Seconds of its flight, if these don't depend on the distance. */
  seconds?: number;
  /** It takes less than a third of the usual time, so that the player doesn't wait for many of them. */
  isHurried?: boolean;
  /** How far it rises above a straight line, if that doesn't depend on the distance. */
  height?: number;
  /** The sound that is heard as it leaves. */
  sound?: string | null;
}
/** The part of the usual time that a hurried shot takes. */
export const HURRY = 0.3;

export interface EffectPlace {
  /** The part of the unit where the effect is shown; its middle without one. */
  part?: 'body' | 'ground' | 'top';
  scale?: number;
  /** Shows the effect on each unit of a row instead: true for the player's row, false for the opponent's. */
  isLeft?: boolean;
}

/**
 * How a place of the shop changes: its numbers alone, with a beat, with a plant that has just come, or as its plant is
 * used up.
 */
export type ShopMotion = 'still' | 'pulse' | 'new' | 'usedUp';

/** Shows a battle. Everything takes as long as the stage says, and errors in the screen don't change the battle. */
export interface Screen {
  /** True at double speed or more. */
  isFast?(): boolean;
  skeleton(unit: Plant, animation: string, times: number, speed: number): void;
  clip(unit: Plant, clip: ClipName, speed: number): void;
  shot(from: Origin, to: Plant, seconds: number, shot: Shot): void;
  toss(from: Origin, to: Plant, look: EffectName, toss: Toss): void;
  effect(name: EffectName, at: Plant | null, seconds: number, place: EffectPlace): void;
  /** The number or word rises after `delay` seconds. A unit that is hurt flinches at once. */
  float(unit: Plant, look: FloatLook, value: number | string, delay: number): void;
  /** The unit eats this food, and glows. */
  eat(unit: Plant, food: FoodName, seconds: number): void;
  /** Shows a change of health and attack: gains rise from the unit's labels, losses fall. */
  labels(unit: Plant, hp: number, att: number): void;
  bounce(unit: Plant): void;
  drop(unit: Plant, x: number, delay: number): void;
  /** The unit moves to `x`, and rises by `height` on its way. */
  slide(unit: Plant, x: number, seconds: number, height: number): void;
  appear(unit: Plant, x: number): void;
  /** A helper flies onto the field, stays there for `seconds`, and flies back. */
  visit?(helper: Plant, seconds: number): void;
  /** Shows the unit's numbers, marks and states as they are now. */
  refresh(unit: Plant): void;
  vanish(unit: Plant, seconds: number): void;
  sound(name: string): void;
  shake(times: number): void;
  /** Counts a sum up on the screen for some seconds, and then says whether it is at most `most`. */
  judge?(total: number, most: number, seconds: number): void;
  /** Shows on cards what each of these units is given. */
  gifts?(units: readonly Plant[], hp: number, att: number, seconds: number): void;
  /** The unit has left the battle for good. */
  remove(unit: Plant): void;

  // Mostly seen in preparations

  shop?(place: number, motion: ShopMotion): void;
  /** A plant of the shop flows into a unit; the effect `mark` is seen on its card. */
  inhale?(place: number, to: Plant, seconds: number, mark?: EffectName): void;
  /** A unit throws a rope at a plant of the shop, which comes to it in pieces. */
  grab?(place: number, by: Plant, rope: number): void;
  /** The talent `by` sends something to a plant of the shop. */
  toOffer?(place: number, by: MatchTalent, seconds: number): void;
  /** The player can't touch anything for these seconds. */
  hold?(seconds: number): void;
  /** Refreshes, plants or foods have become free or cost again, or the talent `by` has changed the prices. */
  prices?(by: MatchTalent | null, seconds: number): void;
  /** Something flies from the player's talent to these foods of the shop, or to the refresh button without any. */
  toShop?(by: MatchTalent, foods: readonly number[], seconds: number): void;
  /** The player gets sunshine. It flies out of `from`, or out of the middle of the panel without one. */
  sunshine?(from: Origin | null, count: number, told?: string): void;
  /** A sun flies from a unit that was sold into the jar of the player's talent, which then shows what it holds. */
  toJar?(from: Plant, seconds: number): void;
  /** One of the player's remaining suns comes to a unit. */
  sunTo?(to: Plant, seconds: number): void;
  /** A can comes to its place, from whoever has made it. */
  can?(place: number, from: Origin | null, seconds: number): void;
  /** A blessing is new, or has fewer uses left; with none left it disappears. */
  card?(card: BuffCardData, isNew: boolean): void;
  /** The talent of a side's player acts; with 0 seconds, only the state that it shows has changed. */
  talent?(isLeft: boolean, seconds: number, look: EffectName): void;
  /** The head of a side's player begins to glow, or stops. */
  glow?(isLeft: boolean, isOn: boolean, seconds: number): void;
  /** A bag opens below the talent `by`, and closes after these seconds. */
  bag?(by: MatchTalent, opening: number, seconds: number): void;
  /** The unit flies into the bag of this talent. */
  swallow?(unit: Plant, by: MatchTalent, seconds: number): void;
  /** The bonds of a side's schools have been read anew; they stand in `trammelsDatas`. */
  trammels?(isLeft: boolean): void;
  /** A school's bond begins to strengthen its units. */
  bondBegins?(school: PlantCategories, isLeft: boolean): void;
  /** A school's bond reaches one of its units. */
  bond?(school: PlantCategories, to: Plant, seconds: number): void;
}

/**
 * Passes on to the screen, if there is one, what a battle has to show. Methods return how many seconds that takes, also
 * without a screen: `yield` the number to wait.
 */
export class Stage {
  private _screen: Screen | null = null;
  private _shownBy: Screen | null = null;

  /** Errors that the screen throws are reported, and don't reach the battle. */
  attach(screen: Screen | null): void {
    this._shownBy = screen;
    this._screen = screen && guard(screen);
  }
  /** Does nothing if another screen shows the battle by now. */
  detach(screen: Screen): void {
    if (this._shownBy === screen) this.attach(null);
  }

  /** Whether the battle is shown so fast that skills with many shots leave out what is seen of each. */
  get isFast(): boolean {
    return this._shownBy?.isFast?.() ?? false;
  }

  /**
   * Plays an animation of the unit's own, then the idle one again; after `die` the unit is gone. With `times` 0 the
   * animation never ends.
   */
  skeleton(unit: Plant, animation: string, times = 1, speed = 1): number {
    this._screen?.skeleton(unit, animation, times, speed);
    return (skeletonLength(animation) * times) / speed;
  }

  clip(unit: Plant, clip: ClipName, speed = 1): number {
    this._screen?.clip(unit, clip, speed);
    return CLIPS[clip] / speed;
  }

  shot(from: Origin, to: Plant, shot: Shot = {}): number {
    const { delay = 0, look } = shot;
    const pace = mustBeQuick(to) ? 2 : 1;
    const usual = isUnit(from) ? flightLength(from.x - to.x, pace, look && EFFECTS[look]) : TALENT_FLIGHT;
    const seconds = shot.seconds ?? usual * (shot.isHurried ? HURRY : 1);
    this._screen?.shot(from, to, seconds, shot);
    return delay + seconds;
  }

  toss(from: Origin, to: Plant, look: EffectName, toss: Toss): number {
    this._screen?.toss(from, to, look, toss);
    return toss.delay + toss.rise + toss.hovers + toss.back + toss.dive;
  }

  effect(name: EffectName, at: Plant | null, place: EffectPlace = {}): number {
    const { seconds } = EFFECTS[name];
    this._screen?.effect(name, at, seconds, place);
    return seconds;
  }

  float(unit: Plant, look: FloatLook, value: number | string = '', delay = 0): void {
    this._screen?.float(unit, look, value, delay);
  }

  eat(unit: Plant, food: FoodName): number {
    const { seconds } = EFFECTS.eatFoodEff;
    this._screen?.eat(unit, food, seconds);
    return seconds;
  }

  labels(unit: Plant, hp: number, att: number): number {
    if (hp === 0 && att === 0) return 0;
    this._screen?.labels(unit, hp, att);
    return mustBeQuick(unit) ? 0.35 : 0.7;
  }

  bounce(unit: Plant): number {
    this._screen?.bounce(unit);
    return 0.6;
  }

  drop(unit: Plant, x: number, delay: number): number {
    unit.x = x;
    this._screen?.drop(unit, x, delay);
    return delay + 0.5;
  }

  slide(unit: Plant, x: number, speed = SLIDE_SPEED, height = 0): number {
    const seconds = Math.abs(unit.x - x) / speed;
    unit.x = x;
    this._screen?.slide(unit, x, seconds, height);
    return seconds;
  }

  /** Returns the seconds until the helper is there. */
  visit(helper: Plant, seconds: number): number {
    this._screen?.visit?.(helper, seconds);
    return VISIT;
  }

  appear(unit: Plant, x: number): number {
    unit.x = x;
    this._screen?.appear(unit, x);
    return 0.6;
  }

  refresh(unit: Plant): void {
    this._screen?.refresh(unit);
  }

  vanish(unit: Plant, seconds: number): number {
    this._screen?.vanish(unit, seconds);
    return seconds;
  }

  sound(name: string): void {
    this._screen?.sound(name);
  }

  shake(times = 1): void {
    this._screen?.shake(times);
  }

  /** The verdict comes after these seconds. It can be read while the fight goes on. */
  judge(total: number, most: number, seconds: number): number {
    this._screen?.judge?.(total, most, seconds);
    return seconds;
  }

  gifts(units: readonly Plant[], hp: number, att: number, speed = 1): number {
    const seconds = GIFTS / speed;
    this._screen?.gifts?.(units, hp, att, seconds);
    return seconds;
  }

  remove(unit: Plant): void {
    this._screen?.remove(unit);
  }

  shop(place: number, motion: ShopMotion = 'still'): void {
    this._screen?.shop?.(place, motion);
  }

  hold(seconds: number): void {
    this._screen?.hold?.(seconds);
  }

  prices(by: MatchTalent | null = null): number {
    const seconds = by ? 0.6 : 0;
    this._screen?.prices?.(by, seconds);
    return seconds;
  }

  /** What has flown to the shop is seen there for a moment. */
  toShop(by: MatchTalent, foods: readonly number[] = []): number {
    this._screen?.toShop?.(by, foods, TALENT_FLIGHT);
    return TALENT_FLIGHT + 0.6;
  }

  inhale(place: number, to: Plant, { speed = 1, mark }: { speed?: number; mark?: EffectName } = {}): number {
    const seconds = 0.8 / speed;
    this._screen?.inhale?.(place, to, seconds, mark);
    return seconds;
  }

  /** Returns the seconds until the first piece of the plant arrives. */
  grab(place: number, by: Plant, speed = 1): number {
    const rope = GRAB.rope / speed;
    this._screen?.grab?.(place, by, rope);
    return GRAB.aim + rope + GRAB.back;
  }

  toOffer(place: number, by: MatchTalent): number {
    this._screen?.toOffer?.(place, by, TALENT_FLIGHT);
    return TALENT_FLIGHT;
  }

  sunshine(from: Origin | null, count: number, told?: string): number {
    this._screen?.sunshine?.(from, count, told);
    if (!from || !isUnit(from)) return 0.3 + 0.12 * count;
    // Ranked rooms only show a message.
    return mustBeQuick(from) ? 0 : 0.3 * count;
  }

  toJar(from: Plant): void {
    this._screen?.toJar?.(from, TALENT_FLIGHT);
  }

  sunTo(to: Plant): number {
    const { seconds } = EFFECTS.sunEff;
    this._screen?.sunTo?.(to, seconds);
    return seconds;
  }

  can(place: number, from: Origin | null = null): number {
    const seconds = from ? 0.6 : 0;
    this._screen?.can?.(place, from, seconds);
    return seconds;
  }

  card(card: BuffCardData, isNew: boolean): void {
    this._screen?.card?.(card, isNew);
  }

  talent(isLeft: boolean, seconds = 0.6, look: EffectName = 'talentEff'): number {
    this._screen?.talent?.(isLeft, seconds, look);
    return seconds;
  }

  glow(isLeft: boolean, isOn: boolean): number {
    const seconds = 0.3;
    this._screen?.glow?.(isLeft, isOn, seconds);
    return seconds;
  }

  /** Returns the seconds until the bag is open; it stays for `seconds` more. */
  bag(by: MatchTalent, seconds: number): number {
    const opening = 1;
    this._screen?.bag?.(by, opening, seconds);
    return opening;
  }
  swallow(unit: Plant, by: MatchTalent, seconds: number): number {
    this._screen?.swallow?.(unit, by, seconds);
    return seconds;
  }

  trammels(isLeft: boolean): void {
    this._screen?.trammels?.(isLeft);
  }

  bondBegins(school: PlantCategories, isLeft: boolean): void {
    this.sound(`fruit/trammels_${school}`);
    this._screen?.bondBegins?.(school, isLeft);
  }

  bond(school: PlantCategories, to: Plant): number {
    const seconds = 0.5;
    this._screen?.bond?.(school, to, seconds);
    return seconds;
  }
}

/** Seconds in which something flies from a talent to its goal. */
export const TALENT_FLIGHT = 0.5;

/** In ranked rooms everybody waits for the longest fight. */
const mustBeQuick = ({ battle }: Plant): boolean => battle.mode === GAMEMODE.pvp;

type Call = (...values: unknown[]) => void;

function guard(screen: Screen): Screen {
  const guarded = new Map<string | symbol, Call>();
  return new Proxy(screen, {
    get(target, name) {
      let call = guarded.get(name);
      if (!call) {
        call = (...values) => {
          try {
            (target as unknown as Record<string | symbol, Call>)[name]?.(...values);
          } catch (error) {
            reportError(error, `the screen of a battle: ${String(name)}`);
          }
        };
        guarded.set(name, call);
      }
      return call;
    },
  });
}
