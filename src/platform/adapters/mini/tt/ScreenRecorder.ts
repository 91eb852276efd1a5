import { services } from '#engine';
import type { vq_common_recordinfo, vq_common_share_recordinfo } from '../../requests';
import { ask } from '../ask';
import type { MiniGameRuntime, RecorderManager } from '../Runtime';

type Moment = 'startCb' | 'stopCb' | 'pauseCb' | 'resumeCb';

/** The runtime doesn't share shorter recordings. */
const SHORTEST_SECONDS = 3.5;

/** Records the screen on ByteDance. Each callback is called once. */
export class ScreenRecorder {
  private readonly _recordManager: RecorderManager | null;
  private _recordStartTime = 0;
  /** Seconds. */
  private _recordAllTime = 0;
  private _videoPath = '';
  private _callbacks: Pick<vq_common_recordinfo, Moment> = {};

  constructor(private readonly runtime: MiniGameRuntime) {
    const manager = runtime.getGameRecorderManager?.() ?? null;
    this._recordManager = manager;
    const { wall } = services;
    manager?.onStart(() => {
      this._recordStartTime = wall.now();
      this._recordAllTime = 0;
      this._videoPath = '';
      this._tell('startCb');
    });
    manager?.onPause(() => this._tell('pauseCb'));
    manager?.onResume(() => this._tell('resumeCb'));
    manager?.onStop(({ videoPath = '' }) => {
      if (!this._recordStartTime) return;
      this._recordAllTime = (wall.now() - this._recordStartTime) / 1000;
      this._recordStartTime = 0;
      this._videoPath = videoPath;
      const { stopCb } = this._callbacks;
      this._callbacks = {};
      stopCb?.();
    });
  }

  startRecord({ frameRate, recordTime, locTop, locLeft, ...callbacks }: vq_common_recordinfo): void {
    if (!this._manager()) return;
    if (this._recordStartTime) {
      console.error('已开始录屏');
      return;
    }
    const { startCb, stopCb, pauseCb, resumeCb } = callbacks;
    this._callbacks = { startCb, stopCb, pauseCb, resumeCb };
    this._recordManager?.start({
      duration: recordTime || 300,
      isMarkOpen: true,
      locTop: locTop || 0,
      locLeft: locLeft || 0,
      frameRate: frameRate || 30,
    });
  }

  stopRecord(stopCb?: () => void): void {
    if (stopCb) this._callbacks.stopCb = stopCb;
    this._manager()?.stop();
  }

  pauseRecord(pauseCb?: () => void): void {
    if (pauseCb) this._callbacks.pauseCb = pauseCb;
    this._manager()?.pause();
  }

  resumeRecord(resumeCb?: () => void): void {
    if (resumeCb) this._callbacks.resumeCb = resumeCb;
    this._manager()?.resume();
  }

  async shareRecord({ success, fail }: vq_common_share_recordinfo): Promise<void> {
    if (this._recordAllTime < SHORTEST_SECONDS) {
      this._toast('录屏失败：录屏时长低于 3 秒');
      return;
    }
    const extra = { videoPath: this._videoPath, withVideoId: true };
    try {
      await ask(this.runtime, 'shareAppMessage', { title: 'Sorvane', channel: 'video', extra });
    } catch {
      this._toast('分享失败');
      fail?.();
      return;
    }
    this._toast('分享成功');
    success?.();
  }

  private _manager(): RecorderManager | null {
    if (!this._recordManager) console.error('版本过低', this.runtime.getSystemInfoSync?.());
    return this._recordManager;
  }

  private _tell(moment: Moment): void {
    const callback = this._callbacks[moment];
    this._callbacks[moment] = undefined;
    callback?.();
  }

  private _toast(title: string): void {
    this.runtime.showToast?.({ title, icon: 'none', duration: 1500 });
  }
}
