import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { ArenaTalent } from './ArenaTalent';

/** Some of the others go, and somebody comes in their place. */
export abstract class Exchange extends ArenaTalent {
  override *perform(unit: Plant, { index, summons, targets }: Aim): Steps {
    for (const target of targets) yield* this.takeAway(target);
    // Records tell a summons by the unit through which it comes.
    yield* unit.ZhaoHuan(index, summons, { isLeft: !unit.isLeft, staysWhole: true });
  }
}
