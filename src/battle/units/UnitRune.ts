import type { BattleEvent } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import type { OwnedRune, RuneLevelRow, RuneRow } from '#src/battle/runes/rows';
import type { SkillTime } from '#src/enums/skill';

/** A rune that acts for the unit that wears it. */
export interface UnitRune {
  readonly runeData: OwnedRune;
  readonly config: RuneRow;
  readonly skillConfig: RuneLevelRow;
  readonly skillTime: readonly SkillTime[];
  /** Made for one kind alone. */
  readonly isExclusiveRune: boolean;
  /** Checks left until its chance comes true. */
  randomCount: number;
  launchingSkills(event: BattleEvent): Steps<unknown> | null;
}
