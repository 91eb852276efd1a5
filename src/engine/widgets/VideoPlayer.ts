import { Component } from '../core/Component';
import { services } from '../core/services';
import { boundingRect } from '../core/transform';
import type { OpenVideo } from './Video';

declare module '../core/Node' {
  interface NodeEvents {
    videoReady: [];
    videoEnded: [];
    videoFailed: [];
  }
}

/** Shows a film in the node's place, above all that the game draws there. */
export class VideoPlayer extends Component {
  static override readonly className: string = 'VideoPlayer';
  static override readonly settings: readonly string[] = ['url'];

  private _url = '';
  private _video: OpenVideo | null = null;
  private _isMuted = false;

  get url(): string {
    return this._url;
  }
  set url(value: string) {
    if (value === this._url) return;
    this._url = value;
    this._close();
    if (this.isOn) this._open();
  }

  /** Seconds; 0 while there is no film. */
  get time(): number {
    return this._video?.time ?? 0;
  }
  set time(value: number) {
    this._video?.seek(value);
  }

  get duration(): number {
    return this._video?.duration ?? 0;
  }

  get isPlaying(): boolean {
    return this._video?.isPlaying ?? false;
  }

  get isMuted(): boolean {
    return this._isMuted;
  }
  set isMuted(value: boolean) {
    this._isMuted = value;
    if (this._video) this._video.isMuted = value;
  }

  play(): void {
    this._video?.play();
  }
  pause(): void {
    this._video?.pause();
  }

  override onEnable(): void {
    this._open();
  }
  override onDisable(): void {
    this._close();
  }

  private _open(): void {
    if (!this._url || this._video) return;
    const tell = (what: 'videoReady' | 'videoEnded' | 'videoFailed') => () => {
      if (this._video === video) this.node.emit(what);
    };
    const video = services.video.open({
      url: this._url,
      place: () => boundingRect(this.node),
      ready: tell('videoReady'),
      ended: tell('videoEnded'),
      failed: tell('videoFailed'),
    });
    video.isMuted = this._isMuted;
    this._video = video;
  }

  private _close(): void {
    this._video?.close();
    this._video = null;
  }
}
