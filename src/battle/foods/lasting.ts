import { momentOf } from '#src/battle/units/foodMoments';
import type { Plant } from '#src/battle/units/Plant';
import { TempSputteringType } from '#src/battle/units/status';
import { BuffType } from '#src/enums/skill';
import { Food } from './Food';

const { Permanent, Temp } = BuffType;

/** Leaves a state on its eater, which acts at a moment of the fight. */
abstract class LastingFood extends Food {
  override sound: string | null = 'fruit/eat';
  protected readonly list: BuffType = Temp;

  protected override eat(unit: Plant): void {
    const foodState = this.getFoodType();
    unit.setBuffState(this.list, { foodSkillTime: momentOf(foodState), foodState, parameter: this.numbersFor(unit) });
  }
  protected numbersFor(_unit: Plant): readonly number[] | null {
    return this.skillData;
  }
}

/** Stops one hit of a plant's skill, or one silence. */
export class goldenbellcover extends LastingFood {
  protected override numbersFor(): null {
    return null;
  }
}

/** Gives its eater more attack during each of the eater's own blows. */
export class kele extends LastingFood {
  override sound = 'tools/heshui';
  override list = Permanent;
}

/** The eater's next blow reaches the unit behind the struck one, too. */
export class xiguazi extends Food {
  override sound = 'tools/heshui';

  protected override eat(unit: Plant): void {
    const splash = { time: 1, attOff: this.skillData, attNum: 1, maxAtt: -1 };
    unit.addSputteringBuff(TempSputteringType.food, splash, Temp);
  }
}

/** Grows into a zombie where its eater dies, with a percentage of the strength that the eater has now. */
export class zhongzi extends LastingFood {
  override list = Permanent;

  protected override numbersFor(unit: Plant): readonly number[] {
    const { hp, att } = unit.getPlatData().basicData;
    const [percent = 0] = this.skillData;
    return [att, hp].map((value) => Math.max(1, Math.floor((value * percent) / 100)));
  }
}

/** Its eater comes back once. */
export class shiZiJia extends LastingFood {
  override sound = 'tools/hlly';
}

/** A plant of a lower tier jumps out where its eater dies. */
export class niudan extends LastingFood {
  protected override numbersFor(unit: Plant): readonly number[] {
    return [unit.getCfgInfo().rank];
  }
}

/** A storm that crosses the other row before the first blow. */
export class longjuanfeng extends LastingFood {}

/** Puts out the poison of whoever its eater strikes. */
export class extinguisher extends LastingFood {
  protected override numbersFor(): null {
    return null;
  }
}

/** What a parasitic grass leaves on its host, by its own talent: it sprouts again where the host dies. */
export class link extends LastingFood {
  override list = Permanent;

  override get skillData(): readonly number[] {
    return this.battle.world.tool.getPlantLevelTalentParam(Number(this.info.parameter), this.gtlv + 1).paramIntArr;
  }
  override useFood(unit: Plant): void {
    unit.parasiticStar = this.gtlv + 1;
    this.eat(unit);
  }
}
