import { services } from '#engine';

export interface Turn {
  /** The other side is still at it. */
  heard(): void;
  /** May come late, when somebody else already has the turn. */
  end(): void;
}

/** For answers that don't say what they answer: one request at a time, until it ends or nothing is heard for a minute. */
export class Turns {
  static readonly SILENCE_MS = 60_000;
  private _current: Turn | null = null;

  /** Null while it is somebody else's turn. */
  begin(silent?: () => void): Turn | null {
    if (this._current) return null;
    let timer: number | null = null;
    const end = () => {
      services.wall.clear(timer);
      if (this._current === turn) this._current = null;
    };
    const heard = () => {
      if (this._current !== turn) return;
      services.wall.clear(timer);
      timer = services.wall.setTimeout(() => {
        end();
        silent?.();
      }, Turns.SILENCE_MS);
    };
    const turn: Turn = { heard, end };
    this._current = turn;
    heard();
    return turn;
  }
}
