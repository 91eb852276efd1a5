import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Throws berries at other fruits before a fight. */
export class blueberry extends named(Plant, ['count', 'att']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    const { att, count } = this.s;
    return { targets: this.randomMates(count, (unit) => unit.isCategories(PlantCategories.Guo)), att };
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/blueberry_1');
    yield this.strengthen(aim, 'blueberryEff', { look: 'blueberryEff', delay: 0.1 });
  }
}
