import {
  ActionPlant,
  type Aim,
  named,
  type Plan,
  Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

interface Kept {
  all: number;
  eat: number;
  skillCount: number;
}

/** Makes some foods free in each preparation, and grows when its row eats foods. */
export class grape extends named(Plant, ['free', 'att', 'hp', 'uses']) {
  override skillTime = [
    SkillTime.Buy,
    SkillTime.Sell,
    SkillTime.BeginBeiZhan,
    SkillTime.SelfEatFood,
    SkillTime.TeamOneEatFood,
  ];
  /** Free foods that it has given in this preparation, and how many have been eaten since. */
  private _addFreeNum = 0;
  private _eatFoodNum = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    const { free, att, hp } = this.s;
    if (skillTime === SkillTime.SelfEatFood || skillTime === SkillTime.TeamOneEatFood) {
      this._eatFoodNum = Math.min(this._eatFoodNum + 1, this._addFreeNum);
      return this.takeUse() ? { targets: [this], att, hp } : null;
    }
    if (skillTime === SkillTime.Sell) this._giveFoods(this._eatFoodNum - this._addFreeNum);
    else {
      this._addFreeNum = free;
      this._giveFoods(free);
    }
    return null;
  }

  /** Adds free foods, or takes them back if `count` is negative: as many as are left. */
  private _giveFoods(count: number): void {
    const { stage, world } = this.battle;
    world.run.skillFreeNum = Math.max(0, world.run.skillFreeNum + count);
    stage.prices();
  }

  /** The row can go on eating as soon as the strength has arrived; several grapes are quicker. */
  override *perform({ att, hp }: Aim): Steps {
    const isHurried =
      this.battle.getIsOnBeiZhan() && this.team().filter(({ plantType }) => plantType === ActionPlant.grape).length > 1;
    this.sound('fruit/grape');
    this.onPlantCategoriesAdd({ hp, att }, this, false, [this]);
    yield this.shoot([this], () => void this.gain(hp, att, 'buffData', 'grapeEff'), { pose: 'skill', isHurried });
  }

  override clearOther(): void {
    this._eatFoodNum = 0;
  }
  override getOtherData(): Kept {
    return { all: this._addFreeNum, eat: this._eatFoodNum, skillCount: this._beizhanSkillCount };
  }
  override initOtherData(other: unknown): void {
    const { all = 0, eat = 0, skillCount = 0 } = (other ?? {}) as Partial<Kept>;
    this._addFreeNum = all;
    this._eatFoodNum = eat;
    this._beizhanSkillCount = skillCount;
  }
}
