import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strikes back at random enemies when it is hurt. */
export class jzg extends named(Plant, ['harm']) {
  override skillTime = [SkillTime.SelfHunt];

  override plan(): Plan {
    return { targets: this.randomFoes(this.M), ...this.s };
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/hit');
    const land = function* (this: jzg, target: Plant): Steps {
      yield target.effect('jzgEff');
      yield* this.strike(target, aim.harm);
    };
    yield this.shoot(aim.targets, land.bind(this), { pose: 'skill', look: 'jzgEff', sound: null });
  }
}
