import { onTestFinished } from 'vitest';
import { Headless, type HeadlessOptions } from '#src/engine/headless/Headless';

/** A headless game for one test; it fails the test when any callback failed. */
export function headless(options?: HeadlessOptions): Headless {
  const game = new Headless(options);
  onTestFinished(() => game.end());
  return game;
}
