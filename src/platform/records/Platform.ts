/**
 * Everything that differs between the runtimes and is fixed when the game is built.
 * Start-up replaces single fields and even the whole record, so read it at the moment of use.
 */
export class Platform {
  /** The game's number at the platform and at the game server. */
  gameid = '';
  /** The key of the cloud save. */
  gamepath = '';
  /** The runtime's own id of the game. */
  appId = '';
  version = '';
  /** Base address of the remote asset bundles. */
  cdnURL = '';
  /** Base address of the sound files; empty means none are remote. */
  cdnSound = '';
  /** Base address of the default head pictures: a number and ".png". */
  cdnHeadIconUrl = '';
  /** Base address of remotely loaded pictures. */
  cdnResUrl = '';
  /** Base address of the films that teach. */
  cdnVideoUrl = '';
  adChannel = 'app_233';
  bannerId = '';
  videoId = '';
  interstitialAdId = '';
  /** Debug build: videos reward at once, and the player's data can be reset. */
  debug = false;
  isWeb = false;
  isNative = false;
  /** When this is false, game-server calls that aren't forced are answered on the spot, and the debug controls show. */
  isOpenServerSave = true;
  /** Showcase: every start is a new anonymous player, and videos reward at once. */
  isDaRen = false;
  /** A native build without host parameters: guest login, videos reward at once. */
  isWhiteApk = false;
  isShowLog = false;
  cpId = '';
  /** Signs payments. Never log it. */
  cpKey = '';
  socketUrl = '';
  serverURL = '';
  /** Base address of the server for ranked rooms. */
  serverURL1 = '';
  localServerUrl = '';
  localServerUrl1 = '';
  outTestServerUrl = '';
  outTestServerUrl1 = '';
  /** Does the account belong to one of the first servers? Null until start-up knows. */
  oldServer: boolean | null = null;
  /** The server that the player picked; null until then. */
  chooseServer: number | null = null;
  /** An extra folder in the path of the table sheets; native records only. */
  platformType: string | null = null;
  /**
   * True while the store reviews this version. The native app around the game says so; on iOS the operations
   * configuration does.
   */
  isAudit = false;
}
