import { beforeEach, expect, test, vi } from 'vitest';
import { services } from '#engine';
import type { Logger } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { GameSettingModule } from '#src/framework/storage/GameSetting';
import { LocalStorage } from '#src/framework/storage/LocalStorage';
import { answer } from '#tests/kit/answer';

const texts = new Map<string, string>();

beforeEach(() => {
  texts.clear();
  services.store = {
    getItem: (key) => texts.get(key) ?? null,
    setItem: (key, value) => void texts.set(key, value),
    removeItem: (key) => void texts.delete(key),
    clear: () => texts.clear(),
  };
  answer({ platform: { getServerId: () => null } });
  gg.logger = { log: vi.fn(), error: vi.fn() } as unknown as Logger;
});

test.each([
  [205, 'enterNum205'],
  [201, 'enterNum'],
  [null, 'enterNum'],
])('on server %s the key is %s', (server, key) => {
  answer({ platform: { getServerId: () => server } });
  new LocalStorage().setItem('enterNum', '3');
  expect([...texts.keys()]).toEqual([key]);
  expect(LocalStorage.getItem('enterNum')).toBe('3');
  LocalStorage.setItem('enterNum', '');
  expect(LocalStorage.getItem('enterNum')).toBeNull();
  LocalStorage.removeItem('enterNum');
  expect(texts.size).toBe(0);
});

test('settings saved on a server with keys of its own are found before the login knows the server', () => {
  GameSettingModule.initSettingConfig();
  GameSettingModule.data!.musicVolume = 0.3;
  answer({ platform: { getServerId: () => 205 } });
  GameSettingModule.saveSettingConfig();
  answer({ platform: { getServerId: () => null } });
  GameSettingModule.initSettingConfig();
  expect(GameSettingModule.data?.musicVolume).toBe(0.3);
});

test.each([
  [
    '{"musicVolume":0.5,"soundVolume":0,"enableVibrate":false}',
    { musicVolume: 0.5, soundVolume: 0, musicSwitch: true },
  ],
  ['{broken', { musicVolume: 1, soundVolume: 1, musicSwitch: true }],
  ['null', { musicVolume: 1, soundVolume: 1, musicSwitch: true }],
])('stored settings %s', (text, expected) => {
  texts.set('game.cache', text);
  GameSettingModule.initSettingConfig();
  expect(GameSettingModule.data).toMatchObject(expected);
});
