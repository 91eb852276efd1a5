import { useGameServer } from './gameServer';
import { Platform } from './Platform';

/** The iOS app. */
export class PlatformConfig_ios extends Platform {
  override gameid = '10006';
  override gamepath = '10006';
  override version = '1.2.70';
  override cdnURL = 'cdnReales/172/remote/halvex/';
  override cdnSound = 'zSound/027/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPicHalvex/001/';
  override adChannel = 'ios';
  override isNative = true;
  override isShowLog = true;
  override platformType = 'taptap';

  constructor() {
    super();
    useGameServer(this, 'MiniPellowin_wxxyxhunhe_taptap');
  }
}
