import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { calculateDecimal } from '#src/battle/units/calculateDecimal';
import type { Aim, Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { SkillTime } from '#src/enums/skill';
import { OrangeRune } from './OrangeRune';

interface Echoing extends Plant {
  /** What its strike at the beginning of this fight has taken from each enemy. */
  firstHarm: number;
  strikeAll(aim: Aim): Steps;
}

/** When its wearer attacks, may repeat a part of the wearer's first strike in this fight, on all enemies. */
abstract class EchoRune extends OrangeRune {
  declare readonly plant: Echoing;
  override readonly skillTime = [SkillTime.Attack];

  override plan(event: BattleEvent): Plan | null {
    if (event.plant !== this.plant) return null;
    const [chance = 0, percent = 0] = this.numbers;
    const harm = calculateDecimal((this.plant.firstHarm * percent) / 100);
    const targets = this.plant.foes();
    return harm > 0 && targets.length > 0 && this.checkProbability(chance) ? { targets, harm } : null;
  }
  override *perform(aim: Aim): Steps {
    yield* this.plant.strikeAll(aim);
  }
}

export class boatfruitedRune extends EchoRune {}

/** Only works at its wearer's first attack in a fight. The wearer's skill asks it, since a zombie comes after it. */
export class burnfruitsRune extends EchoRune {
  override readonly skillTime: SkillTime[] = [];

  override plan(event: BattleEvent): Plan | null {
    const plan = super.plan(event);
    this.plant.firstHarm = 0;
    return plan;
  }
}
