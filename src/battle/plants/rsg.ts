import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens whoever stands behind it when it is hurt. */
export class rsg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.SelfHunt];

  override plan(): Plan {
    const { behind } = this;
    return { targets: behind ? [behind] : [], ...this.s };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    this.playFaGuangAni();
    yield 0.3;
    this.sound('fruit/rsg');
    yield this.effect('rsgEff');
    yield this.shoot(targets, (target) => target.gain(hp, att), { look: 'rsgEff' });
  }
}
