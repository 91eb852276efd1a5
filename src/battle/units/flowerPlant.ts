import type { SkillCall } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { Plant } from './Plant';

/** In a fight, flowers let whatever else is due at the same moment happen first. */
export abstract class flowerPlant extends Plant {
  override *launchingSkills(call: SkillCall): Steps {
    if (!this.battle.getIsOnBeiZhan()) yield 0;
    yield* super.launchingSkills(call);
  }
}
