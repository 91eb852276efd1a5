import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Lightning strikes some enemies. */
export class shanDianZhiWang extends RoomTalent {
  static override readonly deed = 'shanDianZhiWang';

  override plan(): TalentPlan {
    const [count = 0, harm = 0] = this.numbers;
    return { targets: this.battle.getRandomPlant(count, { isLeft: !this.isLeft }), harm };
  }
  override *perform(unit: Plant, { harm, targets }: Aim): Steps {
    yield this.send(targets, (target) => this.hit(unit, target, harm), { look: 'talentBoltEff', delay: 0, gap: 0 });
  }
}
