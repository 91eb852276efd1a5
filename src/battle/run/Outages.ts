import { guarded, services } from '#engine';
import { gg } from '#src/framework/gg';
import { CommonRequest } from '#src/network/requests/CommonRequest';

/**
 * Milliseconds that the server may be silent before the player is told: longer than a ride in a lift or through a
 * tunnel.
 */
const PATIENCE = 60_000;
/**
 * The longest time between two failed checks of one silence, in milliseconds. After a longer one the device has slept,
 * and nobody asked.
 */
const LONGEST_GAP = 20_000;
/** Least milliseconds between two `ServerIsBack` events: listeners ask at once, and may lose that answer, too. */
const PAUSE = 3000;

/** A time in which the server is silent: from the first check that failed to the next answer. */
class Silence {
  end = (): void => {};
  readonly over = new Promise<void>((resolve) => {
    this.end = resolve;
  });
  /** When the last check failed. */
  last: number;

  constructor(public since: number) {
    this.last = since;
  }
}

/** Knows whether the server answers, and tells those who wait for it when it is back. */
export class Outages {
  private _silence: Silence | null = null;
  /** Somebody has got no answer, and waits for `ServerIsBack`. */
  private _isAwaited = false;
  private _toldAt = Number.NEGATIVE_INFINITY;

  /** A request was lost. Its sender waits for `ServerIsBack`, which the next answer brings, as after any silence. */
  noteLoss(): void {
    this._isAwaited = true;
  }

  /**
   * Called after each check. Returns the end of the silence once it has lasted so long that the player should know; null
   * otherwise. The time counts, not the number of failed checks: a player who shops causes more of them.
   */
  hear(isAnswered: boolean): Promise<void> | null {
    if (isAnswered) {
      this._silence?.end();
      this._silence = null;
      return null;
    }
    const now = services.wall.now();
    this._isAwaited = true;
    this._silence ??= new Silence(now);
    const silence = this._silence;
    if (now - silence.last > LONGEST_GAP) silence.since = now;
    silence.last = now;
    return now - silence.since >= PATIENCE ? silence.over : null;
  }

  /** Called after an answer that lets the player go on. */
  tellBack(): void {
    const now = services.wall.now();
    if (!this._isAwaited || Math.abs(now - this._toldAt) < PAUSE) return;
    this._isAwaited = false;
    this._toldAt = now;
    const tell = (): void => gg.eventManager.emit('ServerIsBack');
    guarded('server is back', () => CommonRequest.getInstance().unasked(tell));
  }
}
