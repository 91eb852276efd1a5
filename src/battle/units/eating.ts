import type { Eating, Food } from '#src/battle/foods/Food';
import { SkillTime } from '#src/enums/skill';
import { topic } from './topic';

/** What a unit is fed in a preparation. */
export const eating = topic({
  /** Feeds the unit a food that has left the shop or the can bar already. */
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

  /** Feeds the unit a can that was thrown to it. What the unit gains stays for the run. */
  eatThrownGT(hp: number, att: number): number {
    this.battle.PlantEvent({ eventTime: SkillTime.SelfEatGT, plant: this }, this.isLeft);
    return this.gain(hp, att, 'buffData');
  },

  /** A growth can that the unit has eaten works every few rounds, when the row comes back from a fight. */
  checkZengYiGuanTou(): void {
    const can = this.zengYiGuanTouData;
    const { run } = this.battle.world;
    const round = run.getRound() + 1;
    if (!can || round < can.start + can.interval) return;
    this.zengYiGuanTouData = { ...can, start: round };
    this.gain(can.hp, can.att, 'buffData');
    run.keepRun();
  },

  /** Called after the unit has eaten a can: the foremost cabbage that has a use left adds something to it. */
  eatGTCheckCabbageExtraAdd(): void {
    for (const unit of this.team()) if (unit.eatGTExtraAdd?.(this)) return;
  },
});
