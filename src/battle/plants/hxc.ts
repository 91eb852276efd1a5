import { type Aim, flowerPlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens the unit ahead of it when that attacks. */
export class hxc extends named(flowerPlant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneAttack];
  override followsAhead = true;

  override plan({ trigger }: SkillCall): Plan | null {
    return trigger && !trigger.isDie ? { targets: [trigger], ...this.s } : null;
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    this.sound('fruit/hxc');
    yield this.playFaGuangAni();
    yield this.shoot(targets, (target) => target.gain(hp, att, 'tempData', 'hxcEff'), {
      pose: 'skill',
      way: 'line',
      look: 'hxcEff',
      landing: 'fruit/gain',
    });
  }
}
