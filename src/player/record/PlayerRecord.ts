import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { askLater } from '#src/network/requests/askServer';
import { mpsdk } from '#src/platform/sdk/current';
import { vq_common } from '#src/platform/vq_common';
import { topic } from '../topic';
import type { SaveRecord } from './SaveRecord';
import type { I_UserServerData } from './ServerRecord';

const CHECK_MS = 5000;
const UPLOAD_MS = 30_000;

/** Both records of the player, and how the client's own one gets into the cloud. */
export const playerRecord = topic(['_data', 'isLoaded', 'isLoggedIn', '_isStopped', '_serverData'], {
  /** What the client keeps. Change it directly, then call `saveData`. */
  get data(): SaveRecord {
    return this._data;
  },

  setRecord(record: SaveRecord): void {
    this._data = record;
    this.isLoaded = true;
  },

  /** The server's record itself, for changes. */
  getServerData(): I_UserServerData {
    return this._serverData;
  },

  /** A copy, for reading: what is written to its fields is lost. */
  get serverData(): Readonly<I_UserServerData> {
    return { ...this._serverData };
  },

  /** Replaces the whole record. */
  set serverData(record: I_UserServerData) {
    this._serverData = record;
    this.isLoggedIn = true;
  },

  /** Saves the client's record. Level 0 leaves that to the next timed upload; 1 and 2 upload at once. */
  saveData(level: 0 | 1 | 2 = 0): void {
    this._fillFace();
    if (level === 0 || this._isStopped) return;
    gg.gameMgr.checkIsLoginOut(
      () => this._upload(),
      () => askLater(this._upload, this),
    );
  },

  /** Uploads the client's record before the device forgets the player's account. False when it couldn't be sent. */
  async uploadNow(): Promise<boolean> {
    this._fillFace();
    return this.isLoaded && !this._isStopped && vq_common.serverdata.sendDataToServer(this._data);
  },

  checkSaveToServer(): void {
    this.saveData(1);
  },

  addLoops(): void {
    services.wall.setInterval(() => gg.gameMgr.checkIsLoginOut(), CHECK_MS);
    // The player may open the game again in another window, which goes on with the cloud's record.
    services.screen.on('left', () => this.saveData(1));
    this.addSave2ServerLoop();
  },

  addSave2ServerLoop(): void {
    services.wall.setInterval(() => this.saveData(1), UPLOAD_MS);
  },

  /**
   * Uploads the client's record when the game is hidden. A page that closes gets no more replies, so the result of the
   * last login check has to do.
   */
  checkOnHide(): void {
    gg.gameMgr.finishPreparation();
    this._fillFace();
    if (!gg.gameMgr.isLoginRefused) this._upload(true);
  },

  /** Throws the stored record away, for the debug tools: the next start makes a new player. */
  saveDataClear(): void {
    this._isStopped = true;
    vq_common.serverdata.clearSelfData();
    vq_common.serverdata.sendDataToServer({ reset: 1 });
  },

  /** Did the player begin before this version? */
  isOlderThan(version: string): boolean {
    return mpsdk.utils.compareVersionTx(this.data.dVer, version) === -1;
  },

  _upload(isLeaving = false): void {
    if (this.isLoaded && !this._isStopped) vq_common.serverdata.sendDataToServer(this._data, isLeaving);
  },

  _fillFace(): void {
    const account = vq_common.mpsdk.userinfo;
    const { headIcon, name } = this._data.userinfo ?? {};
    this._data.userinfo = { headIcon: headIcon || account?.avatarUrl || '', name: name || account?.nickName || '' };
  },
});
