import { lucidumRune } from '#src/battle/runes/luckyRunes';
import {
  type Aim,
  DiaoLinPlant,
  named,
  type Plan,
  type Plant,
  PlantCategories,
  type Steps,
} from '#src/battle/units/kit';
import { GAMEMODE } from '#src/enums/run';

/** Its death strengthens all ghosts for good, the dead and those of the shop, too. */
export class lucidum extends named(DiaoLinPlant, ['att', 'times']) {
  override plan(): Plan | null {
    const { att, times } = this.s;
    if (this._skillTimes >= times) return null;
    this.countForKind(1);
    const targets = this.battle.getAllPlants(this.isLeft).filter((unit) => unit !== null);
    const subType = this.ownRune(lucidumRune)?.times() ?? 1;
    return { targets: targets.filter((unit) => unit.isCategories(PlantCategories.Ghost)), att: att * subType, subType };
  }

  override *perform({ targets, att, subType }: Aim): Steps {
    const { battle, isLeft, plantType } = this;
    if (battle.mode !== GAMEMODE.forever) battle.side(isLeft).addShopGhostAddData(0, att, plantType);
    this.sound('fruit/linZhi');
    yield this.wither(0.5);
    this.onPlantCategoriesAdd({ hp: 0, att }, this, false, targets);
    yield this.together(targets, (ghost) => {
      if (ghost.isDie) {
        ghost.addBuffData(0, att);
        return 0;
      }
      ghost.showTimes(subType);
      return ghost.gain(0, att, 'buffData', 'lucidumEff1');
    });
  }

  override get witheringPose(): string {
    return 'skill';
  }
  override relife(dead: Plant): void {
    this._skillTimes = dead._skillTimes;
  }
}
