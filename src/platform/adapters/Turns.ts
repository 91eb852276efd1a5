import { services } from '#engine';

export interface Turn {
  /** Something was heard of the request, so the time of silence starts again. */
  heard(): void;
  /** May be called late, when another request already has the turn. */
  end(): void;
}

/**
 * For requests whose answers don't say which one they belong to: lets one at a time run, until it ends or nothing is
 * heard of it for a minute.
 */
export class Turns {
  static readonly SILENCE_MS = 60_000;
  private _current: Turn | null = null;

  /** Gives the turn to a request; null while another one has it. `lost` runs if nothing at all is heard of it. */
  begin(lost?: () => void): Turn | null {
    if (this._current) return null;
    let isHeard = false;
    let timer: number | null = null;
    const end = () => {
      services.wall.clear(timer);
      if (this._current === turn) this._current = null;
    };
    const wait = () => {
      services.wall.clear(timer);
      timer = services.wall.setTimeout(() => {
        end();
        if (!isHeard) lost?.();
      }, Turns.SILENCE_MS);
    };
    const heard = () => {
      if (this._current !== turn) return;
      isHeard = true;
      wait();
    };
    const turn: Turn = { heard, end };
    this._current = turn;
    wait();
    return turn;
  }
}
