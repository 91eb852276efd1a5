import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { FightTalent } from './FightTalent';

/** Some enemies change places, while a rain of coins hides their row. */
export class yxxf extends FightTalent {
  static override readonly deed = 'move_trick';

  override plan(): TalentPlan | null {
    const [count = 0] = this.numbers;
    const targets = this.battle.getRandomPlant(count, { isLeft: !this.isLeft });
    const places = targets.map((target) => target.place);
    return targets.length > 1 ? { targets, each: [...places.slice(1), places[0]!] } : null;
  }
  override *perform(_unit: Plant, { each, targets }: Aim): Steps {
    const { battle } = this;
    const { stage } = battle;
    const [first] = targets;
    if (!first) return;
    const { isLeft } = first;
    this.playSound();
    const rain = stage.effect('bossGodOfWealthEff', null, { isLeft });
    yield rain / 2;
    const row = battle.getAlivePlants(isLeft);
    yield first.together(row, (unit) => stage.vanish(unit, rain / 2));
    battle.side(isLeft).moveInFight(targets, each);
    yield first.together(row, (unit) => stage.appear(unit, battle.placeOf(unit)));
    yield battle.closeUp(isLeft);
  }
}
