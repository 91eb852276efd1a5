import { afterEach, expect, test, vi } from 'vitest';
import { services } from '#engine';
import { WebAudio } from '../../../src/engine/browser/WebAudio';

afterEach(() => vi.unstubAllGlobals());

/** A browser in which the player has already allowed sound. */
function listen() {
  const playing = new Set<string>();
  let isHeard = true;
  class AudioContext {
    state = 'running';
    createGain = () => ({ gain: {}, connect() {} });
    createBufferSource = () => ({
      buffer: '',
      connect() {},
      start() {
        playing.add(this.buffer);
      },
      stop() {
        playing.delete(this.buffer);
      },
    });
    decodeAudioData = async (track: string) => track;
    suspend = async () => void (isHeard = false);
    resume = async () => void (isHeard = true);
  }
  vi.stubGlobal('AudioContext', AudioContext);
  vi.stubGlobal('addEventListener', () => {});
  const fetched = vi.fn(async (url: string) => url as unknown as ArrayBuffer);
  services.fetchData = fetched;
  return { audio: new WebAudio(), playing, fetched, isHeard: () => isHeard };
}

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

test('the last wanted music plays, and only its track is kept', async () => {
  const { audio, playing, fetched } = listen();
  for (const url of ['lobby', 'lobby', 'fight', 'lobby']) audio.playMusic(url, true);
  await vi.waitFor(() => expect([...playing]).toEqual(['lobby']));
  expect(fetched.mock.calls.map(([url]) => url)).toEqual(['lobby', 'fight', 'lobby']);
});

test('effects that are stopped stay silent, also those on their way', async () => {
  const { audio, playing } = listen();
  audio.playEffect('hit', 1);
  await vi.waitFor(() => expect([...playing]).toEqual(['hit']));
  audio.playEffect('late', 1);
  audio.stopEffects();
  audio.playEffect('next', 1);
  await vi.waitFor(() => expect([...playing]).toEqual(['next']));
});
