import type { Platform } from './Platform';

/** The operator of the game, as the legal texts name them. */
export interface Operator {
  name: string;
  /** The operator's name on Huawei and in the apps. */
  appName: string;
  phone: string;
  email: string;
  address: string;
}

/** The template ads of WeChat, by their place. */
export interface CustomAdUnits {
  CustomAd_Over: string;
  CustomAd_Left_3: string;
  CustomAd_Right_3: string;
  CustomAd_More_5x4: string;
  CustomAd_Single: string;
}

/** Services and products of the mini-game runtimes. What is empty isn't offered there. */
export interface MiniGames {
  /** Base address of the pay service: balances and orders on WeChat. */
  payUrl: string;
  /** Where the link of a WeChat order on iOS leads. */
  chargeUrl: string;
  /** Holds `wxPic/`, the pictures of the pay conversation. */
  pictureUrl: string;
  /** The customer service's site, with a slash at its end: the tickets of players on WeChat. */
  feedbackUrl: string;
  /** Renews the session keys of QQ. */
  loginUrl: string;
  midasOfferId: string;
  /** The rewarded videos of ByteDance's micro-client. */
  microClientVideoId: string;
  /** Public key for purchases in Huawei's store: base64, on one line. */
  huaweiPublicKey: string;
  /** Comes before the goods id in Huawei's catalogue. */
  huaweiProductPrefix: string;
  /** Template of the message that a mission can hold no more rewards. */
  missionMessageId: string;
  customAds: CustomAdUnits;
  /** Offered for trying on a desktop when the platform names no games: records with `title`, `icon` and `appid`. */
  ownGames: readonly Readonly<Record<string, string>>[];
}

export interface Deployment {
  /** Overrides any field of the platform record. */
  platform: Partial<Platform>;
  /**
   * Overrides fields in the records of the newer servers, for the two runtimes that have both kinds. What `platform`
   * sets holds for them as well, except for the addresses of servers, bundles, sounds and pictures.
   */
  editions?: { wx?: Partial<Platform>; tt?: Partial<Platform> };
  /** Base address of the cloud save. */
  bigDataUrl: string;
  /** Where the browser gets the operations configuration. */
  operationsUrl: string;
  /**
   * Hosts that players' own pictures may come from, subdomains included. Everybody who meets a player fetches that
   * player's picture.
   */
  avatarHosts: readonly string[];
  /** Services that a deployment may lack; empty then. */
  messagePushUrl: string;
  friendUrl: string;
  /** 40 upper-case letters and digits, the same on the server. Never log it. */
  accessKey: string;
  /** The guest account of the browser: 28 characters each, continued by the first value of the page address. */
  debugOpenId: string;
  debugUnionId: string;
  /** Begins the open ids of anonymous guests: 28 characters. */
  guestPrefix: string;
  gameCircleId: string;
  /** The global object through which the apps around the game are called. */
  nativeBridge: string;
  /** The Android app's main activity, as a Java path. It plays the app's own rewarded ads. */
  androidActivity: string;
  /** The certificate that the Android app trusts for its socket; empty when the device's own ones do. */
  cacert: string;
  miniGames: MiniGames;
  operator: Operator;
}

/** The settings of this deployment. These belong to `npm start`: everything lies beside the page. */
export const deployment: Deployment = {
  platform: {
    cdnHeadIconUrl: 'pictures/resIconPic/heads/',
    cdnResUrl: 'pictures/',
    cdnVideoUrl: 'films/',
    localServerUrl: 'data/',
    localServerUrl1: 'data2/',
    outTestServerUrl: 'data/',
    outTestServerUrl1: 'data2/',
    socketUrl: 'websocket',
    isOpenServerSave: true,
  },
  bigDataUrl: 'minibigdataserver',
  operationsUrl: 'operations',
  avatarHosts: [],
  messagePushUrl: '',
  friendUrl: '',
  accessKey: 'SORVANE0LOCAL0GAME0SERVER0ACCESS0KEY0001',
  debugOpenId: 'oSorvaneBrowserPlayer0000001',
  debugUnionId: 'uSorvaneBrowserPlayer0000001',
  guestPrefix: 'oSorvaneAnonymousGuest000001',
  gameCircleId: '',
  nativeBridge: 'SorvaneBridge',
  androidActivity: 'core/MainActivity',
  cacert: '',
  miniGames: {
    payUrl: '',
    chargeUrl: '',
    pictureUrl: '',
    feedbackUrl: '',
    loginUrl: '',
    midasOfferId: '',
    microClientVideoId: '',
    huaweiPublicKey: '',
    huaweiProductPrefix: 'sorvane.goods_',
    missionMessageId: '',
    customAds: {
      CustomAd_Over: '',
      CustomAd_Left_3: '',
      CustomAd_Right_3: '',
      CustomAd_More_5x4: '',
      CustomAd_Single: '',
    },
    ownGames: [],
  },
  operator: {
    name: 'Sorvane 运营团队',
    appName: 'Sorvane 移动运营团队',
    phone: '400-000-0000',
    email: 'service@sorvane.example',
    address: 'Sorvane 花园路1号',
  },
};
