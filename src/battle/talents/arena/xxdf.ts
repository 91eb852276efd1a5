import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { partOf } from '../partOf';
import { FightTalent } from './FightTalent';

/** An enemy loses a part of its strength, and a unit of the own row gains it. */
export class xxdf extends FightTalent {
  static override readonly deed = 'starsucking_spell';

  override plan(): TalentPlan | null {
    const { battle, isLeft, numbers } = this;
    const [percent = 0] = numbers;
    const [taker] = battle.getRandomPlant(1, { isLeft });
    const [giver] = battle.getRandomPlant(1, { isLeft: !isLeft });
    if (!taker || !giver) return null;
    return { targets: [taker, giver], ...partOf(giver, percent) };
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    const takers = targets.filter((target) => target.isLeft === unit.isLeft);
    for (const giver of targets.filter((target) => !takers.includes(target))) {
      yield giver.gain(-hp, -att);
      yield giver.shoot(takers, (taker) => taker.gain(hp, att), { look: 'talentSoulEff' });
    }
  }
}
