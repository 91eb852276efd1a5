import { guarded } from './errors';

export type WallTimer = number;

/** Real time, whatever the game's speed is and whether or not frames run: network, touch guards, heartbeats. */
export interface WallClock {
  /** Milliseconds since 1970. */
  now(): number;
  setTimeout(callback: () => void, ms: number): WallTimer;
  setInterval(callback: () => void, ms: number): WallTimer;
  clear(timer: WallTimer | null | undefined): void;
}

/** Milliseconds, about 24 days. Runtimes treat anything longer as 0. */
const LONGEST_WAIT = 2 ** 31 - 1;

/** The runtime's own timers. */
export const systemClock: WallClock = {
  now: () => Date.now(),
  setTimeout: (callback, ms) =>
    Number(globalThis.setTimeout(() => guarded('wall timer', callback), Math.min(ms, LONGEST_WAIT))),
  setInterval: (callback, ms) => Number(globalThis.setInterval(() => guarded('wall timer', callback), ms)),
  clear: (timer) => {
    if (timer != null) globalThis.clearTimeout(timer);
  },
};

interface Entry {
  at: number;
  every: number | null;
  callback: () => void;
}

/** A clock that a test moves by hand. */
export class ManualClock implements WallClock {
  private _entries = new Map<WallTimer, Entry>();
  private _last = 0;

  constructor(private _now = Date.UTC(2026, 0, 5, 4)) {}

  /** Whole milliseconds, like any clock, although frames also last fractions of one. */
  now(): number {
    return Math.round(this._now);
  }

  setTimeout(callback: () => void, ms: number): WallTimer {
    return this._add(callback, ms, null);
  }

  setInterval(callback: () => void, ms: number): WallTimer {
    return this._add(callback, ms, Math.max(1, ms));
  }

  clear(timer: WallTimer | null | undefined): void {
    if (timer != null) this._entries.delete(timer);
  }

  /** Number of timers that are waiting. */
  get pending(): number {
    return this._entries.size;
  }

  /** Moves time on; what falls due on the way runs at its own moment, earliest first. */
  advance(ms: number): void {
    const end = this._now + ms;
    for (;;) {
      let next: [WallTimer, Entry] | null = null;
      for (const entry of this._entries) if (entry[1].at <= end && (!next || entry[1].at < next[1].at)) next = entry;
      if (!next) break;
      const [timer, entry] = next;
      this._now = Math.max(this._now, entry.at);
      if (entry.every === null) this._entries.delete(timer);
      else entry.at += entry.every;
      guarded('wall timer', entry.callback);
    }
    this._now = end;
  }

  /** Lets the device sleep: when it wakes up, every timer has as long to wait as before. */
  sleep(ms: number): void {
    this._now += ms;
    for (const entry of this._entries.values()) entry.at += ms;
  }

  private _add(callback: () => void, ms: number, every: number | null): WallTimer {
    this._entries.set(++this._last, { at: this._now + Math.max(0, ms || 0), every, callback });
    return this._last;
  }
}
