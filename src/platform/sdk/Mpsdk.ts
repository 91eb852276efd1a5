import type { OperationsMap } from '#src/network/messages/http';
import type { PlatformType } from '../names/vq_common_def_platformtype';

export interface SdkAccount {
  openid: string;
  unionid?: string;
  createTime?: number;
  lastLoginTime?: number;
  session_key?: string;
  /** For payments. Never log it. */
  accessToken?: string;
  /** The player came through an ad. */
  isFromAD?: boolean;
}

/** What a runtime is handed for a share. */
export interface ShareData {
  prefix?: string;
  title?: string;
  imageUrl?: string;
  [more: string]: unknown;
}

export interface ShareOptions {
  serial?: number;
  params?: object;
  version?: string;
  image?: string;
  title?: string;
  imageId?: string;
}

export type SdkProperties = Readonly<Record<string, unknown>>;

/**
 * The platform's own object, which lives outside the game: account, analytics, operations map, invites and ranks.
 * Failures come back as rejected promises; reports never fail towards the caller.
 */
export interface Mpsdk {
  init(gameId: string, gamePath: string, launchOptions: object | null): Promise<SdkAccount>;
  initForToken(
    gameId: string,
    gamePath: string,
    cpId: string,
    cpKey: string,
    appId: string,
    token: null,
    launchOptions: object | null,
  ): Promise<SdkAccount>;
  initWithAccount(gameId: string, gamePath: string, account: { openid: string }): Promise<SdkAccount>;
  initWithWXCode(
    gameId: string,
    gamePath: string,
    cpId: string,
    cpKey: string,
    appId: string,
    code: string,
    adChannel: string,
  ): Promise<SdkAccount>;
  registAdListener(version: string, gameId: string): void;
  getCurrentSessionKey(gameId: string, openid: string | null): Promise<string>;
  readonly Account: {
    getAccount(): SdkAccount | null;
    getAccountSafe(): Promise<SdkAccount>;
    /** Milliseconds. */
    getLastShareTime(): Promise<number>;
    /** Reports how many plants the player owns. */
    setAccountParameter1(count: number): void;
    /** Reports how many ranked-room matches the player has played. */
    setAccountParameter2(count: number): void;
    isFromAD(): boolean;
  };
  readonly Hack: {
    getOpenLevel(version: string, gameId: string): Promise<OperationsMap>;
    switchGFDomain(defenseType: number): void;
    isStrongFission(): boolean;
    checkShareCityLimit(map: OperationsMap): boolean;
    checkCityLimit(map: OperationsMap, key: string): boolean;
  };
  readonly Report: {
    reportEvent(id: number | string, p1?: string, p2?: string): void;
    reportLogin(a: number, b: number, c: number): void;
    reportVideoTimeEvent(): void;
  };
  readonly TDReport: {
    track(name: string, properties?: SdkProperties): void;
    userSetOnce(properties: SdkProperties): void;
    userSet(properties: SdkProperties): void;
    userAdd(properties: SdkProperties): void;
    useCustomInit(on: boolean): void;
    cpCoutomInitAfterMpsdkInited(id: string): void;
    setDynamicSuperProperties(provider: () => SdkProperties): void;
  };
  readonly TransformApi: {
    reportLevelChangeEvent(level: number): void;
  };
  readonly Env: {
    showLog: boolean;
    gameId: string;
  };
  readonly SNS: {
    inviteResult(kind: number): Promise<SdkProperties[] | null>;
    rankUpload(a: unknown, b: unknown, c: unknown): unknown;
    rankList(a: unknown): unknown;
  };
  readonly Platform: {
    readonly instance: {
      httpRequest(url: string, parameters: object, method: 'get', flag: 0): Promise<{ error: number }>;
    };
  };
  readonly Share: {
    /** `about` is the channel, or a callback for when the share was sent. Both callbacks may come late, or never. */
    commonShare(
      options: ShareOptions,
      about?: PlatformType | (() => void),
      refused?: () => void,
      context?: object,
    ): ShareData;
    checkValidShare(): Promise<boolean>;
  };
  /** Other games that are promoted in this one. */
  readonly Ad: {
    getSuggestList(original?: boolean, count?: number, score?: number): SdkProperties[] | Promise<SdkProperties[]>;
    getExcitationList(flag: boolean): Promise<SdkProperties[]>;
    getRecommendInfo(): Promise<SdkProperties>;
    /** Opens the game; tells whether that was accepted. */
    clickSync(game: SdkProperties, kind: number, answered: (isAccepted: boolean) => void): void;
  };
  readonly utils: {
    /** At least 0 when `a` isn't the lower version. */
    compareVersion(a: string, b: string): number;
    /** -1 when `a` is the lower version. */
    compareVersionTx(a: string, b: string): number;
    base64encode(text: string): string;
  };
}
