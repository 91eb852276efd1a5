import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { Follower } from './Follower';
import { ghostFire } from './ghostFire';

/** Strikes the whole row after every few of its blows. Its summoner says when and how hard. */
export class bossMonsterYm extends Follower {
  override skillTime = [SkillTime.AttackOver];
  blows = 0;
  harm = 0;
  private _blown = 0;

  override plan(): Plan | null {
    const isDue = this.blows > 0 && ++this._blown % this.blows === 0;
    return this.isDie || !isDue ? null : { targets: this.foes(), harm: this.harm };
  }

  override perform(aim: Aim): Steps {
    return ghostFire(this, aim);
  }
}
