import {
  ActionPlant,
  type Aim,
  KePlant,
  named,
  type Plan,
  type Plant,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Comes back once when it dies, but weaker. */
export class chestnut extends named(KePlant, ['percent']) {
  override skillTime = [SkillTime.SelfDie];
  override plantSound = 'fruit/chestnut';
  override canRelife = true;

  override plan(): Plan | null {
    if (!this.canRelife) return null;
    const { hp, att } = this.getBasicHpAndAtt();
    const baseData = { hp: Math.ceil((hp * this.M) / 100), att: Math.ceil((att * this.s.percent) / 100) };
    return this.leave([{ name: 'chestnut', eatNum: this.getEatSelfNum(), cultivateLV: this.star, baseData }]);
  }

  override *perform({ index, summons }: Aim): Steps {
    yield* this.ZhaoHuan(index, summons, { isRevival: true });
  }

  override relife(dead: Plant, isRevival: boolean): void {
    if (!isRevival) return;
    this.canRelife = false;
    if (dead.plantType === ActionPlant.copy) this.removeGuoKeBuff(0, { isSeen: false, tells: false });
  }
}
