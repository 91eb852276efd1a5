import { assets, guarded, services } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { AssetLoader } from '#src/framework/loading/AssetLoader';
import { BundleConfigs, type BundleType } from '#src/framework/panels/BundleConfigs';
import { single } from '#src/framework/single';
import { host } from '#src/platform/host';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { bundleAddress } from './bundleAddress';
import { bundleTypes } from './bundleTypes';

type Ready = () => void;

const RETRY_MS = 1000;

/** Loads the game's asset bundles and tells everybody who asked for one when it is in. */
export class SubPkgMgr {
  static get Inst(): SubPkgMgr {
    return single(SubPkgMgr);
  }

  readonly addressOf = bundleAddress;
  /** The loaded bundles, in the order in which they came in. */
  private readonly _subList: string[] = [];
  /** Callbacks that wait for bundles on their way, first come first served. */
  private readonly _loadingOkfun = new Map<string, Ready[]>();

  /** Loads a bundle. `onReady` runs once, when the bundle is loaded: at once if it is already. */
  checkSub(name: string, onReady?: Ready | null, showLoading = false): void {
    if (this._joins(name, onReady)) return;
    this.loadSubAsync(name, onReady, showLoading).catch(() => {});
  }

  /**
   * Loads a bundle that will be needed soon. With `showLoading`, hides the runtime's own loading overlay after that.
   */
  preLoadSub(name: string, onReady?: Ready | null, showLoading = false): void {
    if (!this._joins(name, onReady)) this.loadSub(name, onReady, showLoading);
  }

  /** Loads a bundle. The promise tells how the first attempt went; `onReady` runs after the attempt that succeeds. */
  loadSubAsync(name: string, onReady?: Ready | null, showLoading = false): Promise<void> {
    this._debug('loadSubRes:', name, onReady ? 'hasOkFunc' : '');
    if (!showLoading || !onReady) return this._load(name, onReady);
    gg.tzUtils.showWindowLoading();
    return this._load(name, () => {
      gg.tzUtils.hideWindowLoading();
      onReady();
    });
  }

  /** Loads a bundle. The promise doesn't wait for it: only `onReady` tells when it is loaded. */
  loadSub(name: string, onReady?: Ready | null, showLoading = false): Promise<void> {
    const loaded = (): void => {
      if (showLoading && onReady) vq_common.platform.hideLoading();
      onReady?.();
    };
    this._load(name, loaded, true).catch(() => {});
    return Promise.resolve();
  }

  pkgLoaded(name: string): boolean {
    return this._subList.includes(name);
  }

  pkgLoading(name: string): boolean {
    return this._loadingOkfun.has(name);
  }

  /** Does the engine hold the bundle, whoever loaded it? */
  isEngineCach(name: string): boolean {
    return assets.bundle(name) !== null;
  }

  /** How the bundle is delivered; null for an unknown name. */
  getBundleType(name: string): BundleType | null {
    return bundleTypes.get(name) ?? null;
  }

  /** Marks a bundle as loaded. The boot panel calls this for the bundles that it loads itself. */
  addLoaded(name: string): void {
    if (!this.pkgLoaded(name)) this._subList.push(name);
  }

  /** Forgets a bundle that was released, so that the next request loads it again. Returns whether it was loaded. */
  unAddSub(name: string): boolean {
    const at = this._subList.indexOf(name);
    if (at >= 0) this._subList.splice(at, 1);
    return at >= 0;
  }

  runOKCallBack(name: string): void {
    const waiting = this._loadingOkfun.get(name) ?? [];
    this._loadingOkfun.delete(name);
    for (const ready of waiting) guarded(`after loading ${name}`, ready);
  }

  /** Loads in the background what the player will need first. */
  preFristView(): void {
    this.loadSub(BundleConfigs.ResComm, () => {
      this.loadSub(BundleConfigs.ResPreLoad, () => {
        this.preLoadCachWindowView();
        this.preLoadSub(BundleConfigs.resGameView);
        if (!gg.userMgr.hasGuide(GUIDETYPE.NEWUSER)) return;
        this.preLoadSub(BundleConfigs.plantSkin);
        this.preLoadSub(BundleConfigs.ResPlantBigSp);
      });
    });
  }

  preLoadCachWindowView(): Promise<void> {
    return Promise.resolve();
  }

  /** True if there is nothing to load, because the bundle is there or on its way. */
  private _joins(name: string, onReady?: Ready | null): boolean {
    if (this.pkgLoaded(name)) {
      this._debug('子包已经加载完成：', name);
      onReady?.();
      return true;
    }
    const waiting = this._loadingOkfun.get(name);
    this._debug(waiting ? '子包正在加载中：' : '子包尚未加载：', name);
    if (waiting && onReady) waiting.push(onReady);
    return waiting !== undefined;
  }

  /** With `mayRestart`, a failure may start the game anew. */
  private _load(name: string, onReady?: Ready | null, mayRestart = false): Promise<void> {
    const waiting = this._loadingOkfun.get(name) ?? [];
    if (onReady) waiting.push(onReady);
    this._loadingOkfun.set(name, waiting);
    return this._attempt(name, mayRestart);
  }

  private async _attempt(name: string, mayRestart: boolean): Promise<void> {
    const type = this.getBundleType(name);
    if (type === null) {
      // No attempt could load an unknown bundle, so nobody is kept waiting.
      console.warn('loadSubRes:', name);
      this.runOKCallBack(name);
      return;
    }
    try {
      await AssetLoader.loadBundle(name, type);
    } catch (error) {
      console.error(name, type, ' >> AssetLoader err:', error);
      this._tryAgain(name, error, mayRestart);
      throw error;
    }
    this.addLoaded(name);
    this._debug('子包 刚刚 加载完成：', name);
    this.runOKCallBack(name);
  }

  private _tryAgain(name: string, error: unknown, mayRestart: boolean): void {
    if (mayRestart && vq_adapter.inst.onHuaWei() && !String(error).includes('unzip failed')) {
      // The stored files are broken: only a fresh start helps.
      vq_common.platform.delHistoryRes(() => host.reload());
    } else services.wall.setTimeout(() => void this._attempt(name, mayRestart).catch(() => {}), RETRY_MS);
  }

  private _debug(...values: unknown[]): void {
    if (platform.debug) console.log(...values);
  }
}
