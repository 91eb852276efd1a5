import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** By the place of the enemy, how far it is pulled in a second. */
const PULLS = [500, 700, 900, 1100, 1300];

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
    const { battle } = this;
    const { stage } = battle;
    if (!target) return;
    this.sound('fruit/spider');
    this.playSkillSkeAni();
    yield 0.42;
    target.spider_harm_times = { times, validCount: subType };
    yield stage.shot(this, target, { look: 'spiderEff', way: 'line', rushes: true });
    target.refreshUI();
    target.effect('spiderEff2');
    if (!front) return;
    const [x, frontX] = [target.x, front.x];
    const speed = PULLS[target.place] ?? 1300;
    const side = battle.side(target.isLeft);
    side.swapInFight(target, front.place);
    side.fixGamebeginpre_Gamebegin_arr(target, front);
    yield Math.max(stage.slide(target, frontX, speed), stage.slide(front, x, speed));
  }
}
