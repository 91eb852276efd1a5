import { type Aim, DiaoLinPlant, named, type Plan, type Steps } from '#src/battle/units/kit';

/** Bursts against its neighbours when it dies. Its talent softens the blow for the one behind it. */
export class yingtao extends named(DiaoLinPlant, ['percent', 'most'], ['spared']) {
  override plan(): Plan {
    const { percent, most } = this.s;
    const { ahead = null, behind } = this;
    const front = ahead ?? this.foes()[0];
    const power = Math.ceil((this.getAtt() * percent) / 100);
    const spared = Math.ceil(power - (power * this.t.spared) / 100);
    const hits = [
      { target: behind, harm: spared },
      { target: front, harm: power },
    ].filter(({ target }) => target);
    return { targets: hits.map(({ target }) => target!), each: hits.map(({ harm }) => Math.min(most, harm)) };
  }

  override *perform({ targets, each }: Aim): Steps {
    this.sound('fruit/yingtao');
    yield this.wither(0.6);
    this.sound('fruit/throw');
    const hit = { isPlantSkill: false, look: 'ytEff' } as const;
    yield this.shoot(targets, (target, i) => this.strike(target, each[i]!, hit), {
      landing: 'fruit/boom',
      look: 'ytEff',
    });
  }
}
