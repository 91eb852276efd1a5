import { deployment } from './deployment';
import type { Platform } from './Platform';
import { PlatformConfig_ttHalvex } from './PlatformConfig_ttHalvex';
import { PlatformConfig_wxHalvex } from './PlatformConfig_wxHalvex';

/**
 * The platform records of the newer servers. Start-up uses one to ask for the player's server, and goes on with it if
 * that is a newer one.
 */
export const wxFix: Platform = Object.assign(new PlatformConfig_wxHalvex(), deployment.editions?.wx);
export const ttFix: Platform = Object.assign(new PlatformConfig_ttHalvex(), deployment.editions?.tt);
