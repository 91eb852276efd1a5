import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { type Aim, aimOf, type Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { WornRune } from '#src/battle/units/records';
import type { SkillTime } from '#src/enums/skill';
import type { RuneLevelRow, RuneRow } from '#src/tables/rows/runes';

/** A rune that a unit wears. All of them strengthen their wearer; most do no more than that. */
export class Rune {
  /** The moments at which it acts by itself. */
  readonly skillTime: readonly SkillTime[] = [];
  /** True for a rune that is made for this kind of plant alone, whose skill asks for it. */
  readonly isExclusiveRune: boolean = false;
  /** Tries left until its chance comes true, for runes with a `random` number. */
  randomCount = 0;
  /** The numbers of its text, in turn. */
  readonly numbers: readonly number[];

  constructor(
    readonly plant: Plant,
    readonly runeData: WornRune,
    readonly config: RuneRow,
    readonly skillConfig: RuneLevelRow,
  ) {
    const { skillNum } = skillConfig;
    this.numbers = skillNum ? skillNum.split('|').map(Number) : [];
  }

  /** Decides what it does at one of its moments, without waiting; null for nothing. */
  plan(_event: BattleEvent): Plan | null {
    return null;
  }
  *perform(_aim: Aim): Steps {}

  *launchingSkills(event: BattleEvent): Steps {
    const plan = this.plan(event);
    if (plan) yield* this.carryOut(plan);
  }
  /** Performs a plan. Does nothing while a fight is played back: its record says when the rune acts, and with what. */
  *carryOut(plan: Plan): Steps {
    const { plant, skillTime } = this;
    if (plant.battle.isPlayingBack()) return;
    const type = skillTime.length > 0 ? 'anger_power' : 'def_power_of_psychic';
    const over = plant.battle.recorder?.begin({ unit: plant, type, plan });
    yield* this.perform(aimOf(plan));
    over?.();
  }
}
