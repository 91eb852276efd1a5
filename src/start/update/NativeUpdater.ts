/** What the native runtime tells while it checks and downloads. */
export type UpdateEventCode =
  | 'noLocalManifest'
  | 'manifestDownloadFailed'
  | 'manifestParseFailed'
  | 'newVersion'
  | 'upToDate'
  | 'progress'
  | 'assetUpdated'
  | 'assetFailed'
  | 'unpackFailed'
  | 'finished'
  | 'failed';

export interface UpdateEvent {
  code: UpdateEventCode;
  /** Id of the asset that the event is about; `VERSION_FILE` stands for the file with the remote version. */
  assetId?: string;
  downloadedBytes?: number;
  totalBytes?: number;
  message?: string;
}

export const VERSION_FILE = '@version';

export interface VersionManifest {
  version: string;
  searchPaths: readonly string[];
}

/** The part of the native runtime that replaces the game's files. */
export interface NativeUpdater {
  readonly isInitialised: boolean;
  readonly localManifest: VersionManifest | null;
  readonly remoteManifest: VersionManifest | null;
  readonly totalBytes: number;
  loadLocalManifest(path: string): void;
  /** Null detaches the former listener. */
  listen(listener: ((event: UpdateEvent) => void) | null): void;
  checkUpdate(): void;
  update(): void;
}

export interface UpdaterOptions {
  manifest: string;
  storagePath: string;
  compareVersions(local: string, remote: string): number;
  /** Is the downloaded file the one that the manifest means? */
  accepts(path: string, asset: { md5: string }): boolean;
}

/** What native builds offer to the game; none in the browser. */
export interface NativeFiles {
  readonly writablePath: string;
  searchPaths: readonly string[];
  read(path: string): ArrayBuffer;
  makeUpdater(options: UpdaterOptions): NativeUpdater;
}

let files: NativeFiles | null = null;

/** Called by the boot code of native builds, or by a test, to provide the files. */
export function setNativeFiles(native: NativeFiles | null): void {
  files = native;
}

export const nativeFiles = (): NativeFiles | null => files;
