import { type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { ChallengeBossPlant } from './ChallengeBossPlant';

const HARM = 1;

/** Sends a storm through the row, which takes little but breaks every shell. */
export class peakQualifierBoss extends ChallengeBossPlant {
  override skillTime = [SkillTime.GameBeginPre];

  override plan(): Plan {
    return { targets: this.foes(), harm: HARM };
  }
  override *perform({ targets, harm }: Required<Pick<Plan, 'targets' | 'harm'>>): Steps {
    yield* this.luncherLongJuanFeng(targets, harm);
  }
}
