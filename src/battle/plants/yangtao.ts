import {
  type Aim,
  named,
  type Plan,
  Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Grows whenever a fruit gives strength to anybody. Its talent lets it begin each fight stronger. */
export class yangtao extends named(Plant, ['att', 'hp', 'uses'], ['times']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.PlantCategoriesAdd];
  override plantSound = 'fruit/machine';

  override plan({ skillTime, param, trigger }: SkillCall): Plan | null {
    if (this.isDie) return null;
    if (skillTime !== SkillTime.PlantCategoriesAdd) return this._planBeginning();
    const { att, hp, uses } = this.s;
    const times = Math.min(param.addDatas.length, uses - this.beizhanSkillCount);
    if (!trigger?.isCategories(PlantCategories.Guo) || times <= 0) return null;
    this.beizhanSkillCount += times;
    return { targets: [this], att: att * times, hp: hp * times };
  }

  private _planBeginning(): Plan | null {
    const { times } = this.t;
    // For computers, 1.15 - 1 is a little less than 0.15.
    const more = (value: number): number => Math.max(1, Math.floor(value * (times - 1) + 1e-9));
    return times > 0 ? { targets: [this], att: more(this.getAtt()), hp: more(this.getHp()), isTalent: true } : null;
  }

  override *perform({ att, hp, isTalent }: Aim): Steps {
    this.sound('fruit/yangtao');
    yield this.playSkillSkeAni('skill', this.battle.isAniTimeScale ? 3 : 1);
    if (!isTalent) {
      this.addBuffData(hp, att);
      return;
    }
    this.gain(hp, att);
    this.setBeginFightHpAndAtt(this.getHp(), this.getAtt());
  }
}
