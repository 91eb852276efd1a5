import { PlatformConfig_wx } from './PlatformConfig_wx';

/** WeChat mini-games, for accounts of the newer servers. */
export class PlatformConfig_wxHalvex extends PlatformConfig_wx {
  override cdnURL = 'cdnReales/151/remote/halvex/';
  override cdnResUrl = 'remoteLoadPicHalvex/001/';
}
