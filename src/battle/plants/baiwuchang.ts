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

const { Ghost } = PlantCategories;

/** Counts the ghosts that die in its row. After every few, all ghosts gain health, even dead ones and the shop's. */
export class baiwuchang extends named(Plant, ['deaths', 'hp', 'times']) {
  override skillTime = [SkillTime.TeamOneDie];
  private _deaths = 0;

  override plan({ trigger }: SkillCall): Plan | null {
    const { deaths, hp, times } = this.s;
    if (this.isDie || !trigger?.isCategories(Ghost)) return null;
    if (++this._deaths < deaths || this._skillTimes >= times) return null;
    this._deaths = 0;
    this._skillTimes++;
    const targets = this.battle.getAllPlants(this.isLeft).filter((unit) => unit !== null);
    return { targets: targets.filter((unit) => unit.isCategories(Ghost)), hp };
  }

  override *perform({ targets, hp }: Aim): Steps {
    this.battle.side(this.isLeft).addShopGhostAddData(hp, 0, this.plantType);
    this.sound('fruit/baiwuchang');
    yield this.playSkillSkeAni();
    this.onPlantCategoriesAdd({ hp, att: 0 }, this, false, targets);
    yield this.together(targets, (ghost) => {
      if (!ghost.isDie) return ghost.gain(hp, 0, 'buffData', 'dljEff');
      // A dead ghost has the gain in the next fight, and stays dead in this one.
      ghost._platData.tempData.hp -= hp;
      ghost.addBuffData(hp, 0);
      return 0;
    });
  }

  override clearOther(): void {
    this._deaths = 0;
  }
}
