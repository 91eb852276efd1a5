import { Task } from '#engine';
import type { Battle } from '#src/battle/core/Battle';

/** Lets a battle's clock run with game time, speed and pause included, for as long as the battle lasts. */
export class BattleTime extends Task {
  constructor(private readonly _battle: Battle) {
    super(null);
  }

  step(seconds: number): void {
    if (this._battle.isValid) this._battle.clock.advance(seconds);
    else this.stop();
  }
}
