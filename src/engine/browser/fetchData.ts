import { listenTo } from '../core/listenTo';
import { services } from '../core/services';
import type { WallTimer } from '../core/WallClock';
import { inTurn } from './inTurn';

/** Milliseconds without any data after which a download is given up; browsers themselves would wait for minutes. */
const LONGEST_SILENCE = 10_000;

/** Downloads a file. Rejects on any failure, error statuses included. */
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
