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
    this.sound('fruit/broccoli');
    this.effect('broccoliEff');
    yield this.playSkillSkeAni('skill', this.battle.isAniTimeScale ? 4 : 2);
    yield this.together(targets, (target, i) => target.gainTimes(each[i] || 1, gain, 'broccoliEff1'));
  }
}
