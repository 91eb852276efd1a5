import { type Aim, KePlant, named, type Plan, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens random shells of its row before a fight, more often when there are many. */
export class walnut extends named(KePlant, ['count', 'att', 'hp', 'more']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan {
    const { count, att, hp, more } = this.s;
    const { Ke } = PlantCategories;
    const passes = Math.floor((this.team(Ke).length - 1) / this.M) * more + 1;
    const pick = () =>
      this.battle.getRandomPlant(count, { self: this, withSelf: true, fits: (unit) => unit.isCategories(Ke) });
    return { targets: Array.from({ length: passes }, pick).flat(), att, hp };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    yield this.playFaGuangAni();
    const shot = { pose: 'skill', sound: 'fruit/walnut', look: 'walnutEff' } as const;
    yield this.shoot(targets, (target) => target.gain(hp, att, 'buffData', 'walnutEff'), shot);
  }
}
