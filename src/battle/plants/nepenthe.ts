import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

const { Flower } = PlantCategories;
/** Seconds until its two vines have reached the flower. */
const VINE = 0.46;

interface Kept {
  time: number;
  flowers: number;
}

/** Strengthens a random flower of its row when it is bought, and again with every few flowers from the shop. */
export class nepenthe extends named(flowerPlant, ['att', 'hp', 'uses']) {
  override skillTime = [SkillTime.Buy, SkillTime.TeamOneBuy, SkillTime.SelfHeCheng, SkillTime.TeamOneHeCheng];
  /** Flowers from the shop since it has fired last. */
  private _flowers = 0;

  override plan({ skillTime, param, trigger }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.Buy) {
      const isMerged = skillTime === SkillTime.SelfHeCheng || skillTime === SkillTime.TeamOneHeCheng;
      if (!trigger?.isCategories(Flower) || (isMerged && !param?.fromshop)) return null;
      if (this.beizhanSkillCount >= this.s.uses || ++this._flowers < this.M) return null;
      this._flowers = 0;
    }
    const targets = this.randomMates(1, (unit) => unit.isCategories(Flower));
    return targets.length > 0 && this.takeUse() ? { targets, ...this.s } : null;
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    const isAhead = targets.some((target) => target.place < this.place);
    this.playSkillSkeAni(isAhead ? 'skill' : 'skill2');
    yield 0.4;
    this.sound('fruit/nepenthe');
    const { stage } = this.battle;
    for (const target of targets) {
      for (const look of ['nepentheEff', 'nepentheEff1'] as const) stage.shot(this, target, { look, seconds: VINE });
      yield VINE;
      yield target.gain(hp, att, 'buffData');
    }
  }

  override clearOther(): void {
    this._flowers = 0;
  }
  override getOtherData(): Kept {
    return { time: this._beizhanSkillCount, flowers: this._flowers };
  }
  /** Older runs only know how often it has fired. */
  override initOtherData(other: unknown): void {
    const { time = other, flowers = 0 } = (other ?? {}) as Partial<Kept>;
    super.initOtherData(time);
    this._flowers = flowers;
  }
}
