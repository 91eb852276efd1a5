import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Its talent may bring sunshine when it is sold. */
export class apple extends named(Plant, [], ['chance', 'sunshine']) {
  override skillTime = [SkillTime.Sell];

  override plan(): Plan | null {
    const { chance, sunshine } = this.t;
    const isLucky = 100 * this.battle.world.random() < chance;
    return isLucky ? { targets: [this], times: sunshine } : null;
  }

  override *perform({ times }: Aim): Steps {
    this.effect('tf_pingguo');
    yield this.giveSunshine(times, '卖出获得');
  }
}
