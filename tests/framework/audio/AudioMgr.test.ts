import { expect, test, vi } from 'vitest';
import { type AudioOut, services } from '#engine';
import { AudioMgr } from '#src/framework/audio/AudioMgr';
import { GameSettingModel, GameSettingModule } from '#src/framework/storage/GameSetting';
import type { Host } from '#src/platform/host';
import { vq_common } from '#src/platform/vq_common';
import { platformWorld } from '#tests/platform/fixture';

/** What the sound layer and the engine's audio are told. */
function world(host: Partial<Host> = {}, cdnSound = '') {
  platformWorld({ host, platform: { cdnSound } });
  const settings = new GameSettingModel();
  GameSettingModule.data = settings;
  const said: string[] = [];
  const listen = <T extends object>(who: string): T =>
    new Proxy({} as T, {
      get:
        (_, name) =>
        (...values: unknown[]) =>
          void said.push([who, String(name), ...values.slice(0, 1)].join(' ')),
    });
  vi.spyOn(vq_common, 'sound', 'get').mockReturnValue(listen('layer'));
  services.audio = listen<AudioOut>('engine');
  return { audio: new AudioMgr(), settings, said: () => said.splice(0) };
}

test('music that is asked for while music is off is remembered, and begins anew when music is on again', () => {
  const { audio, settings, said } = world();
  audio.playBgm();
  settings.musicSwitch = false;
  audio.playBgm('pvp/pvpViewBgm');
  expect(said()).toEqual([]);
  settings.musicSwitch = true;
  audio.playBgm();
  expect(said()).toEqual(['layer stopBGM', 'engine rewindMusic', 'layer playBGM pvp/pvpViewBgm.mp3']);
});

test('music that is asked for again plays on, and starts again after it was stopped', () => {
  const { audio, said } = world();
  audio.playBgm('main/BossBGM');
  said();
  audio.playBgm('main/BossBGM');
  expect(said()).toEqual([]);
  audio.stopBgm();
  said();
  audio.playBgm('main/BossBGM');
  expect(said().at(-1)).toBe('layer playBGM main/BossBGM.mp3');
});

test('effects sound only when the player wants them', async () => {
  const { audio, settings, said } = world({}, 'https://cdn.test/');
  await audio.playEffect('main/mainBtn');
  settings.soundSwitch = false;
  await audio.playEffect('main/mainBtn');
  expect(said()).toEqual(['layer playEffect https://cdn.test/main/mainBtn.mp3']);
});

test('effects are loaded ahead one by one, each once, and only while nothing else is loading', async () => {
  const { audio, said } = world();
  const turns: (() => void)[] = [];
  services.whenQuiet = (load) => new Promise((done) => turns.push(() => done(load())));
  const brought = audio.bringEffects(['game/fight', 'game/jifei']);
  // The next run begins.
  void audio.bringEffects(['game/fight', 'game/jifei']);
  expect([turns.length, said()]).toEqual([1, []]);
  turns.pop()!();
  await vi.waitFor(() => expect(turns).toHaveLength(1));
  expect(said()).toEqual(['layer bringEffect game/fight.mp3']);
  turns.pop()!();
  await brought;
  expect(said()).toEqual(['layer bringEffect game/jifei.mp3']);
});

test.each([
  { runtime: 'browser', stop: [], by: 'engine', stopAll: 'engine stopEffects', volume: 'setEffectVolume' },
  { runtime: 'wxgame', stop: ['layer stopEff'], by: 'layer', stopAll: 'layer stopEff', volume: 'setSoundVolume' },
  { runtime: 'ttgame', stop: [], by: 'layer', stopAll: 'layer stopEff', volume: 'setSoundVolume' },
] as const)('on $runtime the $by stops effects and takes volumes', ({ runtime, stop, by, stopAll, volume }) => {
  const { audio, settings, said } = world({ runtime });
  audio.stopEffect();
  expect(said()).toEqual(stop);
  audio.stopAllEffect();
  audio.setEffVolume(1);
  audio.setEffVolume(0.5);
  audio.setBGMVolume(0);
  audio.resumeAll();
  expect(said()).toEqual([stopAll, `${by} ${volume} 0.5`, `${by} setMusicVolume 0`, `${by} resumeAll`]);
  expect([settings.soundVolume, settings.musicVolume]).toEqual([0.5, 0]);
});
