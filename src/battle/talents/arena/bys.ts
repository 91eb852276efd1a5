import type { TalentPlan } from '../MatchTalent';
import { Exchange } from './Exchange';

/** Turns one of the others into a lamb. */
export class bys extends Exchange {
  static override readonly deed = 'polymorph';

  override plan(): TalentPlan | null {
    const [att = 1, hp = 1] = this.numbers;
    const [target] = this.battle.getRandomPlant(1, { isLeft: !this.isLeft });
    if (!target) return null;
    return { targets: [target], index: target.place, summons: [{ name: 'xmy', baseData: { hp, att } }] };
  }
}
