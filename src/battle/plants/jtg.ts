import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows before a fight in the sunshine that is left over. */
export class jtg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    return this.battle.world.run.getJBNum() > 0 ? { targets: [this], ...this.s } : null;
  }

  override *perform(aim: Aim): Steps {
    const { battle } = this;
    this.sound('fruit/sun');
    // Rooms wait for the row.
    if (battle.isFightFromServer()) this.effect('sunEff');
    else yield battle.stage.sunTo(this) / 2;
    yield* this.grow(aim);
  }
}
