import { type SkippedFight, SkipState } from '#src/network/messages/requests/pve';
import type { Fights } from '../fights/Fights';
import type { SkipOrder } from '../fights/fightOut';
import type { PlayerKey } from '../store';

/** How many fights are kept in memory. Each takes half a megabyte, and its player fetches it within seconds. */
const MOST_FIGHTS = 50;

interface Skip {
  /** The floor of the last fight; 0 as long as the run is being fought out. */
  floor: number;
  fight: SkippedFight | null;
}

/** Endless runs that the server fights out in place of players, and the results. */
export class Skips {
  private readonly _skips = new Map<string, Skip>();
  /** Skips whose last fight is known, the oldest first. */
  private readonly _fought: Skip[] = [];

  constructor(private readonly _fights: Fights) {}

  async begin(player: PlayerKey, order: SkipOrder): Promise<void> {
    const name = player.join();
    const known = this._skips.get(name);
    const isAhead = (floor: number): boolean => order.opponents.some(({ roundsIndex }) => roundsIndex === floor);
    // The row of an endless run stays the same, and so would the result.
    if (known?.floor === 0 || (known?.fight && isAhead(known.floor))) return;
    const skip: Skip = { floor: 0, fight: null };
    this._skips.set(name, skip);
    const isWanted = (): boolean => this._skips.get(name) === skip;
    const fight = await this._fights.ask('endless', order, isWanted);
    if (!isWanted()) return;
    if (fight) this._keep(skip, fight);
    else this._skips.delete(name);
  }

  private _keep(skip: Skip, fight: SkippedFight): void {
    Object.assign(skip, { floor: fight.roundsIndex, fight });
    this._fought.push(skip);
    if (this._fought.length > MOST_FIGHTS) this._fought.shift()!.fight = null;
  }

  /** Called when a new endless run begins: the result of the last one no longer counts. */
  forget(player: PlayerKey): void {
    this._skips.delete(player.join());
  }

  stateOf(player: PlayerKey): { skipState: SkipState; skipResult?: SkippedFight } {
    const { fight, floor } = this._skips.get(player.join()) ?? {};
    if (fight) return { skipState: SkipState.done, skipResult: fight };
    return { skipState: floor === 0 ? SkipState.underWay : SkipState.none };
  }
}
