import { afterEach } from 'vitest';
import { Headless, type HeadlessOptions } from '#src/engine/headless/Headless';

let running: Headless | null = null;

afterEach(() => {
  const game = running;
  running = null;
  game?.end();
});

/** A headless game for one test; it fails the test when any callback failed. */
export function headless(options?: HeadlessOptions): Headless {
  running = new Headless(options);
  return running;
}
