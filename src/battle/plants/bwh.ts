import { type Aim, flowerPlant, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Gets stronger whenever sunshine comes in, and bites when the fight begins. */
export class bwh extends named(flowerPlant, ['att', 'gains', 'bites', 'percent']) {
  override skillTime = [SkillTime.CostSunshine, SkillTime.GameBegin];

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { att, bites, percent } = this.s;
    if (skillTime !== SkillTime.CostSunshine)
      return { targets: this.randomFoes(bites), harm: Math.floor((this.getAtt() * percent) / 100) };
    if (param > 0 || att === 0 || this.beizhanSkillCount >= this.getBeizhanMaxSkillCount()) return null;
    this.beizhanSkillCount++;
    return { targets: [this], att };
  }

  override *perform({ targets, harm, att }: Aim): Steps {
    yield this.playFaGuangAni();
    if (att > 0) {
      this.gain(0, att, 'buffData');
      return;
    }
    this.sound('fruit/bite');
    yield this.playSkillSkeAni();
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'bwhEff' }));
  }

  override getBeizhanMaxSkillCount(): number {
    return this.s.gains;
  }
}
