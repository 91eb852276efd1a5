import type { Steps } from '#src/battle/core/steps';
import type { Plant } from './Plant';
import { topic } from './topic';

/** What others of the row do for a unit's skill. In computed fights all of it stands in the record. */
export const helped = topic({
  /** Does the black rose let a death skill run once more? The rearmost one is asked. */
  *checkDiaoLinLunchTime(repeatIdx: number): Steps<boolean> {
    if (this.battle.isPlayingBack()) return false;
    const rose = this.team().findLast((unit) => unit.grantRepeat && !unit.isHaveSilence());
    return rose ? yield* rose.grantRepeat!(repeatIdx) : false;
  },

  /**
   * Units with `followsAhead` only answer attacks of the unit directly ahead. True if this attack counts: the foremost
   * three-leaf plant may let attacks of other units count, too.
   */
  *checkSYCLunch(attacker: Plant | null): Steps<boolean> {
    if (!attacker || attacker === this.ahead) return attacker !== null;
    const clover = this.team().find((unit) => unit.bless);
    return clover && !clover.isHaveSilence() ? yield* clover.bless!(this, attacker) : false;
  },
});
