import { ActionPlant, CanPlant, named, type Steps } from '#src/battle/units/kit';

/** Its cans teach vegetables to strike those behind their target. */
export class agave extends named(CanPlant, ['percent', 'count', 'less', 'most', 'att']) {
  override *perform(): Steps {
    this.playSkillSkeAni();
    yield 0.17;
    yield this.fillCan(ActionPlant.agave);
  }
}
