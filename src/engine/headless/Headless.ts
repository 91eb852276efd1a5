import { director } from '../core/Director';
import { setErrorHandler } from '../core/errors';
import type { Node } from '../core/Node';
import { seededRandom } from '../core/random';
import { Screen } from '../core/Screen';
import { makeScene } from '../core/scene';
import { services } from '../core/services';
import { ManualClock } from '../core/WallClock';
import { tableWidth } from './widths';

export interface HeadlessOptions {
  width?: number;
  height?: number;
  seed?: number;
  /** Milliseconds since 1970 at which the clock starts. */
  now?: number;
}

const FRAME = 1 / 60;

/** The whole engine without a screen: time and chance are moved by hand, and no failure in a callback goes unseen. */
export class Headless {
  readonly clock: ManualClock;
  readonly errors: string[] = [];
  readonly root: Node;

  constructor(options: HeadlessOptions = {}) {
    director.reset();
    this.clock = new ManualClock(options.now);
    const texts = new Map<string, string>();
    services.wall = this.clock;
    services.random = seededRandom(options.seed ?? 1);
    services.measureText = tableWidth;
    services.screen = new Screen();
    services.screen.fit(options.width ?? 1280, options.height ?? 720);
    services.store = {
      getItem: (key) => texts.get(key) ?? null,
      setItem: (key, value) => void texts.set(key, value),
      removeItem: (key) => void texts.delete(key),
    };
    setErrorHandler((error, source) => {
      this.errors.push(`[${source}] ${error instanceof Error ? error.stack : String(error)}`);
    });
    this.root = makeScene();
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

  /** Ends the game; throws when a callback failed on the way. */
  end(): void {
    director.reset();
    setErrorHandler(null);
    if (this.errors.length > 0) throw new Error(this.errors.join('\n'));
  }
}

/** Resolves when promises that need no timer have settled. */
export const settled = (): Promise<void> => new Promise((resolve) => setImmediate(resolve));
