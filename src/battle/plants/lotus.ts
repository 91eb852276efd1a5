import { type Aim, flowerPlant, named, type Plan, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** After its own attack all other flowers of its row grow for good. */
export class lotus extends named(flowerPlant, ['att', 'hp', 'times']) {
  override skillTime = [SkillTime.AttackOver];

  override plan(): Plan | null {
    const { att, hp, times } = this.s;
    if (this._skillTimes >= times) return null;
    const targets = this.mates(PlantCategories.Flower);
    if (targets.length > 0) this._skillTimes++;
    return { targets, hp, att };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    this.sound('fruit/lutos');
    yield this.playFaGuangAni();
    yield this.together(targets, function* (flower) {
      yield flower.effect('lotusEff');
      yield flower.gain(hp, att, 'buffData');
    });
  }
}
