import { useGameServer } from './gameServer';
import { Platform } from './Platform';

/** The Android app. */
export class PlatformConfig_jsb extends Platform {
  override gameid = '10005';
  override gamepath = '10005';
  override version = '1.2.70';
  override cdnURL = 'cdnReales/122/remote/';
  override cdnSound = 'zSound/027/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPicHalvex/001/';
  override isNative = true;
  override isShowLog = true;
  override platformType = 'taptap';

  constructor() {
    super();
    useGameServer(this, 'MiniPellowin_wxxyxhunhe_taptap');
  }
}
