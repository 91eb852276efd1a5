export enum UpdateResult {
  Fail = -1,
  UnNeed = 0,
  /** New files lie ready: the game has to start again. */
  Success = 1,
}

export enum UpdateFailure {
  noManifestFile = 0,
  noManifest = 1,
  remoteManifest = 2,
  download = 3,
}

export const HotUpdateEvent = {
  START: 'EVT_HOTUPDATE_START',
  PROGRESS: 'EVT_HOTUPDATE_PROGRESS',
  OVER: 'EVT_HOTUPDATE_OVER',
} as const;

declare module '#src/engine/core/Node' {
  interface NodeEvents {
    EVT_HOTUPDATE_START: [localVersion: string, remoteVersion: string];
    /** `share` is the downloaded part, 0 to 1. */
    EVT_HOTUPDATE_PROGRESS: [share: number];
    EVT_HOTUPDATE_OVER: [result: UpdateResult, code: UpdateFailure | 0];
    /** The player agreed to the download. */
    update: [];
  }
}
