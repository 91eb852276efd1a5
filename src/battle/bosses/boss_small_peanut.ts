import { type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import type { boss_peanut } from './boss_peanut';
import { Difficulty } from './ChallengeBossPlant';
import { Follower } from './Follower';

/** Bursts when it dies, and the enemies share the damage. On the hardest difficulty its boss grows by as much. */
export class boss_small_peanut extends Follower {
  override skillTime = [SkillTime.SelfDie];
  boss_peanut: boss_peanut | null = null;
  hurt = 0;

  override plan(): Plan | null {
    const targets = this.foes();
    return { targets, harm: Math.ceil(this.hurt / targets.length) };
  }

  override *perform({ targets, harm }: Aim): Steps {
    const { boss_peanut: boss } = this;
    this.sound('fruit/boom2');
    this.effect('bossPeanutEff');
    if (boss?.difficulty === Difficulty.lunatic && !boss.isDie) boss.gain(this.hurt, this.hurt);
    yield this.together(targets, (target) => this.strike(target, harm, { look: 'bossPeanutEff' }));
  }
}
