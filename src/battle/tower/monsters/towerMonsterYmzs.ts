import { type Aim, named, type Plan, SkillTime, type Steps, ZombiePlant } from '#src/battle/units/kit';

/** Strikes all enemies whenever a team-mate has fought. */
export class towerMonsterYmzs extends named(ZombiePlant, ['harm']) {
  override skillTime = [SkillTime.TeamOneAttackOver];

  override plan(): Plan {
    return { targets: this.foes(), harm: this.s.harm };
  }
  override *perform({ harm, targets }: Aim): Steps {
    const { stage } = this.battle;
    this.playSkillSkeAni();
    yield 0.5;
    stage.effect('ghostAoe', null, { isLeft: !this.isLeft });
    yield 0.38;
    stage.shake();
    yield this.together(targets, (foe) => this.strike(foe, harm));
  }
}
