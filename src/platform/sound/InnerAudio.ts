/** One sound of a mini-game runtime. */
export interface InnerAudioContext {
  src: string;
  volume: number;
  loop: boolean;
  play(): void;
  pause(): void;
  stop(): void;
  destroy(): void;
}
