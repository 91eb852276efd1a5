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

/** Grows when another fruit joins its row, or takes in a copy. */
export class taozi extends named(Plant, ['att', 'hp', 'uses']) {
  override skillTime = [SkillTime.TeamOneBuy, SkillTime.TeamOneHeCheng];

  override plan({ trigger }: SkillCall): Plan | null {
    if (!trigger?.isCategories(PlantCategories.Guo) || !this.takeUse()) return null;
    return { targets: [this], ...this.s };
  }

  override *perform(aim: Aim): Steps {
    this.sound('fruit/taozibajian');
    yield* this.grow(aim, this.battle.isAniTimeScale ? 3 : 2);
  }
}
