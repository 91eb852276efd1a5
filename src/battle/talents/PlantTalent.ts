import type { BattleEvent } from '#src/battle/core/events';
import type { Aim, Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { SkillTime } from '#src/enums/skill';

/** What makes a talent run, and with which numbers. */
export interface TalentCall {
  unit: Plant;
  event: BattleEvent;
  /** The event as the unit sees it, for example its own birth or that of a team-mate. */
  moment: SkillTime;
  /** True if the event is about the unit itself. */
  isOwn: boolean;
  /** The talent's numbers at its level. */
  numbers: readonly number[];
  /** The parts of `talentStr` that follow the kind. */
  mode: string;
  about: string;
}

/** What a kind of talent does at its moments. */
export interface PlantTalent {
  readonly moments: readonly SkillTime[];
  /**
   * Plans whom it reaches with what, in one go or in several. Undefined when nothing is left for `perform`: records of
   * fights don't tell what the talent has changed here.
   */
  launch(call: TalentCall): readonly Plan[] | undefined;
  /** Does what was planned, here or by a server. */
  perform?(unit: Plant, aim: Aim): void;
}
