import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { TalentPlan } from '../MatchTalent';
import { ArenaTalent } from './ArenaTalent';

/** What a unit of the others loses, one of the own row gains. */
export class xxdf extends ArenaTalent {
  static override readonly deed = 'starsucking_spell';

  override plan(): TalentPlan | null {
    const { battle, isLeft, numbers } = this;
    const [percent = 0] = numbers;
    const [taker] = battle.getRandomPlant(1, { isLeft });
    const [giver] = battle.getRandomPlant(1, { isLeft: !isLeft });
    if (!taker || !giver) return null;
    const share = (value: number): number => Math.floor((value * percent) / 100);
    return { targets: [taker, giver], hp: share(giver.getHp()), att: share(giver.getAtt()) };
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    const sign = (target: Plant): number => (target.isLeft === unit.isLeft ? 1 : -1);
    yield unit.together(targets, (target) => target.gain(sign(target) * hp, sign(target) * att));
  }
}
