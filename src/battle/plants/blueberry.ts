import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Throws berries at other fruits before a fight. */
export class blueberry extends named(Plant, ['count', 'att']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    const { att, count } = this.s;
    return { targets: this.randomMates(count, (unit) => unit.isCategories(PlantCategories.Guo)), att };
  }

  /** Each berry is told as a gain of its own, for units whose skills answer gains. */
  override *perform({ targets, att }: Aim): Steps {
    for (const target of targets) this.onPlantCategoriesAdd({ hp: 0, att }, this, false, [target]);
    const land = (target: Plant): number => target.gain(0, att, 'buffData', 'blueberryEff');
    yield this.shoot(targets, land, {
      look: 'blueberryEff',
      delay: 0,
      gap: 0.05,
      sound: 'fruit/blueberry_1',
      landing: 'game/blueberry_2',
    });
  }
}
