import {
  type Aim,
  BuffType,
  FoodSkillTime,
  FoodType,
  named,
  type Plan,
  Plant,
  PlantCategories,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Lets some other ghosts of its row come back once. */
export class crystalFlower extends named(Plant, ['count', 'percent']) {
  override skillTime = [SkillTime.GameBegin];

  override plan(): Plan | null {
    if (this.isDie) return null;
    const targets = this.randomMates(this.s.count, (unit) => unit.isCategories(PlantCategories.Ghost));
    return { targets, type: 'get_relife_item' };
  }

  override *perform({ targets }: Aim): Steps {
    this.sound('fruit/crystalFlower');
    this.playSkillSkeAni();
    yield 0.46;
    const { percent } = this.s;
    yield this.together(targets, function* (ghost) {
      yield ghost.effect('crystalFlowerEff');
      const { hp, att } = ghost.getPlatData().basicData;
      ghost.setBuffState(BuffType.Temp, {
        foodSkillTime: FoodSkillTime.PlantDie,
        foodState: FoodType.shiZiJia,
        parameter: [Math.ceil((hp * percent) / 100), att],
      });
    });
  }
}
