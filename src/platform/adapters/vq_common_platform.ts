import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { host, pageValue } from '../host';
import { vq_common_def_config } from '../names/vq_common_def_config';
import type { PlatformType } from '../names/vq_common_def_platformtype';
import { platform } from '../records/current';
import { vq_adapter } from '../vq_adapter';
import { vq_common } from '../vq_common';
import { ForwardingPlatform } from './ForwardingPlatform';
import { RewardedVideoGate } from './RewardedVideoGate';
import type {
  ClubData,
  vq_common_ad_interstitialinfo,
  vq_common_ad_rewardinfo,
  vq_common_modalinfo,
  vq_common_toastinfo,
  vq_common_user_getlogininfo,
} from './requests';
import { adapters, findRuntime, type RuntimeName, runs } from './runtimes';
import type { RuntimeExtras, vq_platform_interface } from './vq_platform_interface';

const consoleNames: Record<RuntimeName, string> = {
  tt: '字节小游戏',
  qq: 'QQ小游戏',
  huawei: '华为快游戏',
  wx: '微信小游戏',
  android: '安卓',
  ios: '苹果',
  web: 'Web',
};

const LONG_DISPLAY = 1.78;

/** Never resolves: for operations of a single runtime, which nobody calls on the others. */
const never = <T>() => new Promise<T>(() => {});

