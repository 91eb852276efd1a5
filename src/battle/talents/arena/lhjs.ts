import { shootAt } from '#src/battle/units/reaching';
import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { partOf } from '../partOf';
import { FightTalent } from './FightTalent';

/** A unit gives its strength away; its team-mates get a part of it each. */
export class lhjs extends FightTalent {
  static override readonly deed = 'soul_sacrifice';

  override plan(): TalentPlan | null {
    const [percent = 0] = this.numbers;
    const [unit] = this.battle.getRandomPlant(1, { isLeft: this.isLeft });
    if (!unit) return null;
    return { unit, targets: unit.mates(), ...partOf(unit, percent) };
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    this.playSound();
    yield this.reach(unit);
    unit.effect('talentSoulEff');
    unit.addTempData(1 - unit.getHp(), 1 - unit.getAtt());
    const souls = { look: 'talentSoulEff', delay: 0, gap: 0, seconds: 1 } as const;
    yield shootAt(unit, targets, (target) => target.gain(hp, att), souls);
  }
}
