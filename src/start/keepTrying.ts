import { wait } from '#engine';

const RETRY_MS = 1000;

/** For what no game can start without: asks every second until there is an answer. */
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
