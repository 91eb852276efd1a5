import type { Eating, Food } from '#src/battle/foods/Food';
import { SkillTime } from '#src/enums/skill';
import { topic } from './topic';

/** What a unit is fed in a preparation. */
export const eating = topic({
  /** The shop or the can bar has given it away already. */
  eatShopFood(food: Food, options?: Eating): void {
    if (!this.isValid) return;
    const { battle, isLeft } = this;
    const foodType = food.getFoodType();
    battle.stage.eat(this, food.name);
    food.useFood(this, 1, options);
    const eventTime = food.isGT() ? SkillTime.SelfEatGT : SkillTime.SelfEatFood;
    battle.PlantEvent({ eventTime, plant: this, param: { foodType } }, isLeft);
    if (food.isGT()) battle.world.tell('canEaten', this);
  },

  /** Somebody has thrown it a can. What that gives stays for the run. */
  eatThrownGT(hp: number, att: number): number {
    this.battle.PlantEvent({ eventTime: SkillTime.SelfEatGT, plant: this }, this.isLeft);
    return this.gain(hp, att, 'buffData');
  },

  /** Every few rounds, when the row comes back from a fight. */
  checkZengYiGuanTou(): void {
    const can = this.zengYiGuanTouData;
    const { run } = this.battle.world;
    const round = run.getRound() + 1;
    if (!can || round < can.start + can.interval) return;
    this.zengYiGuanTouData = { ...can, start: round };
    this.gain(can.hp, can.att, 'buffData');
    run.keepRun();
  },

  /** After a can: the foremost cabbage that still may adds something. */
  eatGTCheckCabbageExtraAdd(): void {
    for (const unit of this.team()) if (unit.eatGTExtraAdd?.(this)) return;
  },
});
