import type { Steps } from '#src/battle/core/steps';
import type { Aim } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import type { TalentPlan } from '../MatchTalent';
import { RoomTalent } from './RoomTalent';

const strength = (unit: Plant): number => unit.getHp() + unit.getAtt();

/** Gives up the weakest unit for the others, while its owner has it switched on. */
export class zhiWuDaJiSi extends RoomTalent {
  static override readonly deed = 'zhiWuDaJiSi';

  override use(): null {
    this.state.count = 1 - this.state.count;
    return null;
  }
  override plan(): TalentPlan | null {
    const [att = 1, hp = 1] = this.numbers;
    const [unit, ...targets] = this.battle.getAlivePlants(this.isLeft).sort((a, b) => strength(a) - strength(b));
    return this.state.count > 0 && unit ? { unit, targets, att, hp } : null;
  }
  override *perform(unit: Plant, { att, hp, targets }: Aim): Steps {
    yield* unit.chuSi(null);
    yield unit.together(targets, (target) => target.gain(hp, att));
  }
}
