import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { pull } from '#src/battle/units/webs';

/** Pulls the enemy that stands opposite to the front of its row, where the next hits on it count for more. */
export class spider extends named(Plant, ['harmTimes', 'hits']) {
  override skillTime = [SkillTime.GameBeginPre];

  override plan(): Plan | null {
    const { battle, isLeft, place } = this;
    const target = battle.getAllPlants(!isLeft)[place];
    const front = battle.getFristLifePlant(!isLeft);
    if (this.isDie || !target || !front || target.isDie || target.isBoss || target.isTotem) return null;
    const { harmTimes, hits } = this.s;
    return { targets: target === front ? [target] : [target, front], times: harmTimes, subType: hits };
  }

  override *perform({ targets: [target, front], times, subType }: Aim): Steps {
    if (!target) return;
    this.sound('fruit/spider');
    this.playSkillSkeAni();
    yield 0.42;
    target.spider_harm_times = { times, validCount: subType };
    yield this.battle.stage.shot(this, target, { look: 'spiderEff' });
    target.refreshUI();
    target.effect('spiderEff2');
    if (front) yield* pull(target, front);
  }
}
