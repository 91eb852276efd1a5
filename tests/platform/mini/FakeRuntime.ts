import type {
  GameRecorder,
  MiniGameRuntime,
  RecorderNews,
  RuntimeBanner,
  RuntimeButton,
  RuntimeVideo,
} from '#src/platform/adapters/mini/Runtime';
import { type Mood, respond } from '../adapters/moods';

interface Question {
  success?(answer: unknown): void;
  fail?(error: unknown, code: unknown): void;
  complete?(): void;
}

const allowed = { 'scope.userInfo': true, 'scope.writePhotosAlbum': true };

/** What it answers when it is asked. */
const answers: { [N in keyof MiniGameRuntime]?: object } = {
  getNetworkType: { networkType: 'wifi' },
  showModal: { confirm: true },
  setClipboardData: {},
  login: { code: 'code' },
  checkSession: {},
  getSetting: { authSetting: allowed, subscriptionsSetting: { mainSwitch: true, itemSettings: { old: 'accept' } } },
  authorize: {},
  getUserInfo: { userInfo: { nickName: '土豆' } },
  gameLoginWithReal: { playerId: 'me', displayName: '土豆', imageUri: 'face.png' },
  saveImageToPhotosAlbum: {},
  chooseMedia: { tempFiles: [{ tempFilePath: 'picture', size: 12 * 1024 * 1024 }] },
  getImageInfo: { path: 'picture', width: 5000, height: 3000 },
  compressImage: { tempFilePath: 'smaller' },
  uploadFile: { data: '{"photo":"address"}' },
  openCustomerServiceConversation: {},
  requestSubscribeMessage: {},
  requestSubscribeSystemMessage: {},
  getGameClubData: { encryptedData: 'secret', iv: 'start' },
  openPage: {},
  checkScene: { isExist: true },
  navigateToScene: {},
  setUserCloudStorage: {},
  shareAppMessage: {},
  serviceShare: {},
  operateGameRecorderVideo: {},
  requestMidasPayment: {},
  requestGamePayment: {},
  openAwemeCustomerService: {},
  createPurchaseIntent: { inAppPurchaseData: '{"purchaseToken":"token"}' },
  obtainOwnedPurchases: { inAppPurchaseDataList: [] },
  consumeOwnedPurchase: {},
  isEnvReady: {},
  isSandboxActivated: {},
  exitApplication: {},
};

/** A mini-game runtime that offers everything, and answers as it likes. */
export class FakeRuntime {
  mood: Mood = 'answers';
  readonly asked: { name: string; question: Record<string, unknown> }[] = [];
  /** What the player would see. */
  readonly updates: string[] = [];
  private readonly _listeners = new Map<string, ((value: unknown) => void)[]>();

