import { type Aim, KePlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows when a team-mate loses its shell in a fight. */
export class nut extends named(KePlant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneLoseGuoKe];

  override plan(): Plan | null {
    return this.isDie || !this.battle.getIsOnFight() ? null : { targets: [this], ...this.s };
  }

  override *perform({ hp, att }: Aim): Steps {
    this.sound('fruit/nut');
    yield this.playSkillSkeAni();
    yield this.gain(hp, att);
  }
}
