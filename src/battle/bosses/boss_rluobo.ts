import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** Sets fire to the whole row after every few clashes. On harder difficulties it also heals now and then. */
export class boss_rluobo extends challenger(['clashes', 'harm'], { hard: ['clashes', 'harm', 'rest', 'percent'] }) {
  override skillTime = [SkillTime.AttackOver];
  override size = 1.8;
  override actsAlone = true;
  _attNum = 0;

  override plan(): Plan | null {
    if (this.isDie) return null;
    const { clashes, harm, rest, percent } = this.s;
    this._attNum++;
    const heals = rest > 0 && this._attNum % rest === 0;
    const strikes = this._attNum % clashes === 0;
    if (!heals && !strikes) return null;
    const hp = heals ? Math.floor((this.beginFightHpAndAtt.hp * percent) / 100) : 0;
    return { hp, harm: strikes ? harm : 0 };
  }

  override *perform({ harm, hp }: Aim): Steps {
    if (hp > 0) this.gain(hp, 0);
    if (harm === 0) return;
    this.playSkillSkeAni();
    yield 0.2;
    yield* this.attackAll(harm);
  }
}
