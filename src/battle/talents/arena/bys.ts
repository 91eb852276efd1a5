import type { TalentPlan } from '../kit';
import { Exchange } from './Exchange';

/** Turns one of the others into a lamb. */
export class bys extends Exchange {
  static override readonly deed = 'polymorph';

  override plan(): TalentPlan | null {
    const [att = 0, hp = 0] = this.numbers;
    const [target] = this.battle.getRandomPlant(1, { isLeft: !this.isLeft });
    if (!target) return null;
    return { targets: [target], index: target.place, summons: [{ name: 'xmy', baseData: { hp, att } }] };
  }
}
