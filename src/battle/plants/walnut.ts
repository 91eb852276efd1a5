import { walnutRune } from '#src/battle/runes/luckyRunes';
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
    const targets = Array.from({ length: passes }, pick).flat();
    return { targets, att, hp, each: targets.map(() => this.ownRune(walnutRune)?.times() ?? 1) };
  }

  override *perform({ each, targets, ...gain }: Aim): Steps {
    yield this.playFaGuangAni();
    const shot = { pose: 'skill', landing: 'fruit/walnut', look: 'walnutEff' } as const;
    yield this.shoot(targets, (target, i) => target.gainTimes(each[i] || 1, gain, 'walnutEff'), shot);
  }
}
