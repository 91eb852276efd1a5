import type { Rect } from '../core/math';

export interface VideoRequest {
  url: string;
  /** Where the film is seen now, in the world; asked again whenever the screen is drawn. */
  place(): Rect;
  /** The film can be played. */
  ready(): void;
  /** The film has come to its end, which may happen again after `seek`. */
  ended(): void;
  /** There is no such film, or it can't be loaded. */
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
  /** Closes the video without calling any of the callbacks. */
  close(): void;
}

/** The machine's own film player. */
export interface VideoOut {
  open(request: VideoRequest): OpenVideo;
}
