import { useGameServer } from './gameServer';
import { Platform } from './Platform';

/** QQ mini-games. */
export class PlatformConfig_qq extends Platform {
  override gameid = '10004';
  override gamepath = '10004';
  override version = '1.1.4';
  override cdnURL = 'cdnReales/104/remote/';
  override cdnSound = 'zSound/021/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPic/001/';

  constructor() {
    super();
    useGameServer(this, 'MiniPellowin_mixed');
  }
}
