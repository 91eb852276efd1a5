import { Component, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';

export interface Jump {
  slot: number;
  /** Seconds from the start until the light leaves this place. */
  until: number;
}

/** Faster and faster, then slower and slower: how long the light stays at each of its places. */
const waits = [
  ...Array.from({ length: 30 }, (_, i) => 0.2 * 0.9 ** i),
  ...Array.from({ length: 20 }, () => 0.005),
  ...Array.from({ length: 29 }, (_, i) => 0.0005 * 1.3 ** i),
  0.1,
];
/** Seconds for which the light runs. */
export const LIGHT_SECONDS = waits.reduce((sum, each) => sum + each, 0);
const SOUND_SECONDS = 0.1;

/** Prizes side by side, over which a light runs. Each of its children is one, with a node "light". */
export class PrizeBoard extends Component {
  static override readonly className: string = 'PrizeBoard';

  protected tick(): void {
    gg.audioMgr?.playEffect('main/lotteryItem');
  }

  private _jumps: readonly Jump[] = [];
  private _time = 0;
  private _sounded = 0;

  get time(): number {
    return this._time;
  }
  set time(time: number) {
    this._time = time;
    const slot = this._jumps.find(({ until }) => time < until)?.slot ?? this._jumps.at(-1)?.slot;
    if (slot !== undefined) this.light([slot]);
    if (time - this._sounded < SOUND_SECONDS) return;
    this._sounded = time;
    this.tick();
  }

  /** Stops the light on these places, also in the middle of its run. */
  rest(slots: readonly number[]): void {
    stopTweens(this);
    this.light(slots);
  }

  light(slots: readonly number[]): void {
    for (const [i, cell] of this.node.children.entries()) cell.need('light').active = slots.includes(i);
  }

  /** Fills an empty board again: its prizes come back one after the other. */
  refill(): void {
    for (const [i, cell] of this.node.children.entries()) {
      const gone = cell.need('gone');
      gone.active = true;
      const end = (): void => {
        gone.active = false;
        gone.opacity = 255;
      };
      tween(gone)
        .delay(i * 0.06)
        .to(0.2, { opacity: 0 })
        .call(end)
        .start();
    }
  }

  /** Lets the light run over the places that are still open, and stop at the one that was won. */
  run(target: number, open: readonly number[]): void {
    let until = 0;
    this.follow(
      waits.map((seconds, i) => {
        until += seconds;
        const slot = i === waits.length - 1 ? target : open[Math.floor(Math.random() * open.length)]!;
        return { slot, until };
      }),
    );
  }

  follow(jumps: readonly Jump[]): void {
    stopTweens(this);
    this._jumps = jumps;
    this._sounded = 0;
    this._time = 0;
    const end = jumps.at(-1)?.until ?? 0;
    tween<PrizeBoard>(this).to(end, { time: end }).start();
  }
}
