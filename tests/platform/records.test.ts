import { expect, test } from 'vitest';
import { makePlatform } from '#src/platform/records/current';
import { deployment } from '#src/platform/records/deployment';
import { platformWorld } from './fixture';

test.each([
  ['https://play.test/game/index.html?me&7', 'websocket', 'wss://play.test/game/websocket'],
  ['http://127.0.0.1:8080/', 'websocket', 'ws://127.0.0.1:8080/websocket'],
  ['http://127.0.0.1:8080/', 'wss://other.test/websocket', 'wss://other.test/websocket'],
])('on %s the socket %s is %s', (pageAddress, socketUrl, expected) => {
  platformWorld({ host: { pageAddress } });
  const record = makePlatform({ ...deployment, platform: { socketUrl, cdnSound: 'sounds/' } });
  expect(record).toMatchObject({ socketUrl: expected, cdnSound: 'sounds/', isWeb: true, isOpenServerSave: false });
});
