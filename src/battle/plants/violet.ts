import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
  SUNCHANGE_CHANNEL,
} from '#src/battle/units/kit';

const { Flower } = PlantCategories;

/**
 * Counts the skill hits of the other flowers of its row; with every few hits, these flowers grow. Its talent brings
 * sunshine when a flower joins.
 */
export class violet extends named(flowerPlant, ['hits', 'att', 'hp'], ['sunshine', 'times']) {
  override skillTime = [SkillTime.SkillHurt, SkillTime.TeamOneBuy, SkillTime.SelfHeCheng, SkillTime.TeamOneHeCheng];
  private _hurtCount = 0;

  override plan({ skillTime, param, trigger }: SkillCall): Plan | null {
    if (!trigger?.isCategories(Flower)) return null;
    if (skillTime !== SkillTime.SkillHurt) return this._planSunshine();
    const { hits, att, hp } = this.s;
    const room = this.M - this._skillTimes;
    if (trigger === this || trigger.isLeft !== this.isLeft || !param.isPlantSkill || room <= 0) return null;
    this._hurtCount += param.skillAttackTimes;
    const times = Math.min(Math.floor(this._hurtCount / hits), room);
    this._hurtCount -= hits * times;
    this._skillTimes += times;
    return times > 0 ? { targets: this.mates(Flower), hp, att, times } : null;
  }

  private _planSunshine(): Plan | null {
    if (this.beizhanSkillCount >= this.getBeizhanMaxSkillCount()) return null;
    this.beizhanSkillCount++;
    return { targets: [this], times: this.t.sunshine, isTalent: true };
  }

  override *perform({ targets, hp, att, times, isTalent }: Aim): Steps {
    if (isTalent) {
      this.effect('tf_pingguo');
      this.giveSunshine(times, '紫罗兰天赋获得', SUNCHANGE_CHANNEL.plantTalentSkill);
      return;
    }
    this.battle.stage.float(this, 'uses', `X${times}`);
    this.sound('fruit/violet');
    yield this.playSkillSkeAni();
    yield this.together(targets, function* (flower) {
      yield flower.effect('violetEff');
      yield flower.gain(hp * times, att * times);
    });
  }

  override getBeizhanMaxSkillCount(): number {
    return this.t.times;
  }

  /** Its rune needs the number of skill uses when the next preparation begins, also after a reload. */
  override clearTempData(): void {
    const kept = this._hasRune ? this._skillTimes : 0;
    super.clearTempData();
    this._skillTimes = kept;
    this._hurtCount = 0;
  }
  private get _hasRune(): boolean {
    return this.runeList.some((rune) => rune.isExclusiveRune);
  }
  override getOtherData(): unknown {
    return this._skillTimes > 0 ? { fired: this._skillTimes } : super.getOtherData();
  }
  override initOtherData(other: unknown): void {
    super.initOtherData(other);
    const { fired = 0 } = (other ?? {}) as { fired?: number };
    this._skillTimes = this._hasRune ? fired : 0;
  }
}
