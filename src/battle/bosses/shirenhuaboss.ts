import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** Swallows the front unit when the fight begins and again every few clashes, and grows by its whole strength. */
export class shirenhuaboss extends challenger(['clashes']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.Attack];
  override size = 1.9;
  /** Clashes since it last swallowed somebody. */
  selfAtkNum = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie || (skillTime === SkillTime.Attack && !this._isHungry())) return null;
    const [victim] = this.foes();
    return victim ? { targets: [victim], hp: victim.getHp(), att: victim.getAtt(), type: 'swallow' } : null;
  }

  private _isHungry(): boolean {
    const isHungry = this.selfAtkNum >= this.s.clashes;
    this.selfAtkNum = isHungry ? 1 : this.selfAtkNum + 1;
    return isHungry;
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    yield this.playFaGuangAni();
    this.sound('fruit/tun');
    const seconds = this.playSkillSkeAni();
    yield 0.4;
    yield this.together(targets, (target) => {
      target.effect('bossJawEff');
      return target.chuSi(this);
    });
    yield seconds - 0.4;
    yield this.gain(hp, att);
  }
}
