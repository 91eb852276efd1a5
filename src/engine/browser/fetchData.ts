import { listenTo } from '../core/listenTo';
import { services } from '../core/services';
import type { WallTimer } from '../core/WallClock';
import { inTurn } from './inTurn';

/** Milliseconds. Browsers wait for minutes when a server has fallen silent. */
const LONGEST_SILENCE = 10_000;

/** Rejects on any failure, an answer that says so included. */
export const fetchData = (url: string, isLast = false): Promise<ArrayBuffer> =>
  inTurn(() => download(url), isLast ? 'last' : 'now');

async function download(url: string): Promise<ArrayBuffer> {
  const abort = new AbortController();
  let timer: WallTimer | null = null;
  const heard = (): void => {
    services.wall.clear(timer);
    timer = services.wall.setTimeout(() => abort.abort(new Error(`${url} has fallen silent`)), LONGEST_SILENCE);
  };
  heard();
  try {
    const response = await fetch(url, { signal: abort.signal });
    if (!response.ok) throw new Error(`${url} answers ${response.status}`);
    return await listenTo(response, heard).arrayBuffer();
  } finally {
    services.wall.clear(timer);
  }
}
