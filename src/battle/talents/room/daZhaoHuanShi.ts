import type { TalentPlan } from '../kit';
import { Booster } from './Booster';

/** Strengthens some units of the row. */
export class daZhaoHuanShi extends Booster {
  static override readonly deed = 'grand_summon';

  override plan(): TalentPlan {
    const [count = 0, att = 0, hp = 0] = this.numbers;
    return { targets: this.battle.getRandomPlant(count, { isLeft: this.isLeft }), att, hp };
  }
}
