import type { TalentPlan } from '../kit';
import { Booster } from './Booster';

/** Strengthens the foremost unit. */
export class douZhanShengFo extends Booster {
  static override readonly deed = 'douZhanShengFo';

  override plan(): TalentPlan {
    const [att = 0, hp = 0] = this.numbers;
    return { targets: this.battle.getAlivePlants(this.isLeft).slice(0, 1), att, hp };
  }
}
