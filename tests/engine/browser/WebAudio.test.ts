import { expect, test, vi } from 'vitest';
import { services } from '#engine';
import { WebAudio } from '../../../src/engine/browser/WebAudio';

/** A browser in which the player has already allowed sound. */
function listen() {
  const playing = new Set<string>();
  const places: number[] = [];
  const gains: Gain[] = [];
  const decoded: string[] = [];
  let isHeard = true;
  let isAllowed = true;
  let now = 0;
  class Gain {
    private readonly _changes: { at: number; to: number }[] = [];
    /** The clock may have gone on since the code has read it. */
    set value(to: number) {
      this.setTargetAtTime(to, now + 0.01);
    }
    setTargetAtTime(to: number, at: number) {
      this._changes.push({ at, to });
    }
    setValueAtTime = this.setTargetAtTime;
    get last(): number {
      return this._changes.toSorted((a, b) => a.at - b.at).at(-1)!.to;
    }
  }
  class AudioContext {
    get state() {
      return isHeard ? 'running' : 'suspended';
    }
    get currentTime() {
      return now;
    }
    createGain = () => {
      const gain = new Gain();
      gains.push(gain);
      return { gain, connect() {} };
    };
    createBufferSource = () => ({
      buffer: { url: '' },
      connect() {},
      start(_: number, place: number) {
        playing.add(this.buffer.url);
        places.push(place);
      },
      stop() {
        playing.delete(this.buffer.url);
      },
    });
    decodeAudioData = async (url: string) => {
      decoded.push(url);
      return { url, duration: 30 };
    };
    suspend = async () => void (isHeard = false);
    resume = async () => void (isHeard = isAllowed);
  }
  vi.stubGlobal('AudioContext', AudioContext);
  vi.stubGlobal(
    'DynamicsCompressorNode',
    class {
      connect() {}
    },
  );
  const gestures = new Map<string, () => void>();
  vi.stubGlobal('addEventListener', (name: string, gesture: () => void) => gestures.set(name, gesture));
  const fetched = vi.fn(async (url: string) => url as unknown as ArrayBuffer);
  services.fetchData = fetched;
  const pass = (seconds: number): void => void (now += seconds);
  const audio = new WebAudio();
  audio.setMusicVolume(0.3);
  gestures.get('keydown')!();
  /** The browser allows sound with the last of the events. */
  const tapFirst = (...events: string[]): void => {
    isHeard = false;
    for (const name of events) {
      isAllowed = name === events.at(-1);
      gestures.get(name)?.();
    }
  };
  return { audio, playing, places, gains, decoded, fetched, pass, tapFirst, isHeard: () => isHeard };
}

test('a volume that was set before the first sound holds', () => {
  expect(listen().gains[0]!.last).toBe(0.3);
});

test('the first tap starts the sound, also where a tap counts only once the finger has lifted', () => {
  const { tapFirst, isHeard } = listen();
  tapFirst('pointerdown', 'pointerup', 'touchend');
  expect(isHeard()).toBe(true);
});

test('a hidden page is silent; shown again it sounds unless the game has paused the sound', () => {
  const { audio, isHeard } = listen();
  const { screen } = services;
  screen.setHidden(true);
  expect(isHeard()).toBe(false);
  audio.resumeAll();
  expect(isHeard()).toBe(false);
  screen.setHidden(false);
  expect(isHeard()).toBe(true);

  audio.pauseAll();
  screen.setHidden(true);
  screen.setHidden(false);
  expect(isHeard()).toBe(false);
  audio.resumeAll();
  expect(isHeard()).toBe(true);
});

test('the last wanted music plays; each track is fetched once, and decoded only while it is wanted', async () => {
  const { audio, playing, fetched, decoded } = listen();
  for (const url of ['lobby', 'lobby', 'fight', 'lobby']) audio.playMusic(url, true);
  await vi.waitFor(() => expect([...playing]).toEqual(['lobby']));
  expect(fetched.mock.calls.map(([url]) => url)).toEqual(['lobby', 'fight']);
  expect(decoded).toEqual(['lobby']);
});

test('music that is wanted again goes on where it was, unless that is long ago or it was rewound', async () => {
  const { audio, gains, places, pass } = listen();
  const play = async (url: string, seconds: number): Promise<void> => {
    audio.playMusic(url, true);
    await new Promise(setImmediate);
    pass(seconds);
  };
  await play('garden', 40);
  await play('fight', 20);
  await play('garden', 1);
  await play('fight', 500);
  await play('garden', 1);
  await play('garden', 1);
  audio.stopMusic();
  audio.rewindMusic();
  await play('garden', 1);
  expect(places).toEqual([0, 0, 10, 20, 0, 1, 0]);
  expect(gains.at(-1)!.last).toBe(1);
});

test('effects that are stopped stay silent, also those that are still loading', async () => {
  const { audio, playing } = listen();
  audio.playEffect('hit', 1);
  await vi.waitFor(() => expect([...playing]).toEqual(['hit']));
  audio.playEffect('late', 1);
  audio.stopEffects();
  audio.playEffect('next', 1);
  await vi.waitFor(() => expect([...playing]).toEqual(['next']));
});

test('an effect that took long to load is heard only the next time', async () => {
  const { audio, playing, pass } = listen();
  audio.playEffect('hit', 1);
  pass(2);
  await new Promise(setImmediate);
  expect([...playing]).toEqual([]);
  audio.playEffect('hit', 1);
  await vi.waitFor(() => expect([...playing]).toEqual(['hit']));
});

test('equal effects at the same moment are heard as one, also those that had to wait for their sound', async () => {
  const { audio, places, pass } = listen();
  const heard = async (): Promise<number> => {
    await new Promise(setImmediate);
    return places.splice(0).length;
  };
  audio.playEffect('hit', 1);
  pass(0.2);
  audio.playEffect('hit', 1);
  expect(await heard()).toBe(1);
  audio.playEffect('hit', 1);
  expect(await heard()).toBe(0);
  pass(0.1);
  audio.playEffect('hit', 1);
  expect(await heard()).toBe(1);
});
