import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens team-mates that eat a can. */
export class dacong extends named(Plant, ['att', 'hp', 'uses']) {
  override skillTime = [SkillTime.TeamOneEatGT];

  override plan({ trigger }: SkillCall): Plan | null {
    return trigger && this.takeUse() ? { targets: [trigger], hp: this.s.hp, att: this.s.att } : null;
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/dacong');
    yield this.strengthen(aim, 'dacongEff', { pose: 'skill', delay: 0.6 });
  }
}