/** The runtime as the game sees it: one adapter, and around it what is the same everywhere. */
export class vq_common_platform
  extends ForwardingPlatform
  implements Omit<vq_platform_interface, '_initUMSConfig' | '_initOnShow'>
{
  static readonly TAG = 'vq_common_platform';

  /** Rounds of the current run, as text, for the reports around ads. */
  rptGK = '-1';

  private _runtime: RuntimeName | null = null;
  private _serverId: number | null = null;
  private _serverDataPlatformVersion = '0.0';
  private _loginPlatformType: PlatformType | undefined;
  private readonly _gate = new RewardedVideoGate(this);

  // Checked at every read; several of these can be true at once.

  get iswxgame(): boolean {
    return runs(host.wx);
  }

  get isttgame(): boolean {
    return runs(host.tt);
  }

  get isHuaWeiGame(): boolean {
    return runs(host.qg);
  }

  get isQQGame(): boolean {
    return runs(host.qq);
  }

  get isAndroid(): boolean {
    return vq_adapter.inst.onNativeAndroid();
  }

  get isNativeIOS(): boolean {
    return vq_adapter.inst.onNativeIOS();
  }

  get isweb(): boolean {
    return this._runtime === 'web';
  }

  _init(): void {
    const runtime = findRuntime();
    const Adapter = adapters[runtime];
    if (!Adapter) throw new Error(`the adapter for ${runtime} isn't loaded`);
    this._runtime = runtime;
    console.log(`${vq_common_platform.TAG}::_init->平台:${consoleNames[runtime]}`);
    this._platform = new Adapter();
    this._platform._init();
  }

  // The server

  /** Sets the player's server. One that the player has picked, now or at an earlier start, wins over the given one. */
  setServerId(id: number): void {
    const { chooseServer } = platform;
    // the choice belongs to the device, not to a server
    const stored = Number(services.store.getItem(vq_common.config.chosenServerKey));
    this._serverId = chooseServer && chooseServer !== id ? chooseServer : stored || id;
    console.log('setServerId::->', this._serverId);
  }

  /** Null until the login has chosen one. In the browser the page address's second value says it. */
  getServerId(): number | null {
    if (!platform.isWeb) return this._serverId;
    const text = pageValue(1);
    return /^\d{1,9}$/.test(text) && Number(text) > 0 ? Number(text) : vq_common_def_config.SERVERID;
  }

  isNewServerCompatible(): boolean {
    return !(vq_adapter.inst.onWx() || platform.isWeb) || !!this.getServerId();
  }

  /** Sets the version of the data in the loaded player record. */
  setServerDataVersion(version: string): void {
    this._serverDataPlatformVersion = version;
  }

  getServerDataVersion(): string {
    return this._serverDataPlatformVersion;
  }

  /** True on Huawei and QQ, which have servers of their own, with less on offer. */
  isHwOrQQServer(): boolean {
    return vq_adapter.inst.onHuaWei() || vq_adapter.inst.onQQ();
  }

  // The screen

  isLongDisplay(): boolean {
    const screen = this._runtimeScreen();
    const ratio = screen ? screen.screenWidth / screen.screenHeight : host.stageWidth / host.stageHeight;
    return ratio >= LONG_DISPLAY;
  }

  getPixelRatioScale(force = false): number {
    const screen = force ? undefined : this._runtimeScreen();
    const scale = screen ? 375 / screen.screenWidth : 1;
    console.log(`${vq_common_platform.TAG}::getPixelRatioScale->`, scale);
    return scale;
  }

  private _runtimeScreen() {
    if (vq_adapter.inst.onWx()) return host.wx?.getSystemInfoSync?.();
    if (vq_adapter.inst.onTt()) return host.tt?.getSystemInfoSync?.();
    return undefined;
  }

  // What changes on its way to the adapter

  get loginPlatformType(): PlatformType | undefined {
    return this._loginPlatformType;
  }

  login(info: vq_common_user_getlogininfo): void {
    this._loginPlatformType = info.platform;
    this._platform.login(info);
  }

  showToast(info: vq_common_toastinfo | string | null): void {
    if (info !== null) this._platform.showToast(typeof info === 'string' ? { title: info } : info);
  }

  showModal(info: vq_common_modalinfo | null): void {
    if (info) this._platform.showModal(info);
  }

  showLoading(title = '加载中', mask = true): void {
    this._platform.showLoading(title, mask);
  }

  getShareDomainCanvas(kind = 0): unknown {
    return this._platform.getShareDomainCanvas(kind);
  }

  getAPKDownloadInfo(kind = 0): unknown[] {
    return this._platform.getAPKDownloadInfo(kind);
  }

  retopBannerAd(code: string, mode = 0): void {
    this._platform.retopBannerAd(code, mode);
  }

  reOffXBannerAd(code: string, offsetX = 0): void {
    this._platform.reOffXBannerAd(code, offsetX);
  }

  showInterstitialAd(info: vq_common_ad_interstitialinfo): void {
    this.refreshRound();
    this._platform.showInterstitialAd(info);
  }

  /** Asks for a rewarded video. Not every request ends in one: cards and debug builds reward at once. */
  showRewardedVideoAd(request: vq_common_ad_rewardinfo): void {
    this.refreshRound();
    this._gate.show(request);
  }

  /** @internal For the gate alone. */
  playRewardedVideo(request: vq_common_ad_rewardinfo): void {
    this._platform.showRewardedVideoAd(request);
  }

  stopRecordVideo(done?: () => void): void {
    this._platform.stopRecordVideo(() => {
      gg.audioMgr?.playBgm();
      done?.();
    });
  }

  private refreshRound(): void {
    this.rptGK = gg.userMgr.getReportRound2();
  }

  // What not every runtime has

  /** Shares end in success or failure. */
  get settlesShares(): boolean {
    return !!this._platform.settlesShares;
  }

  get showsModals(): boolean {
    return !!this._platform.showsModals;
  }

  switch(): void {
    this._only('android')?.switch?.();
  }

  abortRecord(done?: () => void): void {
    this._only('wx')?.abortRecord?.(done);
  }

  requestSubscribeSystemMessage(types: string[], success?: () => void, fail?: () => void): void {
    this._only('wx')?.requestSubscribeSystemMessage?.(types, success, fail);
  }

  getGameClubData(types: readonly number[]): Promise<ClubData> {
    return this._only('wx')?.getGameClubData?.(types) ?? Promise.reject(new Error('no game club'));
  }

  openPage(link: string): void {
    this._only('wx')?.openPage?.(link);
  }

  checkScene(scene: string): Promise<boolean> {
    return this._only('tt')?.checkScene?.(scene) ?? Promise.resolve(false);
  }

  navigateToScene(scene: string): void {
    this._only('tt')?.navigateToScene?.(scene);
  }

  /** Milliseconds. */
  get recordVideoDuration(): number {
    return this._only('wx')?.recordVideoDuration ?? 0;
  }

  get isRecording(): boolean {
    return this._only('wx')?.isRecording ?? false;
  }

  obtainOwnedPurchases(): Promise<{ inAppPurchaseDataList: unknown[] }> {
    return this._only('huawei')?.obtainOwnedPurchases?.() ?? never();
  }

  consumeOwnedPurchase(purchaseToken: string): void {
    this._only('huawei')?.consumeOwnedPurchase?.(purchaseToken);
  }

  getUnfinishedOrders(): Promise<unknown[]> {
    return this._only('ios')?.getUnfinishedOrders?.() ?? never();
  }

  finishOrder(order: unknown): Promise<void> {
    return this._only('ios')?.finishOrder?.(order) ?? never();
  }

  private _only(runtime: RuntimeName): RuntimeExtras | undefined {
    return this._runtime === runtime ? this._platform : undefined;
  }
}
