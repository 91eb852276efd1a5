import { deployment } from './deployment';
import type { Platform } from './Platform';
import { PlatformConfig_ttHalvex } from './PlatformConfig_ttHalvex';
import { PlatformConfig_wxHalvex } from './PlatformConfig_wxHalvex';

/** The records of the newer servers. Start-up asks them for the player's server, and may go on with one of them. */
export const wxFix: Platform = Object.assign(new PlatformConfig_wxHalvex(), deployment.editions?.wx);
export const ttFix: Platform = Object.assign(new PlatformConfig_ttHalvex(), deployment.editions?.tt);
