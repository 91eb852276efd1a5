import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { TalentPlan } from '../MatchTalent';
import { RoomTalent } from './RoomTalent';

/** Strengthens some units for the fight. */
export abstract class Booster extends RoomTalent {
  override plan(): TalentPlan {
    const [count = 1, att = 1, hp = 1] = this.numbers;
    return { targets: this.battle.getRandomPlant(count, { isLeft: this.isLeft }), att, hp };
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    yield unit.together(targets, (target) => target.gain(hp, att));
  }
}
