import { afterEach, expect, test, vi } from 'vitest';
import { ATSDK } from '#src/framework/logger/ATSDK';
import { CCLogger } from '#src/framework/logger/CCLogger';
import { NativeLogger } from '#src/framework/spare/NativeLogger';
import { host, setHost } from '#src/platform/host';
import { deployment } from '#src/platform/records/deployment';

afterEach(() => {
  globalThis.isDebug = false;
});

test('the logger is silent until it is switched on, and its plain channel needs the debug switch too', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const logger = new CCLogger();
  logger.warn('early');
  logger.init({ enableLog: true });
  logger.log('hidden');
  logger.warn('Tag', { a: 1 });
  globalThis.isDebug = true;
  logger.log('shown');
  expect([log.mock.calls, warn.mock.calls]).toEqual([[['shown']], [['Tag', { a: 1 }]]]);
});

test('the native logger joins its values into one text', () => {
  const info = vi.spyOn(console, 'info').mockReturnValue();
  const logger = new NativeLogger();
  logger.init({ enableLog: true });
  logger.log('text', 7, null, { a: 1 });
  expect(info.mock.calls).toEqual([['text,7,null,{"a":1}']]);
});

test('a rewarded ad ends once: at once without a native app, else when the Android app says so', () => {
  const ads = new ATSDK();
  const done = vi.fn();
  ads.showAudio(done);
  expect(done).toHaveBeenCalledTimes(1);
  const callStaticMethod = vi.fn();
  setHost({ ...host, os: 'android', bridge: { callStaticMethod } });
  ads.showAudio(done);
  expect(callStaticMethod.mock.calls).toEqual([[deployment.androidActivity, 'PlayRewardAd', '()V']]);
  expect(done).toHaveBeenCalledTimes(1);
  globalThis.ADCALLBACK?.();
  globalThis.ADCALLBACK?.();
  expect(done).toHaveBeenCalledTimes(2);
});
