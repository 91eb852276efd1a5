import { Platform } from './Platform';

/** The browser. Its addresses have no host: a deployment sets its own. */
export class PlatformConfig_web extends Platform {
  override gameid = '10001';
  override gamepath = '10001';
  override version = '99.1.25';
  override cdnURL = 'cdnReales/122/remote/';
  override cdnHeadIconUrl = 'headUrl/001/';
  override cdnResUrl = 'remoteLoadPicHalvex/001/';
  override isWeb = true;
  override isOpenServerSave = false;
  override serverURL = 'MiniPellowin_wxxyxhunhe/data/';
  override serverURL1 = 'MiniPellowin_wxxyxhunhe/data2/';
}
