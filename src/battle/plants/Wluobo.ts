import type { Food } from '#src/battle/foods/Food';
import { named, type Plan, Plant, SkillTime } from '#src/battle/units/kit';

/** Seconds after which a can is seen to strengthen it. */
const CHEWING = 0.75;

/** Keeps what the first cans of a preparation give it, and grows with them. Once it is super, one can more counts. */
export class Wluobo extends named(Plant, ['uses', 'att', 'hp']) {
  override skillTime = [SkillTime.SelfLevelUp];

  override plan(): Plan | null {
    this.beizhanSkillCount--;
    return null;
  }

  override eatShopFood(food: Food): void {
    const isKept = food.isGT() && this.takeUse();
    super.eatShopFood(food, isKept ? { isChangeTempToBuff: true, showEff: false } : {});
    if (isKept) this._enjoy();
  }
  override eatThrownGT(hp: number, att: number): number {
    const seconds = super.eatThrownGT(hp, att);
    return this.takeUse() ? Math.max(seconds, this._enjoy()) : seconds;
  }

  private _enjoy(): number {
    const { battle, s } = this;
    this.sound('fruit/bailuobo');
    this.playSkillSkeAni();
    // Booked at once, so that no reload loses it; seen when it has chewed.
    this.addBuffData(s.hp, s.att);
    battle.clock.after(CHEWING, () => {
      if (!this.isValid) return;
      this.effect('caiGainEff');
      battle.stage.labels(this, s.hp, s.att);
    });
    return CHEWING + 0.7;
  }
}
