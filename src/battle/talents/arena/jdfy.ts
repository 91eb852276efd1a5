import type { Steps } from '#src/battle/core/steps';
import { ArenaTalent } from './ArenaTalent';

/** Some units get a shell. */
export class jdfy extends ArenaTalent {
  override *use(): Steps {
    const [count = 1] = this.numbers;
    const units = this.battle.getRandomPlant(count, { isLeft: this.isLeft });
    this.state.uses++;
    yield Math.max(0, ...units.map((unit) => unit.addGuoKeBuff()));
  }
}
