import { deployment } from './deployment';
import type { Platform } from './Platform';
import { PlatformConfig_ttHalvex } from './PlatformConfig_ttHalvex';
import { PlatformConfig_wxHalvex } from './PlatformConfig_wxHalvex';

const records = { wx: PlatformConfig_wxHalvex, tt: PlatformConfig_ttHalvex };

/** A record of the newer servers. What the operator has set for the first ones, such as ads, holds here, too. */
export function makeEdition(runtime: keyof typeof records, { editions, platform } = deployment): Platform {
  // The newer servers have addresses of their own.
  const shared = Object.entries(platform).filter(([name]) => !/^cdn|url1?$/i.test(name));
  return Object.assign(new records[runtime](), Object.fromEntries(shared), editions?.[runtime]);
}

/**
 * The platform records of the newer servers. Start-up uses one to ask for the player's server, and goes on with it if
 * that is a newer one.
 */
export const wxFix: Platform = makeEdition('wx');
export const ttFix: Platform = makeEdition('tt');
