import { expect, test } from 'vitest';
import type { Host } from '#src/platform/host';
import { vq_common } from '#src/platform/vq_common';
import { FakeRuntime } from '#tests/platform/mini/FakeRuntime';
import { hosts, names } from '#tests/platform/mini/fixture';
import { FakeApp } from '#tests/platform/native/FakeApp';
import { bridgeTo, type Os } from '#tests/platform/native/fixture';
import { bootWorld } from './fixture';

function boot(host: Partial<Host>, operations = {}) {
  const isNative = host.runtime === 'native';
  const game = bootWorld({ host, platform: { isWeb: false, isNative, videoId: 'unit', chooseServer: 201 } });
  game.server.operations = { codeVer: '1', ...operations };
  game.server.answer('userInfo/getOpenIdV1', {});
  game.start();
  return game;
}

async function watchVideo({ pass }: ReturnType<typeof boot>, fake: FakeRuntime | FakeApp): Promise<string[]> {
  const heard: string[] = [];
  vq_common.platform.showRewardedVideoAd({ serial: 2, reward: () => void heard.push('reward') });
  await pass(1);
  fake.say('videoClosed', { isEnded: true });
  await pass(1);
  return heard;
}

test.each(names)('the lobby opens on %s, and a video is rewarded there', async (name) => {
  const fake = new FakeRuntime();
  const game = boot({ ...hosts[name](fake.runtime), os: 'android' });
  if (name === 'qq' || name === 'huawei') {
    await game.reach('ProtocolPrefab');
    game.tap('_btAgree');
  }
  await game.reach('MainUI');
  expect(await watchVideo(game, fake)).toEqual(['reward']);
});

test.each([
  ['hides from a player', 'somebodyElse', []],
  ['shows a tester', 'oSorvaneBrowserPlayer0000001', ['a failure']],
])('in a mini-game the console %s what the game writes', async (_, testid, seen) => {
  const game = boot(hosts.wx(new FakeRuntime().runtime), { testid });
  await game.reach('MainUI');
  console.error('a failure');
  expect(game.console.filter((line) => line === 'a failure')).toEqual(seen);
});

test.each<Os>(['android', 'ios'])('the lobby opens in the app on %s, after a login', async (os) => {
  const app = new FakeApp();
  const game = boot({ runtime: 'native', os, bridge: bridgeTo(os, (method, [text]) => void app.hear(method, text)) });
  await game.reach('BootPanelPrefab');
  await game.pass(5);
  game.tap('_btLogin');
  await game.pass(1);
  await game.reach('MainUI');
  expect(await watchVideo(game, app)).toEqual(['reward']);
});
