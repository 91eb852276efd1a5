import { services } from '../core/services';
import type { WallTimer } from '../core/WallClock';

/** Milliseconds. Browsers wait for minutes when a server has fallen silent. */
const LONGEST_SILENCE = 10_000;

/** Rejects on any failure, an answer that says so included. */
export async function fetchData(url: string): Promise<ArrayBuffer> {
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
    const parts = new TransformStream<Uint8Array<ArrayBuffer>>({
      transform(part, out) {
        heard();
        out.enqueue(part);
      },
    });
    return await new Response(response.body?.pipeThrough(parts)).arrayBuffer();
  } finally {
    services.wall.clear(timer);
  }
}
