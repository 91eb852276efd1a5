import { deployment } from './deployment';
import type { Platform } from './Platform';
import { PlatformConfig_ttHalvex } from './PlatformConfig_ttHalvex';
import { PlatformConfig_wxHalvex } from './PlatformConfig_wxHalvex';

const records = { wx: PlatformConfig_wxHalvex, tt: PlatformConfig_ttHalvex };

/** The addresses that the newer servers have of their own. */
const addresses: readonly (keyof Platform)[] = [
  'cdnURL',
  'cdnSound',
  'cdnResUrl',
  'socketUrl',
  'serverURL',
  'serverURL1',
  'localServerUrl',
  'localServerUrl1',
  'outTestServerUrl',
  'outTestServerUrl1',
];

/** A record of the newer servers. It shares with the runtime's other record what the operator has set, such as ads. */
export function makeEdition(runtime: keyof typeof records, { editions, platform } = deployment): Platform {
  const shared = Object.entries(platform).filter(([name]) => !addresses.includes(name as keyof Platform));
  return Object.assign(new records[runtime](), Object.fromEntries(shared), editions?.[runtime]);
}

/**
 * The platform records of the newer servers. Start-up uses one to ask for the player's server, and goes on with it if
 * that is a newer one.
 */
export const wxFix: Platform = makeEdition('wx');
export const ttFix: Platform = makeEdition('tt');
