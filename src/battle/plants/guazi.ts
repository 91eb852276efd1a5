import { type Aim, KePlant, named, type Plan, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Leaves a part of its strength to another shell when it is sold. */
export class guazi extends named(KePlant, ['percent']) {
  override skillTime = [SkillTime.Sell];

  override plan(): Plan {
    const { hp, att } = this.getBasicHpAndAtt();
    const part = (value: number): number => Math.ceil((value * this.s.percent) / 100);
    const targets = this.randomMates(1, (unit) => unit.isCategories(PlantCategories.Ke));
    return { targets, hp: part(hp), att: part(att) };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    yield this.shoot(targets, (target) => target.gain(hp, att, 'buffData', 'guaziEff'), { look: 'guaziEff' });
  }
}
