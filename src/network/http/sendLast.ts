import { type HttpRequest, JSON_TYPE, send } from './send';

/** Browsers refuse larger bodies to a request that outlives its page. */
const LIMIT = 60_000;

/** Firefox before 133 drops all requests of a page that closes, apart from beacons. */
const knowsKeepalive = (): boolean => typeof Request === 'undefined' || 'keepalive' in Request.prototype;

/** False where beacons are switched off, or too much data is on its way. */
const sendBeacon = (url: string, body: string): boolean =>
  navigator.sendBeacon?.(url, new Blob([body], { type: JSON_TYPE })) ?? false;

/** Sends a POST from a page that may be closing: it still arrives if it is small enough. The reply may go unheard. */
export async function sendLast(request: HttpRequest): Promise<void> {
  const { body = '', url } = request;
  const keepalive = body.length < LIMIT;
  if (keepalive && !knowsKeepalive() && sendBeacon(url, body)) return;
  await send({ ...request, keepalive });
}
