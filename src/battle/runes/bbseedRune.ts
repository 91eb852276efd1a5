import type { Steps } from '#src/battle/core/steps';
import { calculateDecimal } from '#src/battle/units/calculateDecimal';
import type { Aim, Plan } from '#src/battle/units/Plan';
import { SkillTime } from '#src/enums/skill';
import { OrangeRune } from './OrangeRune';

/** Multiplies its wearer's strength for each fight. */
export class bbseedRune extends OrangeRune {
  override readonly skillTime = [SkillTime.GameBeginPre];

  override plan(): Plan | null {
    const { numbers, plant } = this;
    const more = (value: number): number => calculateDecimal(value * (numbers[0] ?? 1)) - value;
    return plant.isDie ? null : { targets: [plant], hp: more(plant.getHp()), att: more(plant.getAtt()) };
  }
  override *perform({ att, hp }: Aim): Steps {
    yield this.plant.gain(hp, att);
  }
}
