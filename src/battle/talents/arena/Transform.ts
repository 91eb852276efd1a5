import type { ActionType } from '#src/battle/core/record/FightServerState';
import type { PlantName } from '#src/enums/ActionPlant';
import { type Aim, BuffType, FoodType, type Plant, type Steps, type TalentPlan } from '../kit';
import { CanTalent } from './CanTalent';
import { EMPTY } from './Exchange';

/** The unit that has eaten its can turns into another plant, and gets stronger. */
export abstract class Transform extends CanTalent {
  static override readonly deed: ActionType = 'shape_shift';
  static override readonly isSilent: boolean = true;
  protected abstract readonly into: PlantName;

  override plan(): TalentPlan | null {
    const state = FoodType[this.can];
    const unit = this.battle.getAlivePlants(this.isLeft).find((one) => one.getFoodDataIsHaveType(state, BuffType.Temp));
    if (!unit) return null;
    const [att = 0, hp = 0] = this.numbers;
    // A unit that is such a plant already keeps its runes. Their strength is part of its own, so it is taken off here.
    const runes = unit.name === this.into ? unit.runes : [];
    const worn = this.battle.runeStrength(runes);
    const baseData = { hp: unit.getHp() + hp - worn.hp, att: unit.getAtt() + att - worn.att };
    const summons = [{ name: this.into, cultivateLV: unit.star, baseData, runes }];
    return { unit, targets: [unit], index: unit.place, summons };
  }
  override *perform(unit: Plant, { index, summons }: Aim): Steps {
    yield* this.takeAway(unit);
    yield EMPTY;
    yield* unit.ZhaoHuan(index, summons, { staysWhole: true });
  }
}
