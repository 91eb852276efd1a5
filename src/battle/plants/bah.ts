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

/** Raises zombies from the fallen of its row. */
export class bah extends named(Plant, ['percent', 'times']) {
  override skillTime = [SkillTime.TeamOneDie];

  override plan({ trigger }: SkillCall): Plan | null {
    const { percent, times } = this.s;
    const isZombie = trigger?.plantType === ActionPlant.zombie4;
    if (!trigger || isZombie || this.isDie || this._skillTimes >= times || this.freePlaces() === 0) return null;
    this._skillTimes++;
    const { hp, att } = trigger.getBasicHpAndAtt();
    const share = (value: number): number => Math.max(1, Math.floor((value * percent) / 100));
    return {
      summons: [{ name: 'zombie4', cultivateLV: 1, baseData: { hp: share(hp), att: share(att) } }],
      index: trigger.place,
    };
  }

  override *perform({ index, summons }: Aim): Steps {
    yield this.playFaGuangAni();
    this.playSkillSkeAni();
    yield 0.3;
    this.sound('fruit/bah');
    yield* this.ZhaoHuan(index, summons, { staysWhole: true, arrival: ['bahEff2', 'bahEff1'] });
  }
}
