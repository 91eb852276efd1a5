import { BrowserSdk } from './BrowserSdk';
import type { Mpsdk } from './Mpsdk';

/** The object that the runtime supplies; in a browser, its stand-in. */
export let mpsdk: Mpsdk = (globalThis as { mpsdk?: Mpsdk }).mpsdk ?? new BrowserSdk();

export function setMpsdk(sdk: Mpsdk): void {
  mpsdk = sdk;
}
