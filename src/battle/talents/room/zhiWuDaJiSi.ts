import type { Steps, TalentPlan } from '../kit';
import { Booster } from './Booster';

/** Gives up the weakest unit for the others, while its owner has it switched on. */
export class zhiWuDaJiSi extends Booster {
  static override readonly deed = 'zhiWuDaJiSi';
  override readonly countsOn = true;

  override use(): null {
    this.state.count = 1 - this.state.count;
    return null;
  }
  override plan(): TalentPlan | null {
    const [att = 0, hp = 0] = this.numbers;
    const [unit, ...targets] = this.battle.getAlivePlants(this.isLeft).sort((a, b) => a.strength - b.strength);
    return this.state.count > 0 && unit ? { unit, targets, att, hp } : null;
  }
  override *perform(...[unit, aim]: Parameters<Booster['perform']>): Steps {
    yield* unit.chuSi(null);
    yield* super.perform(unit, aim);
  }
}
