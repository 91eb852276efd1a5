import { broccoliRune } from '#src/battle/runes/luckyRunes';
import { type Aim, named, type Plan, Plant, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

/** Strengthens other vegetables with every can that its row eats. */
export class broccoli extends named(Plant, ['att', 'hp', 'uses']) {
  override skillTime = [SkillTime.TeamOneEatGT, SkillTime.SelfEatGT];

  override plan(): Plan | null {
    const targets = this.randomMates(this.M, (unit) => unit.isCategories(PlantCategories.Cai));
    if (targets.length === 0 || !this.takeUse()) return null;
    return { targets, ...this.s, each: targets.map(() => this.ownRune(broccoliRune)?.times() ?? 1) };
  }

  override *perform({ each, targets, ...gain }: Aim): Steps {
    const { isAniTimeScale, stage } = this.battle;
    const pace = isAniTimeScale ? 2 : 1;
    this.playSkillSkeAni('skill', 2 * pace);
    yield 0.25 / pace;
    this.sound('fruit/broccoli');
    yield this.together(targets, function* (target, i) {
      stage.effect('broccoliEff', target, { part: 'ground' });
      target.effect('broccoliEff1');
      yield 0.6 / pace;
      target.gainTimes(each[i] || 1, gain);
    });
  }
}
