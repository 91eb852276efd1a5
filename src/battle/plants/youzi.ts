import { youziRune } from '#src/battle/runes/luckyRunes';
import {
  type Aim,
  KePlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** All shells of its row grow for good when one of them breaks in a fight. */
export class youzi extends named(KePlant, ['att', 'hp', 'times']) {
  override skillTime = [SkillTime.TeamOneLoseGuoKe, SkillTime.SelfLoseGuoKe];

  override plan({ trigger }: SkillCall): Plan | null {
    const { att, hp, times } = this.s;
    if (this.isDie || trigger?.isDie || !this.battle.getIsOnFight() || this._skillTimes >= times) return null;
    this._skillTimes++;
    const targets = this.team(PlantCategories.Ke);
    return { targets, att, hp, each: targets.map(() => this.ownRune(youziRune)?.times() ?? 1) };
  }

  override *perform({ each, targets, ...gain }: Aim): Steps {
    yield this.playSkillSkeAni();
    this.sound('fruit/youzi');
    for (const target of targets) {
      this.battle.stage.effect('youziEff2', target, { part: 'ground' });
      target.effect('youziEff1');
    }
    yield 1;
    yield this.together(targets, (target, i) => target.gainTimes(each[i] || 1, gain, null));
  }
}
