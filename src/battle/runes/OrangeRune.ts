import { randomNum } from '#src/framework/data/random';
import { Rune } from './Rune';

/** A rune for one kind of plant. That plant's skill asks for it by class: `this.ownRune(walnutRune)?.times() ?? 1`. */
export abstract class OrangeRune extends Rune {
  override readonly isExclusiveRune = true;

  /** Draws with a chance of `percent`. Runes with a `random` number come true once within that many tries instead. */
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
