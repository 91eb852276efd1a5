import { guarded } from '#engine';
import { mpsdk } from '../../sdk/current';
import { vq_common } from '../../vq_common';
import { answerSafe, askOperations } from '../operations';
import { PretendAds } from '../PretendAds';
import { reasonOf } from '../reasonOf';
import type {
  LaunchOptions,
  SuggestListRequest,
  vq_common_ad_rewardinfo,
  vq_common_modalinfo,
  vq_common_mpsdk_appinfo,
  vq_common_mpsdk_getsafeinfo,
  vq_common_toastinfo,
} from '../requests';
import { VideoPlace } from './ads/VideoPlace';
import type { VideoUnit } from './ads/VideoUnit';
import { answeredOnce, ask } from './ask';
import type { Answers, MiniGameRuntime, SystemInfo } from './Runtime';

type Done = (answer?: unknown) => void;

/** What the game does alike in every mini-game runtime. */
export abstract class MiniGame extends PretendAds {
  /** Begins the adapter's lines in the log. */
  abstract readonly TAG: string;
  protected _sysInfo: SystemInfo | null = null;
  private _netConnect = true;
  private readonly _rewardAdMap = new Map<string, VideoUnit>();
  protected readonly videoPlace = new VideoPlace();

  constructor(protected readonly runtime: MiniGameRuntime) {
    super();
  }

  override _init(): void {
    this._sysInfo = this.runtime.getSystemInfoSync?.() ?? null;
    this._initUMSConfig();
    this._initOnShow();
    void this._watchNetwork();
    guarded('start of a mini-game', () => this.start());
  }

  /** Overridden by runtimes that prepare more at the start. */
  protected start(): void {}

  override _initUMSConfig(): void {
    void askOperations(this, vq_common.config.gameid);
  }

  override _initOnShow(): void {
    this.runtime.onShow?.((options) => this.shown(options));
    this.runtime.onHide?.((options) => vq_common.event.event('EVT_PLATFORM_ONHIDE', [options]));
  }

  protected shown(options: LaunchOptions): void {
    vq_common.event.event('EVT_PLATFORM_ONSHOW', [options]);
  }

  private async _watchNetwork(): Promise<void> {
    try {
      const { networkType } = await ask(this.runtime, 'getNetworkType', {});
      this._netConnect = networkType !== 'none';
    } catch {
      return;
    }
    this.runtime.onNetworkStatusChange?.(({ isConnected, networkType }) => {
      this._netConnect = isConnected !== false && networkType !== 'none';
    });
  }

  override isNetConnecting(): boolean {
    return this._netConnect;
  }

  override getSystemInfoSync(): SystemInfo | null {
    return this._sysInfo;
  }

  override safe(info?: vq_common_mpsdk_getsafeinfo): boolean {
    return answerSafe(info);
  }

  override isStrongFission(): boolean {
    return mpsdk.Hack.isStrongFission();
  }

  override reportEvent(id: number | string, p1?: string, p2?: string): void {
    mpsdk.Report.reportEvent(id, p1, p2);
  }

  override async getSuggestList({ original = true, count = 0, score, complete }: SuggestListRequest): Promise<void> {
    let list: vq_common_mpsdk_appinfo[] = [];
    try {
      list = await mpsdk.Ad.getSuggestList(original, count, score);
    } catch (error) {
      console.warn(`${this.TAG}::getSuggestList->`, reasonOf(error));
    }
    complete?.(list);
  }

  protected askLastShareTime(): void {
    mpsdk.Account.getLastShareTime().then(
      (time) => vq_common.event.event('EVT_MPSDK_LASTTRUESHARETM_OK', time),
      () => {},
    );
  }

  /** Calls an operation that the game doesn't wait for. Does nothing where the runtime lacks it. */
  protected tell(name: keyof MiniGameRuntime, options: object = {}): void {
    const operation = this.runtime[name];
    if (typeof operation !== 'function') return;
    guarded(name, () => void Reflect.apply(operation, this.runtime, [answeredOnce(options as Answers)]));
  }

  /** A dialog that can't be shown counts as cancelled, so that the caller goes on. */
  override async showModal(info: vq_common_modalinfo): Promise<void> {
    const { content, cancelText, confirmText, showCancel } = info;
    const texts = { title: '提示', content, cancelText, confirmText, showCancel };
    const { confirm } = await ask(this.runtime, 'showModal', texts).catch(() => ({ confirm: false }));
    if (confirm) info.confirmCallback?.();
    else info.cancelCallback?.();
  }

  override get showsModals(): boolean {
    return !!this.runtime.showModal;
  }

  override showToast(info: vq_common_toastinfo): void {
    this.tell('showToast', info);
  }

  override exit(): void {
    this.tell('exitMiniProgram', {});
  }

  override vibrateShort(): void {
    this.tell('vibrateShort', {});
  }

  override vibrateLong(): void {
    this.tell('vibrateLong', {});
  }

  override setClipboardData(data: string, success?: Done, fail?: Done, complete?: Done): void {
    this.tell('setClipboardData', { data, success, fail, complete });
  }

  // Rewarded videos: one unit per id

  protected abstract makeVideoUnit(): VideoUnit;

  override loadRewardVideoAd(request: vq_common_ad_rewardinfo): void {
    const { code } = request;
    const unit = code && this._rewardAdMap.get(code);
    if (unit) unit.load(request);
    else if (code) this._addVideoUnit(code, request);
    else console.error(`${this.TAG}::loadRewardVideoAd->没有广告位`);
  }

  override showRewardedVideoAd(request: vq_common_ad_rewardinfo): void {
    const { code, channel, serial } = request;
    if (!code) {
      console.error(`${this.TAG}::showRewardedVideoAd->没有广告位`);
      return;
    }
    const unit = this._rewardAdMap.get(code) ?? this._addVideoUnit(code, { code, channel, serial });
    unit.show(request);
  }

  private _addVideoUnit(code: string, request: vq_common_ad_rewardinfo): VideoUnit {
    const unit = this.makeVideoUnit();
    this._rewardAdMap.set(code, unit);
    unit.init(request);
    return unit;
  }
}
