import { services, type WallTimer } from '#engine';

/** Browsers wait for minutes when a server has fallen silent, and some runtimes never answer. */
const PATIENCE_MS = 20_000;

/** Rejects when `loading` takes too long. Code that comes after that is there for the next request. */
export async function inTime<T>(loading: Promise<T>, name: string): Promise<T> {
  let timer: WallTimer | null = null;
  const late = new Promise<never>((_, reject) => {
    timer = services.wall.setTimeout(() => reject(new Error(`${name} doesn't come`)), PATIENCE_MS);
  });
  return Promise.race([loading, late]).finally(() => services.wall.clear(timer));
}
