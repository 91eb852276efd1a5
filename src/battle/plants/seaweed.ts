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

/** Shoots at random enemies when a ghost of its row dies. */
export class seaweed extends named(Plant, ['harm', 'times']) {
  override skillTime = [SkillTime.TeamOneDie];

  override plan({ trigger }: SkillCall): Plan | null {
    const { harm, times } = this.s;
    if (this.isDie || !trigger?.isCategories(PlantCategories.Ghost) || this._skillTimes >= times) return null;
    const targets = this.randomFoes(this.M);
    if (targets.length > 0) this._skillTimes++;
    return { targets, harm };
  }

  override *perform(aim: Aim): Steps {
    yield this.volley(aim, 'seaweedEff');
  }
}
