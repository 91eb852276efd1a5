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

/** Grows in a fight with every few attacks of the other fruits of its row. */
export class mht extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.TeamOneAttack];

  override plan({ trigger }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const isDue = trigger?.isCategories(PlantCategories.Guo) && ++this._skillTimes % this.M === 0;
    return isDue ? { targets: [this], ...this.s } : null;
  }

  override *perform({ hp, att }: Aim): Steps {
    this.sound('fruit/jingu');
    yield this.playSkillSkeAni();
    this.gain(hp, att);
  }
}
