import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import type { Plan } from './Plan';
import { Plant } from './Plant';

/**
 * A plant that fills a can when it is bought, whenever it takes in a copy, and before each preparation. The can has the
 * plant's numbers.
 */
export abstract class CanPlant extends Plant {
  override skillTime = [SkillTime.Buy, SkillTime.BeginBeiZhan, SkillTime.SelfHeCheng];

  override plan(): Plan {
    return { targets: [this] };
  }

  override *perform(): Steps {
    yield this.playFaGuangAni();
    yield this.fillCan(this.getCopyActionType());
  }
}
