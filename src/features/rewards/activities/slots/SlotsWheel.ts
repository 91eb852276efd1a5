import { Component, stopTweens, tween } from '#engine';
import { setText } from '#src/ui/kit/fill';

/** Height from one digit to the next. */
export const CELL = 110;

/** Digits a second at full speed. */
const SPEED = 16;
const START = 0.5;

/** Seconds for which each digit keeps its speed, and seconds that it takes to come to rest: thousands first. */
const times = [
  [2.2, 2.1],
  [1.5, 1.8],
  [1, 1.6],
  [0.5, 1.4],
] as const;

/** Seconds from one wheel's start to the next one's; the units begin. */
const PAUSE = 0.1;
const pauseOf = (index: number): number => (times.length - 1 - index) * PAUSE;

/** Seconds after which the last digit rests. */
export const SPIN_SECONDS = pauseOf(0) + START + times[0][0] + times[0][1];

/** A digit of the machine. It counts down while it spins; the units rest first, the thousands last. */
export class SlotsWheel extends Component {
  static override readonly className: string = 'SlotsWheel';

  private _place = 0;

  /** How many digits have gone by since 0. */
  get place(): number {
    return this._place;
  }
  set place(place: number) {
    this._place = place;
    const gone = Math.floor(place);
    const [current, next] = [this.node.need('current'), this.node.need('next')];
    setText(current, digitAt(gone));
    setText(next, digitAt(gone + 1));
    current.y = (gone - place) * CELL;
    next.y = current.y + CELL;
  }

  rest(digit: number): void {
    stopTweens(this);
    this.place = (10 - digit) % 10;
  }

  /** Spins until the digit shows. `index` is the wheel's place, counted from the thousands. */
  spin(digit: number, index: number): void {
    const [hold, end] = times[index] ?? times[3];
    // How long the whole way would take at full speed.
    const seconds = START / 2 + hold + end / 2;
    const from = this._place;
    const about = from + SPEED * seconds;
    const goal = Math.round((about + digit) / 10) * 10 - digit;
    const speed = (goal - from) / seconds;
    const risen = from + (speed * START) / 2;
    tween<SlotsWheel>(this)
      .delay(pauseOf(index))
      .to(START, { place: risen }, 'quadIn')
      .to(hold, { place: risen + speed * hold })
      .to(end, { place: goal }, 'quadOut')
      .start();
  }
}

const digitAt = (place: number): number => (10 - (place % 10)) % 10;
