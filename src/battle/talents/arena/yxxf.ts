import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { TalentPlan } from '../MatchTalent';
import { ArenaTalent } from './ArenaTalent';

/** Some of the others change places. */
export class yxxf extends ArenaTalent {
  static override readonly deed = 'move_trick';

  override plan(): TalentPlan | null {
    const [count = 2] = this.numbers;
    const targets = this.battle.getRandomPlant(count, { isLeft: !this.isLeft });
    const places = targets.map((target) => target.place);
    return targets.length > 1 ? { targets, each: [...places.slice(1), places[0]!] } : null;
  }
  override *perform(_unit: Plant, { each, targets }: Aim): Steps {
    const [first] = targets;
    if (!first) return;
    this.battle.side(first.isLeft).moveInFight(targets, each);
    yield this.battle.closeUp(first.isLeft);
  }
}
