import { useGameServer } from './gameServer';
import { Platform } from './Platform';

/** WeChat mini-games, for accounts of the first servers. */
export class PlatformConfig_wx extends Platform {
  override gameid = '10001';
  override gamepath = '10001';
  override version = '1.2.35';
  override cdnURL = 'cdnReales/144/remote/old/';
  override cdnSound = 'zSound/023/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPic/001/';

  constructor() {
    super();
    useGameServer(this, 'MiniPellowin_wxxyxhunhe');
  }
}
