import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Shoots at random enemies when a team-mate dies. */
export class wandou extends named(Plant, ['harm']) {
  override skillTime = [SkillTime.TeamOneDie];

  override plan(): Plan | null {
    return this.isDie ? null : { targets: this.randomFoes(this.M), ...this.s };
  }

  override *perform(aim: Aim): Steps {
    yield this.volley(aim, 'wdEff', { delay: 0.1, landing: 'fruit/yanhua2' });
    yield 0.3;
  }

  /** What makes it tougher lasts for one fight. */
  override clearTempData(): void {
    this.setSelfHurtSubPercent(0);
    super.clearTempData();
  }
}
