import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Throws petals when another flower of its row dies. */
export class baihe extends named(flowerPlant, ['harm', 'times']) {
  override skillTime = [SkillTime.TeamOneDie];

  override plan({ trigger }: SkillCall): Plan | null {
    const { harm, times } = this.s;
    if (this.isDie || !trigger?.isCategories(PlantCategories.Flower) || this._skillTimes >= times) return null;
    const targets = this.randomFoes(this.M).sort((a, b) => b.place - a.place);
    if (targets.length > 0) this._skillTimes++;
    return { targets, harm };
  }

  override *perform({ targets, harm }: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/baihe_attack');
    yield this.shoot(targets, (target) => this.strike(target, harm), { pose: 'skill', delay: 0.5, look: 'bhEff' });
    yield 0.7;
  }
}
