import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows before a fight in the sunshine that is left over. */
export class jtg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    return this.battle.world.run.getJBNum() > 0 ? { targets: [this], ...this.s } : null;
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/sun');
    this.effect('sunEff');
    yield* this.grow(aim);
  }
}
