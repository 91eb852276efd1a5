import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows with every can that its row eats. */
export class Rluobo extends named(Plant, ['hp', 'att', 'uses']) {
  override skillTime = [SkillTime.SelfEatGT, SkillTime.TeamOneEatGT];

  override plan(): Plan | null {
    return this.takeUse() ? { targets: [this], hp: this.s.hp, att: this.s.att } : null;
  }

  override *perform({ hp, att }: Aim): Steps {
    this.sound('fruit/xishou');
    yield this.playSkillSkeAni();
    this.sound('fruit/gain');
    this.gain(hp, att, 'buffData');
  }
}
