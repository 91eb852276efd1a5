import { Component, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';

export interface Jump {
  slot: number;
  /** Seconds from the start until the light leaves this place. */
  until: number;
}

/** How an emptied board is filled again. */
export interface Refill {
  /** Seconds until all its prizes are back, at once. */
  back: number;
  /** Seconds for which it takes no touches. */
  seconds: number;
}

/** Faster and faster, then slower and slower: how long the light stays at each of its places. */
const waitsOf = (fast: number): number[] => [
  ...Array.from({ length: 30 }, (_, i) => 0.2 * 0.9 ** i),
  ...Array.from({ length: fast }, () => 0.005),
  ...Array.from({ length: 29 }, (_, i) => 0.0005 * 1.3 ** i),
  0.1,
];
/** Places that the light passes at its fastest. */
const FAST = 20;
/** Seconds for which the light runs; up to 0.04 more where it has to walk on to the prize that was won. */
export const LIGHT_SECONDS = waitsOf(FAST).reduce((sum, each) => sum + each, 0);
const SOUND_SECONDS = 0.1;
/** Seconds for which a prize that was won flashes. */
export const FLASH_SECONDS = 0.5;

/** Prizes side by side, over which a light runs. Each of its children is one, with a node "light". */
export class PrizeBoard extends Component {
  static override readonly className: string = 'PrizeBoard';

  protected tick(): void {
    gg.audioMgr?.playEffect('main/lotteryItem');
  }

  /** Seconds that pass at least between two sounds of the light. */
  protected readonly soundPause: number = SOUND_SECONDS;
  private _jumps: readonly Jump[] = [];
  private _time = 0;
  /** Index of the last jump. */
  private _jump = -1;
  private _sounded = Number.NEGATIVE_INFINITY;
  /** The place at which the light has stopped last; null before that. */
  private _stop: number | null = null;

  get time(): number {
    return this._time;
  }
  set time(time: number) {
    this._time = time;
    const at = this._jumps.findIndex(({ until }) => time < until);
    const jump = at < 0 ? this._jumps.length - 1 : at;
    if (jump === this._jump) return;
    this._jump = jump;
    this.light([this._jumps[jump]!.slot]);
    if (time - this._sounded < this.soundPause) return;
    this._sounded = time;
    this.tick();
  }

  /** Stops the light on these places, also in the middle of its run. */
  rest(slots: readonly number[]): void {
    stopTweens(this);
    this.light(slots);
  }

  /** Shows the light where it has stopped last. */
  stay(): void {
    this.rest(this._stop === null ? [] : [this._stop]);
  }

  light(slots: readonly number[]): void {
    for (const [i, cell] of this.node.children.entries()) cell.need('light').active = slots.includes(i);
  }

  /** Lets the prizes flash that were won; they don't shine any more. */
  flash(slots: readonly number[]): void {
    for (const slot of slots) {
      const cell = this.node.children[slot];
      if (!cell) continue;
      const flash = cell.need('flash');
      cell.need('shine').active = false;
      flash.active = true;
      flash.opacity = 255;
      flash.scale = 0.8;
      const end = (): void => {
        flash.active = false;
      };
      tween(flash).to(FLASH_SECONDS, { opacity: 0, scale: 1.3 }, 'quadOut').call(end).start();
    }
  }

  /** Draws the board in until its prizes are back, and lets it spring out again. */
  refill({ back, seconds }: Refill): void {
    tween(this.node)
      .to(back, { scale: 0.9 }, 'sineInOut')
      .to(seconds - back, { scale: 1 }, 'backOut')
      .start();
  }

  /** Lets the light leap about among the places that are still open, and stop at the one that was won. */
  leap(target: number, open: readonly number[]): void {
    const { length } = waitsOf(FAST);
    const leaps = Array.from({ length }, () => open[Math.floor(Math.random() * open.length)]!);
    this._run([...leaps.slice(1), target]);
  }

  /** Lets the light walk from each open place to the next, and stop at the one that was won. */
  walk(target: number, open: readonly number[]): void {
    const from = this._stop ?? Math.floor(Math.random() * this.node.children.length);
    const first = Math.max(
      0,
      open.findIndex((slot) => slot > from),
    );
    const { length } = waitsOf(FAST);
    const last = (first + length - 1) % open.length;
    const more = (open.indexOf(target) - last + open.length) % open.length;
    this._run(Array.from({ length: length + more }, (_, i) => open[(first + i) % open.length]!));
  }

  private _run(slots: readonly number[]): void {
    this._stop = slots.at(-1)!;
    const waits = waitsOf(slots.length - waitsOf(0).length);
    let until = 0;
    this.follow(
      slots.map((slot, i) => {
        until += waits[i]!;
        return { slot, until };
      }),
    );
  }

  follow(jumps: readonly Jump[]): void {
    stopTweens(this);
    this._jumps = jumps;
    this._sounded = Number.NEGATIVE_INFINITY;
    this._jump = -1;
    this._time = 0;
    const end = jumps.at(-1)?.until ?? 0;
    tween<PrizeBoard>(this).to(end, { time: end }).start();
  }
}
