import type { Rect } from '../core/math';

export interface VideoRequest {
  url: string;
  /** Where the film is seen now, in the world; asked again whenever the screen is drawn. */
  place(): Rect;
  /** It can be played. */
  ready(): void;
  /** It has come to its end, which it may do again after it was wound back. */
  ended(): void;
  /** There is no such film, or it can't be had. */
  failed(): void;
}

/** A film on the screen. */
export interface OpenVideo {
  /** In seconds; both 0 before it is ready. */
  readonly time: number;
  readonly duration: number;
  readonly isPlaying: boolean;
  isMuted: boolean;
  play(): void;
  pause(): void;
  seek(time: number): void;
  /** Tells nobody. */
  close(): void;
}

/** The machine's own film player. */
export interface VideoOut {
  open(request: VideoRequest): OpenVideo;
}
