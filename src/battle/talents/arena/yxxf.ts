import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { FightTalent } from './FightTalent';

/** Some enemies change places. */
export class yxxf extends FightTalent {
  static override readonly deed = 'move_trick';

  override plan(): TalentPlan | null {
    const [count = 0] = this.numbers;
    const targets = this.battle.getRandomPlant(count, { isLeft: !this.isLeft });
    const places = targets.map((target) => target.place);
    return targets.length > 1 ? { targets, each: [...places.slice(1), places[0]!] } : null;
  }
  override *perform(_unit: Plant, { each, targets }: Aim): Steps {
    const [first] = targets;
    if (!first) return;
    yield this.send(targets, () => 0, { look: 'dieSmokeEff', delay: 0 });
    this.battle.side(first.isLeft).moveInFight(targets, each);
    yield this.battle.closeUp(first.isLeft);
  }
}
