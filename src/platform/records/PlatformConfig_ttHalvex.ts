import { PlatformConfig_tt } from './PlatformConfig_tt';

/** ByteDance mini-games, for accounts of the newer servers. */
export class PlatformConfig_ttHalvex extends PlatformConfig_tt {
  override cdnURL = 'cdnReales/156/remote/halvex/';
  override cdnSound = 'zSound/025/';
  override cdnResUrl = 'remoteLoadPicHalvex/001/';
}
