import { host } from '../host';
import { type Deployment, deployment } from './deployment';
import type { Platform } from './Platform';
import { PlatformConfig_web } from './PlatformConfig_web';

/** The record of the running runtime, with what the deployment sets. */
export function makePlatform(settings: Deployment = deployment): Platform {
  const record = Object.assign(new PlatformConfig_web(), settings.platform);
  record.socketUrl = socketAddress(record.socketUrl);
  return record;
}

/** Sockets need a full address, and not every browser takes it from the page. */
function socketAddress(address: string): string {
  if (!host.pageAddress || !address) return address;
  return new URL(address, host.pageAddress).href.replace(/^http/, 'ws');
}

export let platform: Platform = makePlatform();

/** An account of another server may play with another record. */
export function setPlatform(record: Platform): void {
  platform = record;
}
