import { giveUp } from '#src/battle/talents/giveUp';
import { levelNumbers } from '#src/battle/talents/numbers';
import type { Plant } from '#src/battle/units/Plant';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { BuffType, FoodSkillTime } from '#src/enums/skill';
import { Food } from './Food';

/** A can from a talent of the arena, with the numbers of that talent at the can's level. */
abstract class TalentCan extends Food {
  override sound: string | null = 'tools/openGT';

  override get skillData(): readonly number[] {
    return levelNumbers(this.battle.world.tables.arenaTalent(Number(this.info.parameter)), this.gtlv);
  }
}

export class guantou_lvToSuperFood extends TalentCan {
  override sound = null;

  protected override eat(unit: Plant, times: number): void {
    const { hp, att } = this.strength(times);
    unit.gain(hp, att, 'buffData', null);
    if (!unit.isSuperPlant()) unit.eatFoeverToSuperPlant(unit.getMissingCopies());
  }
}

/** Gives up its eater: the player gets sunshine, and the foremost of the other units the eater's strength. */
export class guantou_yhms extends TalentCan {
  override eatData(): { canEat: boolean; tip: string } {
    return { canEat: this.battle.getAlifePlantNum() > 1, tip: '精灵不足，无法使用' };
  }
  protected override eat(unit: Plant): void {
    const { world } = this.battle;
    const [sunshine = 0] = this.skillData;
    unit.sound('talent/yhms');
    const formChannel = SUNCHANGE_CHANNEL.battle1v1Talent;
    world.run.subJBNum({ subNum: -sunshine, changeNum: sunshine, formChannel, skillTimeCostSunShine: false });
    this.battle.side(unit.isLeft)._give(giveUp(unit, ([first]) => first));
  }
}

export class guantou_yghj extends TalentCan {
  protected override eat(unit: Plant): void {
    this.battle.side(unit.isLeft).talent?.adopt(unit);
  }
}

/** Marks its eater for the coming fight, where the talent looks for the marked unit. */
abstract class MarkingCan extends TalentCan {
  protected override eat(unit: Plant): void {
    const [foodSkillTime, foodState] = [FoodSkillTime.None, this.getFoodType()];
    unit.setBuffState(BuffType.Temp, { foodSkillTime, foodState, parameter: this.skillData });
  }
}
export class guantou_dragon extends MarkingCan {}
export class guantou_jcyj extends MarkingCan {}
/** Its eater is linked to the others, which is seen at once. */
export class guantou_lhlj extends MarkingCan {
  protected override eat(unit: Plant): void {
    unit.effect('talentSoulEff');
    super.eat(unit);
  }
}
export class guantou_lianzi extends MarkingCan {}
export class guantou_pirate extends MarkingCan {}
export class guantou_rose extends MarkingCan {}
export class guantou_spider extends MarkingCan {}
