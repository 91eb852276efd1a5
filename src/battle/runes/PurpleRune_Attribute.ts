import type { Steps } from '#src/battle/core/steps';
import type { Aim, Plan } from '#src/battle/units/Plan';
import { SkillTime } from '#src/enums/skill';
import { Rune } from './Rune';

/** Strengthens a wearer of its school after every few preparations. All such runes of a unit share one counter. */
export class PurpleRune_Attribute extends Rune {
  override readonly skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    const { config, numbers, plant } = this;
    if (plant.plantCategories !== config.group) return null;
    const [ends = 1, att = 0, hp = 0] = numbers;
    // Runs stored by older versions may have counted past it.
    if (++plant.runePupleCount < ends) return null;
    plant.runePupleCount = 0;
    return { targets: [plant], hp, att };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    yield this.plant.together(targets, (unit) => unit.gain(hp, att, 'buffData'));
  }
}
