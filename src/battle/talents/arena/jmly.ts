import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { TalentPlan } from '../MatchTalent';
import { ArenaTalent } from './ArenaTalent';

/** Strikes and silences some units of both rows, whatever guards them from silence. */
export class jmly extends ArenaTalent {
  static override readonly deed = 'forbidden_devil';

  override plan(): TalentPlan {
    const [count = 1, silenceRounds = 1, harm = 1] = this.numbers;
    const targets = [true, false].flatMap((isLeft) => this.battle.getRandomPlant(count, { isLeft }));
    return { targets, silenceRounds, harm };
  }
  override *perform(unit: Plant, { harm, silenceRounds, targets }: Aim): Steps {
    for (const target of targets) target.silenceRound = Math.max(target.silenceRound, silenceRounds);
    yield unit.together(targets, (target) => this.hit(unit, target, harm));
  }
}