  readonly runtime: MiniGameRuntime = {
    getSystemInfo() {},
    getSystemInfoSync: () => ({ SDKVersion: '3.0.0', screenWidth: 750, screenHeight: 800, benchmarkLevel: 29 }),
    getLaunchOptionsSync: () => ({ scene: 1 }),
    ...(Object.fromEntries(
      Object.entries(answers).map(([name, answer]) => [name, this._asks(name, answer)]),
    ) as object),
    onShow: this._hears('show'),
    onHide: this._hears('hide'),
    onNetworkStatusChange: this._hears('network'),
    onMemoryWarning: this._hears('memory'),
    exitMiniProgram: () => void this.updates.push('exit'),
    showToast: (toast) => void this.updates.push((toast as { title: string }).title),
    getUpdateManager: () => ({
      onCheckForUpdate: this._hears('check'),
      onUpdateReady: this._hears('ready'),
      onUpdateFailed: this._hears('updateFailed'),
      applyUpdate: () => void this.updates.push('update'),
    }),
    getFileSystemManager: () => ({
      getSavedFileList: this._asks('getSavedFileList', { fileList: [{ filePath: 'a' }, { filePath: 'b' }] }),
      readdir: this._asks('readdir', { files: ['folder', 'file'] }),
      statSync: (path) => ({ isDirectory: () => path.endsWith('folder') }),
      rmdir: this._asks('rmdir', {}),
    }),
    createUserInfoButton: () => this._button(),
    createGameClubButton: () => this._button(),
    createFeedbackButton: () => this._button(),
    createContactButton: () => this._button(),
    getOpenDataContext: () => ({ postMessage() {} }),
    createRewardedVideoAd: ({ adUnitId }): RuntimeVideo => ({
      load: () => this.answer(undefined, () => this.say('videoLoaded')),
      show: () => this.answer(undefined, () => void this.asked.push({ name: 'video', question: { adUnitId } })),
      onLoad: this._hears('videoLoaded'),
      onClose: this._hears('videoClosed'),
      onError: this._hears('videoError'),
    }),
    createInterstitialAd: () => ({
      show: () => this.answer(undefined),
      destroy() {},
      onLoad: this._hears('adLoaded'),
      onClose: this._hears('adClosed'),
      onError: this._hears('adError'),
    }),
    createBannerAd: () => this.banner,
    getGameRecorder: () => this._recorder,
    getGameRecorderManager: () => ({
      onStart: this._hears('start'),
      onPause: this._hears('pause'),
      onResume: this._hears('resume'),
      onStop: this._hears('stop'),
      start: () => this._record('start'),
      stop: () => this._record('stop'),
      pause: () => this._record('pause'),
      resume: () => this._record('resume'),
    }),
  };

  readonly banner: RuntimeBanner = {
    style: { left: 0, top: 690, width: 300, realWidth: 350, realHeight: 100 },
    show: () => this.answer(undefined),
    hide() {},
    destroy() {},
    onResize: this._hears('bannerSize'),
    onLoad: this._hears('bannerLoaded'),
    onError: this._hears('bannerError'),
  };

  private readonly _recorder: GameRecorder = {
    isFrameSupported: () => true,
    on: (event, listener) => this._hears<RecorderNews>(event)(listener),
    start: () => this._record('start'),
    stop: () => this._record('stop'),
    pause: () => this._record('pause'),
    resume: () => this._record('resume'),
    abort: () => this._record('abort'),
  };

  /** Tells the game of an event that it hasn't asked for. */
  say(event: string, value: unknown = {}): void {
    for (const listener of this._listeners.get(event) ?? []) listener(value);
  }

  /** Answers a call that returns a promise. */
  answer<T>(value: T, then?: () => void): Promise<T> {
    return new Promise((resolve, reject) =>
      respond(
        this.mood,
        () => {
          resolve(value);
          then?.();
        },
        () => reject(new Error('refused')),
      ),
    );
  }

  questions(name: string): Record<string, unknown>[] {
    return this.asked.filter((each) => each.name === name).map(({ question }) => question);
  }

  private _asks(name: string, answer: object) {
    return (question: Question): void => {
      const { success: _s, fail: _f, complete: _c, ...values } = question as Question & Record<string, unknown>;
      this.asked.push({ name, question: values });
      respond(
        this.mood,
        () => {
          question.success?.(answer);
          question.complete?.();
        },
        () => {
          question.fail?.({ errMsg: 'refused' }, 7);
          question.complete?.();
        },
      );
    };
  }

  private _hears<V = unknown>(event: string) {
    return (listener: (value: V) => void): void => {
      const listeners = this._listeners.get(event) ?? [];
      this._listeners.set(event, [...listeners, listener as (value: unknown) => void]);
    };
  }

  private _record(event: string): void {
    respond(
      this.mood,
      () => this.say(event, { duration: 75_000, videoPath: 'video' }),
      () => this.say('error', { error: { code: 1 } }),
    );
  }

  private _button(): RuntimeButton {
    return { show() {}, hide() {}, destroy() {}, onTap: this._hears('tap') };
  }
}
