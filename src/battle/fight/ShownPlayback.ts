import type { Battle } from '#src/battle/core/Battle';
import type { Turn } from '#src/battle/core/record/FightRecord';
import { Playback, type PlaybackOptions } from '#src/battle/core/record/Playback';
import type { Steps } from '#src/battle/core/steps';

interface Host {
  /** Called once both rows stand. */
  lunchFightSkill(): void;
  /** Rolls the dice for who begins, in modes that have them. Nobody acts before. */
  rollDice?(): Steps;
  /** Called when the winners begin to cheer. */
  restSpeed(): void;
}

/** Plays a computed fight back on a panel. */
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

  protected override *celebrate(): Steps {
    this._host.restSpeed();
    yield* super.celebrate();
  }
}
