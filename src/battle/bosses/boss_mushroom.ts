import { type Aim, type Plan, type Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** Answers hits with poison. A unit that has been poisoned several times dies. */
export class boss_mushroom extends challenger(['hurts', 'victims', 'deadly']) {
  override skillTime = [SkillTime.SelfHunt];
  override size = 1.7;
  _hurtCount = 0;

  override plan(): Plan | null {
    if (this.isDie || ++this._hurtCount < this.s.hurts) return null;
    this._hurtCount = 0;
    return { targets: this.randomFoes(this.s.victims) };
  }

  override *perform({ targets }: Aim): Steps {
    yield this.together(targets, (target) => this._poison(target));
  }

  private *_poison(target: Plant): Steps {
    target.effect('mushroomEff');
    yield 1.5;
    this.sound('game/attedOnZhongDu');
    yield 0.08;
    if (!target.isValid || target.isDie) return;
    const isDeadly = ++target.poisonCount >= this.s.deadly;
    if (isDeadly) target.poisonCount = 0;
    target.refreshUI();
    if (isDeadly) yield* target.chuSi(this);
    yield 0.52;
  }
}
