import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens whoever joins its row. */
export class hg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneBorn];

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger || trigger.isDie || trigger.isLeft !== this.isLeft) return null;
    return { targets: [trigger], ...this.s };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    yield this.shoot(targets, (target) => target.gain(hp, att, 'tempData', 'hgEff'), { look: 'hgEff' });
  }
}
