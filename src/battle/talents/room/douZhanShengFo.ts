import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Strengthens the foremost unit. */
export class douZhanShengFo extends RoomTalent {
  static override readonly deed = 'douZhanShengFo';

  override plan(): TalentPlan {
    const [att = 0, hp = 0] = this.numbers;
    return { targets: this.battle.getAlivePlants(this.isLeft).slice(0, 1), att, hp };
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    yield unit.together(targets, (target) => {
      this.battle.stage.effect('talentEff', target);
      return target.gain(hp, att);
    });
  }
}
