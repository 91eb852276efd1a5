import type { BattleEvent } from '#src/battle/core/events';
import type { Aim, Plan } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { SkillTime } from '#src/enums/skill';

/** Why a talent runs. */
export interface TalentCall {
  unit: Plant;
  event: BattleEvent;
  /** As the unit sees it: its own birth, or that of a team-mate. */
  moment: SkillTime;
  /** The event is about the unit itself. */
  isOwn: boolean;
  /** Those of its level. */
  numbers: readonly number[];
  /** What its text says behind the kind. */
  mode: string;
  about: string;
}

/** What a kind of talent does at its moments. */
export interface PlantTalent {
  readonly moments: readonly SkillTime[];
  /** Whom it reaches with what, in one go or in several; without a plan it changes what no record of a fight tells. */
  launch(call: TalentCall): readonly Plan[] | undefined;
  /** Does what was planned, here or by a server. */
  perform?(unit: Plant, aim: Aim): void;
}
