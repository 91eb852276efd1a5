import { type Aim, KePlant, named, type Plan, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** When it dies, gives shells to team-mates that have none. */
export class jianguo extends named(KePlant, ['att']) {
  override skillTime = [SkillTime.SelfDie];

  override isDiaoLinPlant(): boolean {
    return true;
  }

  override plan(): Plan {
    return { targets: this.randomMates(this.M, (unit) => !unit.isHaveGuoKeBuff()), ...this.s };
  }

  override *perform({ targets, att }: Aim): Steps {
    yield this.wither(0.8);
    const land = (target: Plant): number => Math.max(target.addGuoKeBuff(), target.gain(0, att)) + 0.5;
    yield this.shoot(targets, land, { look: 'longanEff' });
  }
}
