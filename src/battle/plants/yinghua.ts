import { type Aim, flowerPlant, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows whenever a team-mate dies. */
export class yinghua extends named(flowerPlant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneDie];
  override plantSound = 'fruit/yinghua';

  override plan(): Plan | null {
    return this.isDie ? null : { targets: [this], ...this.s };
  }

  override *perform({ hp, att }: Aim): Steps {
    yield this.playSkillSkeAni();
    this.sound('game/addBuff');
    yield this.gain(hp, att);
  }
}
