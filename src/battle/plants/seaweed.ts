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

/** How often a seaweed strikes in a fight if the skill sheet names only the damage. */
const USUAL_TIMES = 3;

/** What it may throw. */
const THROWN = ['seaweedShotEff1', 'seaweedShotEff2', 'seaweedShotEff3'] as const;

/** Shoots at random enemies when a ghost of its row dies. */
export class seaweed extends named(Plant, ['harm', 'times']) {
  override skillTime = [SkillTime.TeamOneDie];

  override plan({ trigger }: SkillCall): Plan | null {
    const { harm, times } = this.s;
    const most = times || USUAL_TIMES;
    if (this.isDie || !trigger?.isCategories(PlantCategories.Ghost) || this._skillTimes >= most) return null;
    const targets = this.randomFoes(this.M);
    if (targets.length > 0) this._skillTimes++;
    return { targets, harm };
  }

  override *perform(aim: Aim): Steps {
    yield this.volley(aim, 'seaweedEff', { look: THROWN });
  }
}
