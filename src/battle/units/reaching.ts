import { HURRY, type Origin, type Shot } from '#src/battle/core/Stage';
import type { Steps, Wait } from '#src/battle/core/steps';
import { randomList } from '#src/framework/data/random';
import type { EffectName } from './effects';
import type { Aim } from './Plan';
import type { Plant } from './Plant';
import { topic } from './topic';

/** Seconds until a unit falls that has burned to death. */
const BURNING = 1;
/** Seconds from the beginning of a fiery breath to its fire. */
const FIRE_COMES = 0.75;

/** What happens to one unit that a skill reaches: steps, a wait, or something that nobody waits for. */
export type Reach = (unit: Plant, i: number) => Steps<unknown> | Wait | undefined;

export interface Shots extends Omit<Shot, 'look'> {
  /** What flies; of several effects, each shot is one at random. */
  look?: EffectName | readonly EffectName[];
  /** Seconds between two shots; 0 lets all of them leave at once. */
  gap?: number;
}

export interface Throw extends Shots {
  /** The thrower's animation, which also makes it bounce; null for none. */
  pose?: string | null;
  /** The sound that is heard where it lands, in place of the usual one. */
  landing?: string;
}

/** Shoots at the units, as a rule one after the other. `land` is called for each one that its shot has reached. */
export function shootAt(from: Origin, units: readonly Plant[], land: Reach, shots: Shots = {}): Wait {
  const { clock, stage, world } = from.battle;
  const { delay = 0.3, gap = 0.2, look: looks, ...shot } = shots;
  const rate = shot.isHurried ? HURRY : 1;
  const fly = function* (unit: Plant, i: number): Steps {
    const look = typeof looks === 'object' ? randomList(looks, world.random) : looks;
    yield stage.shot(from, unit, { ...shot, look, delay: (delay + gap * i) * rate });
    if (unit.isValid) yield* steps(land, unit, i);
  };
  return clock.all(units.map(fly));
}

function* steps(reach: Reach, unit: Plant, i: number, delay = 0): Steps {
  if (delay > 0) yield delay;
  const wait = reach(unit, i) ?? 0;
  if (typeof wait === 'object') yield* wait;
  else yield wait;
}

/** How a skill reaches other units. */
export const reaching = topic({
  /** Throws something at each of the units; `land` says what comes of it. */
  shoot(units: readonly Plant[], land: Reach, { pose = 'faguang', landing, ...shot }: Throw = {}): Wait {
    if (pose && !this.isDie) {
      this.battle.stage.skeleton(this, pose);
      this.battle.stage.bounce(this);
    }
    const arrive: Reach = (unit, i) => {
      this.sound(landing ?? (unit.isLeft === this.isLeft ? 'game/addBuff' : 'game/addedeff'));
      return land(unit, i);
    };
    return shootAt(this, units, arrive, { sound: 'game/shotEff', ...shot });
  },

  /**
   * Strikes all units with one thing that flies on from each of them to the next, without waiting for the struck. Its
   * hits count as no plant's skill, and nobody counts as hurt by them.
   */
  strikeAlong(units: readonly Plant[], harm: number, look: EffectName, delay = 0): Wait {
    let arrival = delay;
    return this.together(units, (unit, i) => {
      arrival = this.battle.stage.shot(units[i - 1] ?? this, unit, { look, delay: arrival });
      return this._strikeAt(arrival, unit, harm, look);
    });
  },
  *_strikeAt(seconds: number, unit: Plant, harm: number, look: EffectName): Steps {
    yield seconds;
    yield* this.strike(unit, harm, { look, isPlantSkill: false, tellsHurt: false });
  },

  /** Shoots at all targets of the plan, with its damage. */
  volley({ targets, harm }: Aim, look: EffectName, shot?: Throw): Wait {
    return this.shoot(targets, (target) => this.strike(target, harm, { look }), { pose: 'skill', look, ...shot });
  },

  /** Flies up and breathes fire on the other row. */
  *breatheFire(look: EffectName): Steps {
    const { stage } = this.battle;
    yield this.playFaGuangAni();
    stage.clip(this, 'hover');
    yield 0.5;
    this.sound('game/fire');
    const seconds = this.playSkillSkeAni();
    yield FIRE_COMES;
    stage.effect(look, null, { isLeft: !this.isLeft });
    yield seconds - FIRE_COMES;
  },
  /** Burns each target of the plan. Whoever dies of it falls a little later. */
  burn({ each, targets }: Aim): Wait {
    return this.together(targets, (target, i) => this._burn(target, each[i]!));
  },
  *_burn(target: Plant, harm: number): Steps {
    if (!target.isValid || target.isDie) return;
    const hit = target.skillAttPlantTemp(this, -harm, 0, { isPlantSkill: true });
    yield hit.hasDied ? BURNING : hit.seconds;
    if (hit.hasDied) yield* target.chuSi(this);
  },

  /** Throws the plan's gain to all its targets. It stays for the run, and skills of other units may answer it. */
  strengthen({ targets, hp, att }: Aim, look?: EffectName, shot?: Throw): Wait {
    this.onPlantCategoriesAdd({ hp, att }, this, false, targets);
    return this.shoot(targets, (target) => target.gain(hp, att, 'buffData', look), { look, ...shot });
  },
  /** Gives the plan's gain to the unit itself, for the run. */
  *grow({ hp, att }: Aim, speed = 1): Steps {
    yield this.playSkillSkeAni('skill', speed);
    this.sound('fruit/gain');
    this.onPlantCategoriesAdd({ hp, att }, this, false, [this]);
    yield this.gain(hp, att, 'buffData');
  },

  /** Lets something happen to all of the units: at the same time, or to each of them `gap` seconds after the last. */
  together(units: readonly Plant[], reach: Reach, gap = 0): Wait {
    return this.battle.clock.all(units.map((unit, i) => steps(reach, unit, i, gap * i)));
  },
});
