import { useGameServer } from './gameServer';
import { Platform } from './Platform';

/** Huawei quick games. */
export class PlatformConfig_huawei extends Platform {
  override gameid = '10003';
  override gamepath = '10003';
  override version = '1.1.4';
  override cdnURL = 'cdnReales/104/remote/';
  override cdnSound = 'zSound/021/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPic/001/';
  override isShowLog = true;

  constructor() {
    super();
    useGameServer(this, 'MiniPellowin_mixed');
  }
}
