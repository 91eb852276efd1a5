import { type Aim, flowerPlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** Its seeds strengthen random team-mates when it dies. */
export class pugongying extends named(flowerPlant, ['att', 'hp']) {
  override skillTime = [SkillTime.SelfDie];
  override actsAlone = true;

  override isDiaoLinPlant(): boolean {
    return true;
  }

  override plan(): Plan {
    return { targets: this.randomMates(this.M), ...this.s };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    if (targets.length === 0) {
      yield* this.playDiaoLinAni(false);
      return;
    }
    yield this.wither(0.8);
    this.sound('fruit/pgy');
    yield this.shoot(targets, (target) => target.gain(hp, att, 'tempData', 'pgyEff'), {
      look: 'pgyEff',
      landing: 'fruit/gain',
    });
  }
}
