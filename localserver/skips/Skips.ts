import { type SkippedFight, SkipState } from '#src/network/messages/requests/pve';
import type { Fights } from '../fights/Fights';
import type { SkipOrder } from '../fights/fightOut';
import type { PlayerKey } from '../store';

interface Skip {
  result: SkippedFight | null;
}

/** Endless runs that are being fought out, or have been. */
export class Skips {
  private readonly _skips = new Map<string, Skip>();

  constructor(private readonly _fights: Fights) {}

  async begin(player: PlayerKey, order: SkipOrder): Promise<void> {
    const name = player.join();
    const skip: Skip = { result: null };
    this._skips.set(name, skip);
    const isWanted = (): boolean => this._skips.get(name) === skip;
    skip.result = await this._fights.ask('endless', order, isWanted);
    if (!skip.result && isWanted()) this._skips.delete(name);
  }

  /** The player fights on by himself, or his run is over. */
  forget(player: PlayerKey): void {
    this._skips.delete(player.join());
  }

  stateOf(player: PlayerKey): { skipState: SkipState; skipResult?: SkippedFight } {
    const skip = this._skips.get(player.join());
    if (!skip) return { skipState: SkipState.none };
    return skip.result ? { skipState: SkipState.done, skipResult: skip.result } : { skipState: SkipState.underWay };
  }
}
