import { services } from '../core/services';
import type { WallTimer } from '../core/WallClock';

/**
 * Browsers load about six files at once from a server and keep the others waiting, who then look as if the network were
 * lost. One place is left for short requests, and all five who stand in the lobby's garden come at once.
 */
const AT_ONCE = 5;
/**
 * Screens ask for their pictures one after the other, and slow machines take long to draw them. So it isn't enough that
 * time passes: these moments also let frames pass.
 */
const [MOMENTS, MOMENT_MS] = [10, 100];

let running = 0;
const waiting: (() => void)[] = [];
/** Those who come soon before those who come last. */
const waitingForQuiet = { soon: [] as (() => void)[], last: [] as (() => void)[] };
let quiet: WallTimer | null = null;

/** Starts the download when there is room; unless it comes `now`, only when nothing else has been wanted for a while. */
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
