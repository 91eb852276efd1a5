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
    return { targets, att, hp, times: passes, each: targets.map(() => this.ownRune(walnutRune)?.times() ?? 1) };
  }

  override *perform({ each, targets, times, ...gain }: Aim): Steps {
    const size = targets.length / times;
    for (let first = 0; first < targets.length; first += size) {
      if (first > 0) yield 0.1;
      this.playFaGuangAni();
      yield this.together(targets.slice(first, first + size), (target, i) => {
        this.sound('fruit/walnut');
        return target.gainTimes(each[first + i] || 1, gain, 'walnutEff');
      });
    }
  }
}
