import type { Toss } from '#src/battle/core/Stage';
import {
  type Aim,
  flowerPlant,
  named,
  type Plan,
  type Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

const petal = (aside: number, lean: number, hovers: number): Toss => ({
  delay: 0.5,
  height: 220,
  aside,
  lean,
  rise: 0.3,
  hovers,
  back: 0.2,
  dive: 0.6,
});
const pair = [petal(40, 0, 0.2), petal(-40, 0, 0.3)];
const fan = [petal(50, -25, 0.4), petal(0, 0, 0.5), petal(-50, 25, 0.8)];
/** The way of one of `count` petals; the first one flies at the rearmost target. */
const tossOf = (i: number, count: number): Toss => (count === 2 ? pair[i]! : fan[(count - 1 - i) % fan.length]!);

/** Throws petals when another flower of its row dies. */
export class baihe extends named(flowerPlant, ['harm', 'times']) {
  override skillTime = [SkillTime.TeamOneDie];

  override plan({ trigger }: SkillCall): Plan | null {
    const { harm, times } = this.s;
    if (this.isDie || !trigger?.isCategories(PlantCategories.Flower) || this._skillTimes >= times) return null;
    const targets = this.randomFoes(this.M).sort((a, b) => b.place - a.place);
    if (targets.length > 0) this._skillTimes++;
    return { targets, harm };
  }

  override *perform({ targets, harm }: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/baihe_attack');
    this.playSkillSkeAni();
    yield this.together(targets, (target, i) => this._throw(target, harm, tossOf(i, targets.length)));
    yield 0.7;
  }
  private *_throw(target: Plant, harm: number, toss: Toss): Steps<number> {
    yield this.battle.stage.toss(this, target, 'bhEff', toss);
    return yield* this.strike(target, harm, { look: 'bhHitEff' });
  }
}
