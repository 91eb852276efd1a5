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

/** Fires when a vegetable of its row has felled somebody. Its talent fires again. */
export class corn extends named(Plant, ['harm'], ['more']) {
  override skillTime = [SkillTime.KilledEnemy];

  override *launchingSkills(call: SkillCall): Steps {
    for (let shot = 0; shot <= this.t.more; shot++) yield* super.launchingSkills(call);
  }

  override plan({ trigger }: SkillCall): Plan | null {
    if (this.isDie || !trigger?.isCategories(PlantCategories.Cai)) return null;
    return { targets: this.randomFoes(1), ...this.s };
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/boom2');
    yield this.playFaGuangAni();
    for (const target of aim.targets) target.effect('zxEff');
    yield this.volley(aim, 'cornEff', { sound: null });
  }
}
