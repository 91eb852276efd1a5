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
    yield unit.together(targets, (target) => this._strike(unit, target, harm));
  }
  private *_strike(unit: Plant, target: Plant, harm: number): Steps {
    yield this.battle.stage.effect('talentBoltEff', target);
    yield* this.hit(unit, target, harm);
  }
}
