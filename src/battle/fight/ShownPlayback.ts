import type { Battle } from '#src/battle/core/Battle';
import type { Turn } from '#src/battle/core/record/FightRecord';
import { Playback, type PlaybackOptions } from '#src/battle/core/record/Playback';
import type { Steps } from '#src/battle/core/steps';

interface Host {
  /** Both rows stand. */
  lunchFightSkill(): void;
  /** What is seen before anybody acts. */
  rollDice?(): Steps;
}

/** A computed fight on a panel. */
export class ShownPlayback extends Playback {
  constructor(
    battle: Battle,
    turns: readonly Turn[],
    options: PlaybackOptions,
    private readonly _host: Host,
  ) {
    super(battle, turns, options);
  }

  override *opening(): Steps {
    yield* this.land();
    if (this._host.rollDice) yield* this._host.rollDice();
    this._host.lunchFightSkill();
    yield 1;
  }
}
