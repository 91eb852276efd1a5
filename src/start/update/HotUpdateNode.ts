import SparkMD5 from 'spark-md5';
import { Component, instantiate, type Label, type Node, type ProgressBar, services } from '#engine';
import { preLoadBundleConfig } from '#src/framework/loading/loadByPath';
import { prefabs } from '#src/framework/loading/prefabs';
import { vq_adapter } from '#src/platform/vq_adapter';
import { type NativeUpdater, nativeFiles, type UpdateEvent, VERSION_FILE } from './NativeUpdater';
import { UpdateKind, type UpdateOffer } from './UpdateTips';
import { HotUpdateEvent, UpdateFailure, UpdateResult } from './updateEvents';
import { compareVersions, megabytes } from './versions';

/** Key of the stored search paths, which the launcher applies before any script of the next start. */
const SEARCH_PATHS_KEY = 'HotUpdateSearchPaths';
/** The progress at which the bar stops until the player is asked. */
const CHECK_END = 0.98;
const COMPARING = 0.8;

const { Fail, Success, UnNeed } = UpdateResult;

/** Replaces the files of native apps with newer ones. Tells on its node how that ended. */
export class HotUpdateNode extends Component {
  static override readonly className: string = 'HotUpdateNode';
  static override readonly settings: readonly string[] = [
    'progressBar',
    'progressLabel',
    'progressTips',
    'manifestAsset',
  ];

  progressBar!: ProgressBar;
  progressLabel!: Label;
  progressTips!: Node;
  /** Path of the version manifest that came with the app. */
  manifestAsset = '';
  _jsbAssetsMgr: NativeUpdater | null = null;
  _storagePath = '';
  _updating = false;
  private _isWatching = false;
  /** Whether the bar moves by itself, since nobody knows how long the check takes. */
  private _isCreeping = false;

  override onLoad(): void {
    this.progressBar.node.active = false;
    this.progressTips.active = false;
    const files = vq_adapter.inst.onNative() ? nativeFiles() : null;
    if (!files) {
      this._over(UnNeed);
      return;
    }
    this._storagePath = `${files.writablePath || '/'}duzeroviz-remote-asset`;
    this._jsbAssetsMgr = files.makeUpdater({
      manifest: this.manifestAsset,
      storagePath: this._storagePath,
      compareVersions,
      accepts: (path, { md5 }) => SparkMD5.ArrayBuffer.hash(files.read(path)) === md5,
    });
    this.checkUpdate();
  }

  override onDestroy(): void {
    this._jsbAssetsMgr?.listen(null);
  }

  checkUpdate(): void {
    const updater = this._jsbAssetsMgr;
    if (!updater || this._updating) return;
    if (!updater.isInitialised) updater.loadLocalManifest(this.manifestAsset);
    if (!updater.localManifest) {
      this._over(Fail, UpdateFailure.noManifestFile);
      return;
    }
    updater.listen((event) => this._onCheck(event));
    this._updating = true;
    updater.checkUpdate();
  }

  private _onCheck(event: UpdateEvent): void {
    if (event.assetId === VERSION_FILE) this._isWatching = true;
    if (event.code === 'newVersion') {
      this._rest();
      this._askPlayer();
    } else this._endsWith(event);
  }

  /** Handles the outcomes that a check and a download have in common. */
  private _endsWith({ code }: UpdateEvent): void {
    if (code === 'noLocalManifest') this._over(Fail, UpdateFailure.noManifest);
    else if (code === 'manifestDownloadFailed' || code === 'manifestParseFailed')
      this._over(Fail, UpdateFailure.remoteManifest);
    else if (code === 'upToDate') this._over(UnNeed);
  }

  /** Shows the progress of the check once both versions are known and the remote one is newer. */
  override update(): void {
    if (this._isWatching) this._watch();
    else if (this._isCreeping) this._creep();
  }

  private _watch(): void {
    const { localManifest, remoteManifest } = this._jsbAssetsMgr!;
    if (!localManifest || !remoteManifest) return;
    this._isWatching = false;
    if (compareVersions(localManifest.version, remoteManifest.version) >= 0) return;
    this._isCreeping = true;
    this._showProgress(0);
  }

  private _creep(): void {
    const progress = Math.min(CHECK_END, this.progressBar.progress + 0.01);
    this.progressBar.progress = progress;
    const task = progress < COMPARING ? '正在下载版本文件。。' : '正在对比版本号。。';
    this.progressLabel.text = `${task}(${Math.floor(progress * 100 + 1e-6)})`;
  }

  private _showProgress(progress: number): void {
    this.progressBar.node.active = true;
    this.progressTips.active = true;
    this.progressBar.progress = progress;
  }

  private async _askPlayer(): Promise<void> {
    this._showProgress(CHECK_END);
    const { totalBytes } = this._jsbAssetsMgr!;
    const prefab = await preLoadBundleConfig(prefabs.updateTips, 'prefab');
    if (!this.isValid) return;
    if (!prefab) {
      // The game goes on with the old files, which still work.
      this._over(Fail, UpdateFailure.download);
      return;
    }
    this.progressBar.progress = 1;
    const tips = instantiate(prefab);
    tips.data = { type: UpdateKind.hot, totalBytes } satisfies UpdateOffer;
    tips.once('update', () => this.hotUpdate(totalBytes), this);
    this.node.parent?.addChild(tips);
  }

  hotUpdate(totalBytes: number): void {
    const updater = this._jsbAssetsMgr;
    if (!updater || this._updating) return;
    updater.listen((event) => this._onDownload(event));
    if (!updater.isInitialised) updater.loadLocalManifest(this.manifestAsset);
    this._updating = true;
    this._downloaded(0, totalBytes);
    const { localManifest, remoteManifest } = updater;
    this.node.emit(HotUpdateEvent.START, localManifest?.version ?? '', remoteManifest?.version ?? '');
    updater.update();
  }

  private _onDownload(event: UpdateEvent): void {
    const { code, downloadedBytes = 0, totalBytes = 0, message } = event;
    if (code === 'progress') this._downloaded(downloadedBytes, totalBytes);
    else if (code === 'assetFailed' || code === 'unpackFailed') console.error(event.assetId, message);
    else if (code === 'failed') this._over(Fail, UpdateFailure.download);
    else if (code === 'finished') this._finished();
    else this._endsWith(event);
  }

  private _downloaded(bytes: number, total: number): void {
    const share = total > 0 ? bytes / total : 0;
    this._showProgress(share);
    this.progressLabel.text = `正在更新资源。。(${megabytes(bytes)}/${megabytes(total)})`;
    this.node.emit(HotUpdateEvent.PROGRESS, share);
  }

  private _finished(): void {
    const files = nativeFiles()!;
    const paths = [...(this._jsbAssetsMgr!.localManifest?.searchPaths ?? []), ...files.searchPaths];
    services.store.setItem(SEARCH_PATHS_KEY, JSON.stringify(paths));
    files.searchPaths = paths;
    this._over(Success);
  }

  private _rest(): void {
    this._jsbAssetsMgr?.listen(null);
    this._updating = false;
    this._isWatching = false;
    this._isCreeping = false;
  }

  private _over(result: UpdateResult, code: UpdateFailure | 0 = 0): void {
    this._rest();
    this.node.emit(HotUpdateEvent.OVER, result, code);
  }
}
