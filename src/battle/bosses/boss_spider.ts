import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { pullFrom } from '#src/battle/units/webs';
import { challenger, Difficulty } from './ChallengeBossPlant';

const VALIDCOUNT = 9_999_999;

/** Hits on units in its webs take more. On harder difficulties the webs also pull the last units to the front. */
export class boss_spider extends challenger(['count', 'times'], {
  hard: ['count', 'harm', 'times'],
  lunatic: ['count', 'harm', 'times', 'att'],
}) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.AttackOver];
  override size = 1.7;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { count, harm, times, att } = this.s;
    if (skillTime === SkillTime.AttackOver) return att > 0 ? { targets: [this], att } : null;
    if (count === 0) return null;
    const targets = this.difficulty === Difficulty.normal ? this.randomFoes(count) : this.foes().slice(-count);
    return { targets, times, harm };
  }

  override *perform({ targets, times, harm, att }: Aim): Steps {
    if (att > 0) {
      this.gain(0, att);
      return;
    }
    this.sound('fruit/spider');
    this.playSkillSkeAni();
    yield 0.42;
    const { stage } = this.battle;
    yield this.together(targets, (target) => stage.shot(this, target, { look: 'spiderEff' }));
    for (const unit of this.difficulty === Difficulty.lunatic ? this.foes() : targets) {
      unit.spider_harm_times = { times, validCount: VALIDCOUNT };
      unit.refreshUI();
      unit.effect('spiderEff2');
    }
    if (this.difficulty === Difficulty.normal) return;
    yield* this.arrange(targets, pullFrom(this.foes().length - 1));
    yield this.together(targets, (target) => this.strike(target, harm));
  }
}
