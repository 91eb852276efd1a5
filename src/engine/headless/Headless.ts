import { director } from '../core/Director';
import { setErrorHandler } from '../core/errors';
import type { Node } from '../core/Node';
import { seededRandom } from '../core/random';
import { Screen } from '../core/Screen';
import { makeScene } from '../core/scene';
import { services } from '../core/services';
import { ManualClock } from '../core/WallClock';
import { touches } from '../touch/TouchDispatcher';
import { Finger, type Spot } from './finger';
import { Keyboard } from './Keyboard';
import { tableWidth } from './widths';

export interface HeadlessOptions {
  width?: number;
  height?: number;
  seed?: number;
  /** Milliseconds since 1970 at which the clock starts. */
  now?: number;
}

const FRAME = 1 / 60;

/**
 * The whole engine without a screen: tests move time by hand, random numbers come from a seed, and no failure in a
 * callback goes unseen.
 */
export class Headless {
  readonly clock: ManualClock;
  readonly errors: string[] = [];
  readonly keyboard = new Keyboard();
  private readonly _finger = new Finger();

  constructor(options: HeadlessOptions = {}) {
    director.reset();
    touches.reset();
    this.clock = new ManualClock(options.now);
    const texts = new Map<string, string>();
    services.wall = this.clock;
    services.random = seededRandom(options.seed ?? 1);
    services.measureText = tableWidth;
    services.screen = new Screen();
    services.screen.fit(options.width ?? 1280, options.height ?? 720);
    services.textField = this.keyboard;
    services.store = {
      getItem: (key) => texts.get(key) ?? null,
      setItem: (key, value) => void texts.set(key, value),
      removeItem: (key) => void texts.delete(key),
      clear: () => texts.clear(),
    };
    setErrorHandler((error, source) => {
      this.errors.push(`[${source}] ${error instanceof Error ? error.stack : String(error)}`);
    });
    makeScene();
  }

  get root(): Node {
    return director.scene!;
  }

  /** Runs frames without giving promises a chance to settle. */
  frames(count = 1, dt = FRAME): void {
    for (let i = 0; i < count; i++) {
      this.clock.advance(dt * 1000);
      director.step(dt);
    }
  }

  /** Runs game and wall time on, and lets what is awaited settle between the frames. */
  async run(seconds: number): Promise<void> {
    const count = Math.max(1, Math.round(seconds / FRAME));
    for (let i = 0; i < count; i++) {
      await settled();
      this.frames();
    }
    await settled();
  }

  /** Puts the finger down, which closes an open text field. */
  press(spot: Spot): void {
    this.keyboard.end();
    this._finger.press(spot);
  }

  moveTo(spot: Spot, steps = 1): void {
    this._finger.moveTo(spot, steps);
  }

  release(): void {
    this._finger.release();
  }

  tap(spot: Spot): void {
    this.press(spot);
    this.release();
  }

  /** Drags the finger. No time passes meanwhile, so nothing rolls on when it is lifted. */
  drag(from: Spot, to: Spot, steps = 5): void {
    this.press(from);
    this.moveTo(to, steps);
    this.release();
  }

  /** Replaces the text in the open text field. */
  type(text: string): void {
    this.keyboard.type(text);
  }

  /** Ends the game; throws when a callback failed on the way. */
  end(): void {
    director.reset();
    touches.reset();
    setErrorHandler(null);
    if (this.errors.length > 0) throw new Error(this.errors.join('\n'));
  }
}

/** Resolves when promises that need no timer have settled. */
export const settled = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));
