import { useGameServer } from './gameServer';
import { Platform } from './Platform';

/** ByteDance mini-games, for accounts of the first servers. */
export class PlatformConfig_tt extends Platform {
  override gameid = '10002';
  override gamepath = '10002';
  override version = '1.1.2';
  override cdnURL = 'cdnReales/097/remote/old/';
  override cdnSound = 'zSound/023/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPic/001/';

  constructor() {
    super();
    useGameServer(this, 'MiniPellowin_wxhunhe');
  }
}
