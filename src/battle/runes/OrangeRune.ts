import { randomNum } from '#src/framework/data/random';
import { Rune } from './Rune';

/** Belongs to one kind of plant. Its skill asks for it by its class: `this.ownRune(walnutRune)?.times() ?? 1`. */
export abstract class OrangeRune extends Rune {
  override readonly isExclusiveRune = true;

  /** Some come true once in each row of tries, whatever the chance. */
  checkProbability(percent: number): boolean {
    const { random } = this.plant.battle.world;
    const { random: most } = this.skillConfig;
    if (!most) return random() <= percent / 100;
    this.randomCount ||= randomNum(1, most, random);
    return --this.randomCount === 0;
  }
}

/** Now and then its plant's skill counts for more. */
export abstract class LuckyRune extends OrangeRune {
  times(): number {
    const [chance = 0, times = 1] = this.numbers;
    return this.checkProbability(chance) ? times : 1;
  }
}
