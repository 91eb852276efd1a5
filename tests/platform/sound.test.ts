import { expect, test, vi } from 'vitest';
import { type AudioOut, services } from '#engine';
import type { InnerAudioContext } from '#src/platform/sound/InnerAudio';
import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from './fixture';

class Context implements InnerAudioContext {
  src = '';
  volume = 0;
  loop = false;
  state = 'new';
  play = () => void (this.state = 'plays');
  pause = () => void (this.state = 'paused');
  stop = () => void (this.state = 'stopped');
  destroy = () => void (this.state = 'gone');
}

function withContexts(runtime: 'tt' | 'qq') {
  const contexts: Context[] = [];
  const createInnerAudioContext = () => {
    contexts.push(new Context());
    return contexts.at(-1)!;
  };
  platformWorld({ host: { os: 'ios', [runtime]: { getSystemInfo() {}, createInnerAudioContext } } });
  vq_common.platform._init();
  vq_common.sound._init();
  return () => contexts.map((context) => `${context.src} ${context.state}`);
}

test.each(['tt', 'qq'] as const)('on %s the end of a video leaves stopped music silent', (runtime) => {
  const states = withContexts(runtime);
  vq_common.sound.playBGM('lobby');
  vq_common.sound.pauseAll();
  vq_common.sound.stopBGM();
  vq_common.sound.playEffect('click');
  vq_common.sound.resumeAll();
  expect(states()).toEqual(['lobby gone']);
  vq_common.sound.playBGM('lobby');
  expect(states()).toEqual(['lobby gone', 'lobby plays']);
});

test('at most five plain effects sound at once', () => {
  const states = withContexts('tt');
  for (let i = 1; i <= 7; i++) vq_common.sound.playEffect(String(i));
  expect(states()).toEqual(['1 gone', '2 gone', '3 plays', '4 plays', '5 plays', '6 plays', '7 plays']);
});

test('music that plays isn’t started again until it was stopped', () => {
  platformWorld();
  const playMusic = vi.fn();
  services.audio = { playMusic, stopMusic() {} } as Partial<AudioOut> as AudioOut;
  vq_common.sound.playBGM('main/lobby.mp3');
  vq_common.sound.playBGM('main/lobby.mp3');
  vq_common.sound.stopBGM();
  vq_common.sound.playBGM('main/lobby.mp3');
  vq_common.sound.playBGM('https://cdn.test/a.mp3');
  expect(playMusic.mock.calls.map(([address]) => address)).toEqual([
    'zSound/main/lobby.mp3',
    'zSound/main/lobby.mp3',
    'https://cdn.test/a.mp3',
  ]);
});

test('a sound with several names is loaded from one address', async () => {
  platformWorld();
  vq_common.sound._init();
  await vi.dynamicImportSettled();
  const playEffect = vi.fn();
  services.audio = { playEffect } as Partial<AudioOut> as AudioOut;
  for (const name of ['fruit/violet', 'fruit/blackrose']) vq_common.sound.playEffect(`${name}.mp3`);
  expect(playEffect.mock.calls.map(([address]) => address)).toEqual(Array(2).fill('zSound/fruit/violet.mp3'));
});
