import { services } from '../core/services';
import type { WallTimer } from '../core/WallClock';

/**
 * How many downloads run at once. Browsers load about six files at once from a server, and further ones wait, which
 * looks as if the network were lost. One place is left for short requests, and the five spirits in the lobby's garden
 * load together.
 */
const AT_ONCE = 5;
/**
 * The network counts as quiet after so many moments without a download. Screens request their pictures one after the
 * other, and slow machines take long to draw them, so one long timer isn't enough: several short ones also let frames
 * pass.
 */
const [MOMENTS, MOMENT_MS] = [10, 100];

let running = 0;
const waiting: (() => void)[] = [];
/** All `soon` downloads start before the `last` ones. */
const waitingForQuiet = { soon: [] as (() => void)[], last: [] as (() => void)[] };
let quiet: WallTimer | null = null;

/**
 * Starts the download when there is room. Unless its rank is `now`, it also waits until nothing else has been requested
 * for a while.
 */
export async function inTurn<T>(download: () => Promise<T>, rank: 'now' | 'soon' | 'last' = 'now'): Promise<T> {
  await new Promise<void>((start) => {
    (rank === 'now' ? waiting : waitingForQuiet[rank]).push(start);
    startNext();
  });
  try {
    return await download();
  } finally {
    running--;
    startNext();
  }
}

function startNext(): void {
  while (running < AT_ONCE) {
    const start = waiting.shift();
    if (!start) break;
    running++;
    start();
  }
  services.wall.clear(quiet);
  quiet = null;
  const { soon, last } = waitingForQuiet;
  if (running > 0 || soon.length + last.length === 0) return;
  const listen = (moments: number): void => {
    quiet = services.wall.setTimeout(() => {
      if (moments > 1) {
        listen(moments - 1);
        return;
      }
      quiet = null;
      running++;
      (soon.shift() ?? last.shift()!)();
    }, MOMENT_MS);
  };
  listen(MOMENTS);
}
