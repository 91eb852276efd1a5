import { superSunFlowerRune } from '#src/battle/runes/growingRunes';
import {
  type Aim,
  named,
  type Plan,
  Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
  SUNCHANGE_CHANNEL,
} from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** Brings sunshine when a flower comes from the shop; its talent may add some. */
export class superSunFlower extends named(Plant, ['sunshine', 'uses'], ['chance']) {
  override skillTime = [SkillTime.TeamOneBuy, SkillTime.SelfHeCheng, SkillTime.TeamOneHeCheng];

  override plan({ skillTime, param, trigger }: SkillCall): Plan | null {
    const isMerged = skillTime === SkillTime.SelfHeCheng || skillTime === SkillTime.TeamOneHeCheng;
    if (!trigger?.isCategories(PlantCategories.Flower) || (isMerged && !param?.fromshop)) return null;
    const isTalent = 100 * this.battle.world.random() < this.t.chance;
    const times = this.takeUse() ? this.s.sunshine : 0;
    return times > 0 || isTalent ? { targets: [this], times, isTalent } : null;
  }

  override *perform({ times, isTalent }: Aim): Steps {
    if (isTalent) this.giveSunshine(1, '阳光机器天赋获得', SUNCHANGE_CHANNEL.plantTalentSkill);
    if (times === 0) return;
    this.bookSunshine(times);
    this.sound('fruit/superSunFlower');
    yield this.playSkillSkeAni('skill', this.battle.mode === GAMEMODE.pvp ? 3 : 1);
    this.showSunshine(times, '阳光机器产出');
    yield* this.ownRune(superSunFlowerRune)?.grow() ?? [];
  }
}
