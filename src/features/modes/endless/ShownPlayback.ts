import type { Battle } from '#src/battle/core/Battle';
import type { Turn } from '#src/battle/core/record/FightRecord';
import { Playback, type PlaybackOptions } from '#src/battle/core/record/Playback';
import type { Steps } from '#src/battle/core/steps';

/** A computed fight on a panel. */
export class ShownPlayback extends Playback {
  constructor(
    battle: Battle,
    turns: readonly Turn[],
    options: PlaybackOptions,
    private readonly _host: { lunchFightSkill(): void },
  ) {
    super(battle, turns, options);
  }

  override *opening(): Steps {
    yield* this.land();
    this._host.lunchFightSkill();
    yield 1;
  }
}
