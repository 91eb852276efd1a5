import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows before a fight if any sunshine is left over. */
export class jtg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    return this.battle.world.run.getJBNum() > 0 ? { targets: [this], ...this.s } : null;
  }

  override *perform(aim: Aim): Steps {
    const { battle } = this;
    this.sound('fruit/sun');
    // In matches between players the others wait for the row, so the long animation is left out.
    if (battle.isFightFromServer()) this.effect('sunEff');
    else yield battle.stage.sunTo(this) / 2;
    yield* this.grow(aim);
  }
}
