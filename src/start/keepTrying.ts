import { wait } from '#engine';

const RETRY_MS = 1000;

/** Repeats a request every second until it succeeds, for what the game can't start without. */
export async function keepTrying<T>(ask: () => Promise<T>, failed?: (error: unknown) => void): Promise<T> {
  for (;;) {
    try {
      return await ask();
    } catch (error) {
      failed?.(error);
      await wait(RETRY_MS);
    }
  }
}
