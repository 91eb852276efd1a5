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
  /** The last request wins, also when an earlier one finishes loading later. Waits for the first gesture. */
  playMusic(url: string, loop: boolean): void;
  stopMusic(): void;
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
  /** The list of a bundle's pictures, from whoever has loaded it; else the first of them would have to wait for it. */
  know(bundle: string, list: PictureManifest): void;
  /**
   * Has pictures on the graphics card for whoever shows them next, so that nothing is missing when a screen opens. Waits
   * as long as the network is gone; what nobody has drawn is passed over.
   */
  bring(paths: Iterable<string>): Promise<void>;
  /** The same for one that lies at an address of its own. Tells its size in pixels; rejects when it can't be had. */
  load(url: string): Promise<Size>;
  /** Frees what isn't on the screen. */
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
  /** The data behind an address; rejects on any failure. With `isLast` it leaves the network to all others. */
  fetchData(url: string, isLast?: boolean): Promise<ArrayBuffer>;
  /** For what may be needed soon: begins when nobody has wanted anything for a while, one after the other. */
  whenQuiet<T>(load: () => Promise<T>, isLast?: boolean): Promise<T>;
}

const memory = new Map<string, string>();

const silence: AudioOut = {
  playMusic() {},
  stopMusic() {},
  playEffect() {},
  bringEffect: () => Promise.resolve(),
  stopEffects() {},
  setMusicVolume() {},
  setEffectVolume() {},
  pauseAll() {},
  resumeAll() {},
};

/** The player has finished writing before he could begin. */
const noKeyboard: TextField = {
  open({ ended }) {
    const end = services.wall.setTimeout(ended, 0);
    return { setText() {}, close: () => services.wall.clear(end) };
  },
};

/** No film ever gets ready. */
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
  // Nobody looks around.
  whenQuiet: () => new Promise(() => {}),
};

/** Settles after so many milliseconds of real time. */
export const wait = (ms: number): Promise<void> =>
  new Promise((resolve) => {
    services.wall.setTimeout(resolve, ms);
  });
