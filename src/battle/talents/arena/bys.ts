import type { Plant, Steps, TalentPlan } from '../kit';
import { partOf } from '../partOf';
import { Exchange } from './Exchange';

/** Turns an enemy into a lamb that is about as strong. */
export class bys extends Exchange {
  static override readonly deed = 'polymorph';

  override plan(): TalentPlan | null {
    const [percent = 0] = this.numbers;
    const [target] = this.battle.getRandomPlant(1, { isLeft: !this.isLeft });
    if (!target) return null;
    const baseData = partOf(target, percent, 1);
    return { targets: [target], index: target.place, summons: [{ name: 'xmy', baseData }] };
  }
  protected override *remove(targets: readonly Plant[]): Steps {
    for (const target of targets) {
      yield this.reach(target);
      yield* this.takeAway(target);
    }
    this.playSound();
  }
}
