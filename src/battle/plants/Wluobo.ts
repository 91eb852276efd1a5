import type { Food } from '#src/battle/foods/Food';
import { named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Seconds after which a can is seen to strengthen it. */
const CHEWING = 0.75;

/** Keeps what the first cans of a preparation give it, and grows with them. Once it is super, one can more counts. */
export class Wluobo extends named(Plant, ['uses', 'att', 'hp']) {
  override skillTime = [SkillTime.SelfLevelUp];
  private _chewedAt = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.SelfEatGT) return { targets: [this] };
    this.beizhanSkillCount--;
    return null;
  }
  /** Others answer its can when it has chewed. */
  override *perform(): Steps {
    yield Math.max(0, this._chewedAt - this.battle.clock.now);
  }

  override eatShopFood(food: Food): void {
    if (!food.isGT() || !this.takeUse()) {
      super.eatShopFood(food);
      return;
    }
    this._enjoy();
    this.battle.addToActionList(SkillTime.SelfEatGT, this, this, null);
    super.eatShopFood(food, { isChangeTempToBuff: true, showEff: false });
  }
  override eatThrownGT(hp: number, att: number): number {
    const seconds = super.eatThrownGT(hp, att);
    return this.takeUse() ? Math.max(seconds, this._enjoy()) : seconds;
  }

  private _enjoy(): number {
    const { battle, s } = this;
    this.sound('fruit/bailuobo');
    this.playSkillSkeAni();
    this._chewedAt = battle.clock.now + CHEWING;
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
