import { host } from '../host';
import { chooseRecord } from './chooseRecord';
import { type Deployment, deployment } from './deployment';
import type { Platform } from './Platform';
import { PlatformConfig_web } from './PlatformConfig_web';

/** A record with what the deployment sets; the browser's unless another one is given. */
export function makePlatform(settings: Deployment = deployment, base: Platform = new PlatformConfig_web()): Platform {
  const record = Object.assign(base, settings.platform);
  record.socketUrl = socketAddress(record.socketUrl);
  return record;
}

/**
 * Completes a socket's address by that of the page: sockets need a full one, and not every browser completes it itself.
 */
function socketAddress(address: string): string {
  if (!host.pageAddress || !address) return address;
  return new URL(address, host.pageAddress).href.replace(/^http/, 'ws');
}

export let platform: Platform = makePlatform(deployment, chooseRecord());

/** Replaces the platform record: an account of another server may play with another one. */
export function setPlatform(record: Platform): void {
  platform = record;
}
