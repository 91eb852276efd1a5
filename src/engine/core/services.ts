import type { PictureManifest } from '../assets/pictureManifest';
import type { TextField } from '../controls/TextField';
import type { VideoOut } from '../widgets/Video';
import type { Size } from './math';
import type { RandomSource } from './random';
import { Screen } from './Screen';
import { systemClock, type WallClock } from './WallClock';

export interface FontStyle {
  size: number;
  bold: boolean;
}

/** A synchronous map of texts that outlives the page. */
export interface TextStore {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
  clear(): void;
}

/** Sounds by address. What can't be loaded stays silent. */
export interface AudioOut {
  /**
   * The last request wins, also when an earlier one finishes loading later. Waits for the first gesture. Music that was
   * stopped shortly before goes on.
   */
  playMusic(url: string, loop: boolean): void;
  stopMusic(): void;
  /** Lets all music that was stopped begin anew when it is played again. */
  rewindMusic(): void;
  playEffect(url: string, volume: number): void;
  /** Loads an effect before its moment comes. */
  bringEffect(url: string): Promise<void>;
  stopEffects(): void;
  setMusicVolume(volume: number): void;
  setEffectVolume(volume: number): void;
  pauseAll(): void;
  resumeAll(): void;
}

export interface PictureStore {
  /**
   * Takes a bundle's list of pictures from code that has loaded it already; otherwise the first picture has to wait for
   * it.
   */
  know(bundle: string, list: PictureManifest): void;
  /**
   * Loads pictures onto the graphics card before they are shown, so that nothing is missing when a screen opens. Waits
   * while the network is gone; pictures that don't exist are skipped.
   */
  bring(paths: Iterable<string>): Promise<void>;
  /** Like `bring`, for a single picture by its URL. Resolves to its size in pixels; rejects when it can't be loaded. */
  load(url: string): Promise<Size>;
  /** Frees the pictures that aren't on the screen. */
  freeUnused(): void;
}

export interface Services {
  /** Width of one line of text in design units. */
  measureText(text: string, font: FontStyle): number;
  wall: WallClock;
  random: RandomSource;
  store: TextStore;
  audio: AudioOut;
  screen: Screen;
  textField: TextField;
  video: VideoOut;
  pictures: PictureStore;
  /** The data behind an address; rejects on any failure. With `isLast` all other downloads go first. */
  fetchData(url: string, isLast?: boolean): Promise<ArrayBuffer>;
  /** Loads what may be needed soon, one after the other, once nothing else has been requested for a while. */
  whenQuiet<T>(load: () => Promise<T>, isLast?: boolean): Promise<T>;
}

const memory = new Map<string, string>();

const silence: AudioOut = {
  playMusic() {},
  stopMusic() {},
  rewindMusic() {},
  playEffect() {},
  bringEffect: () => Promise.resolve(),
  stopEffects() {},
  setMusicVolume() {},
  setEffectVolume() {},
  pauseAll() {},
  resumeAll() {},
};

/** Without a keyboard every text field ends at once. */
const noKeyboard: TextField = {
  open({ ended }) {
    const end = services.wall.setTimeout(ended, 0);
    return { setText() {}, close: () => services.wall.clear(end) };
  },
};

/** Without a video player, no video ever becomes ready. */
const noFilms: VideoOut = {
  open: () => ({
    time: 0,
    duration: 0,
    isPlaying: false,
    isMuted: false,
    play() {},
    pause() {},
    seek() {},
    close() {},
  }),
};

/** What the engine needs of the machine. Boot code puts the real ones in; a test those that it steps by hand. */
export const services: Services = {
  measureText: (text, font) => text.length * font.size,
  wall: systemClock,
  random: Math.random,
  store: {
    getItem: (key) => memory.get(key) ?? null,
    setItem: (key, value) => void memory.set(key, value),
    removeItem: (key) => void memory.delete(key),
    clear: () => memory.clear(),
  },
  audio: silence,
  screen: new Screen(),
  textField: noKeyboard,
  video: noFilms,
  pictures: {
    bring: () => Promise.resolve(),
    load: (url) => Promise.reject(new Error(`nothing loads ${url}`)),
    freeUnused() {},
    know() {},
  },
  fetchData: (url) => Promise.reject(new Error(`nothing fetches ${url}`)),
  // Never loads anything ahead.
  whenQuiet: () => new Promise(() => {}),
};

/** Settles after so many milliseconds of real time. */
export const wait = (ms: number): Promise<void> =>
  new Promise((resolve) => {
    services.wall.setTimeout(resolve, ms);
  });
