import { type Aim, named, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { pull } from '#src/battle/units/webs';
import { TowerHelpPlant } from './TowerHelpPlant';

const FIFTH = 4;

/** Pulls the fifth enemy to the front, where the next hits on it count for more. */
export class tower_helpSpider extends named(TowerHelpPlant, ['harmTimes', 'hits']) {
  override skillTime = [SkillTime.GameBeginPre];

  override plan(): Plan | null {
    const target = this.battle.getAllPlants(!this.isLeft)[FIFTH];
    const front = this.battle.getFristLifePlant(!this.isLeft);
    if (!target || !front || target.isDie || target.isBoss || target.isTotem) return null;
    return { targets: target === front ? [target] : [target, front] };
  }

  override *perform({ targets: [target, front] }: Aim): Steps {
    const { harmTimes, hits } = this.s;
    this.playHelpAni();
    target!.spider_harm_times = { times: harmTimes, validCount: hits };
    this.sound('fruit/spider');
    yield 0.42;
    yield this.battle.stage.shot(this, target!, { look: 'towerWebEff' });
    target!.refreshUI();
    if (front) yield* pull(target!, front, 160);
  }
}
