import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { TalentPlan } from '../MatchTalent';
import { RoomTalent } from './RoomTalent';

/** Lightning strikes some of the others. */
export class shanDianZhiWang extends RoomTalent {
  static override readonly deed = 'shanDianZhiWang';

  override plan(): TalentPlan {
    const [count = 1, harm = 1] = this.numbers;
    return { targets: this.battle.getRandomPlant(count, { isLeft: !this.isLeft }), harm };
  }
  override *perform(unit: Plant, { harm, targets }: Aim): Steps {
    yield unit.together(targets, (target) => this.hit(unit, target, harm));
  }
}
