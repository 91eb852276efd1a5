import { vq_common } from '../../../vq_common';
import type { vq_common_recordinfo, vq_common_share_recordinfo } from '../../requests';
import { answeredOnce } from '../ask';
import { isAtLeast } from '../isAtLeast';
import type { GameRecorder, MiniGameRuntime } from '../Runtime';

const OLDEST_RUNTIME = '2.26.1';
const SHORTEST_MS = 2000;
const LONGEST_SHARE_MS = 60_000;

const tooShort = -1;
const empty = -2;

/** Records the screen on WeChat. */
export class ScreenRecorder {
  private readonly _gameRecorder: GameRecorder | null;
  private _isRecording = false;
  /** False from the start of a recording until it is stopped. */
  private _isCanRecord = true;
  private _videoDuration = 0;
  private _startFunction: (() => void) | undefined;
  /** Callbacks for the end of the recording; null until `stopRecord` is called. */
  private _stopFunctions: (() => void)[] | null = null;

  constructor(private readonly runtime: MiniGameRuntime) {
    this._gameRecorder = (this._isNew() && runtime.getGameRecorder?.()) || null;
    if (this._gameRecorder) this._listen(this._gameRecorder);
  }

  get isRecording(): boolean {
    return this._isRecording;
  }

  /** Milliseconds of the last recording; negative when it can't be shared. */
  get videoDuration(): number {
    return this._videoDuration;
  }

  startRecording({ startCb, errorCb }: vq_common_recordinfo): void {
    if (!this._gameRecorder) {
      console.log('基础版本库过低');
      errorCb?.(-2);
    } else if (!this._gameRecorder.isFrameSupported?.()) {
      console.log('设备不支持录制游戏');
      errorCb?.(-1);
    } else if (!this._isCanRecord) {
      console.log('录制中');
    } else {
      this._startFunction = startCb;
      this._isCanRecord = false;
      this._gameRecorder.start({ bitrate: 3000 });
    }
  }

  stopRecord(done?: () => void): void {
    this._isCanRecord = true;
    if (!this._gameRecorder || !this._isRecording) return;
    if (!this._stopFunctions) this._gameRecorder.stop();
    this._stopFunctions = [...(this._stopFunctions ?? []), ...(done ? [done] : [])];
  }

  pauseRecord(): void {
    this._gameRecorder?.pause();
  }

  resumeRecord(): void {
    this._gameRecorder?.resume();
  }

  abortRecord(): void {
    if (this._isRecording) this._gameRecorder?.abort();
    this._videoDuration = 0;
  }

  shareRecorderVideo(info: vq_common_share_recordinfo): void {
    const { title, desc, query = '', path = '', bgm = '', volume = 1, atempo = 1, audioMix = false } = info;
    if (!this._isNew() || !this.runtime.operateGameRecorderVideo) {
      info.fail?.();
      return;
    }
    const timeRange = [[0, Math.min(LONGEST_SHARE_MS, this._videoDuration)]];
    const completed = () => {
      info.complete?.();
      this._videoDuration = 0;
    };
    const answers = { success: () => info.success?.(), fail: () => info.fail?.(), complete: completed };
    const video = { title, desc, query, path, bgm, timeRange, volume, atempo, audioMix };
    this.runtime.operateGameRecorderVideo(answeredOnce({ ...video, ...answers }));
  }

  private _ended(): void {
    this._isRecording = false;
    this._isCanRecord = true;
    const waiting = this._stopFunctions ?? [];
    this._stopFunctions = null;
    for (const stopped of waiting) stopped();
  }

  private _isNew(): boolean {
    return isAtLeast(this.runtime, OLDEST_RUNTIME);
  }

  private _listen(recorder: GameRecorder): void {
    recorder.on('start', () => {
      this._isRecording = true;
      this._videoDuration = 0;
      const started = this._startFunction;
      this._startFunction = undefined;
      started?.();
      vq_common.platform.showToast('开始录制');
      console.log('record start');
    });
    recorder.on('pause', () => {
      this._isRecording = false;
      console.log('record pause');
    });
    recorder.on('resume', () => {
      this._isRecording = true;
      console.log('record resume');
    });
    recorder.on('abort', () => {
      this._ended();
      console.log('record abort');
    });
    recorder.on('stop', ({ duration = 0 }) => {
      this._videoDuration = duration >= SHORTEST_MS ? duration : duration ? tooShort : empty;
      this._ended();
      console.log('record stop: ', duration);
    });
    recorder.on('error', ({ error }) => {
      this._videoDuration = tooShort;
      console.log('record error code: ', error?.code);
      console.log('record error message: ', error?.message);
      this._ended();
    });
  }
}
