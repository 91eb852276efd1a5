import type { Aim, Plant, Steps } from '../kit';
import { FightTalent } from './FightTalent';

/** Seconds for which the place of a unit that has gone stays empty. */
export const EMPTY = 0.5;

/** Some enemies go, and another unit comes in their place. */
export abstract class Exchange extends FightTalent {
  /** Lets the enemies go. */
  protected abstract remove(targets: readonly Plant[]): Steps;

  override *perform(unit: Plant, { index, summons, targets }: Aim): Steps {
    yield* this.remove(targets);
    yield EMPTY;
    // Records tell a summons by the unit through which it comes.
    yield* unit.ZhaoHuan(index, summons, { isLeft: !unit.isLeft, staysWhole: true });
  }
}
