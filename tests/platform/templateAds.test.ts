import { expect, test } from 'vitest';
import { gg } from '#src/framework/gg';
import type { MiniGameRuntime, RuntimeCustomAd } from '#src/platform/adapters/mini/Runtime';
import { ECustomSceneId, type ExportData } from '#src/platform/promotions/ExportData';
import { deployment } from '#src/platform/records/deployment';
import { miniWorld } from './mini/fixture';

const request: ExportData = { eventType: ECustomSceneId.Nomal_Main_R, pos: { x: 7, y: 150 }, isRightUI: true };

async function adWorld() {
  const { customAds } = deployment.miniGames;
  customAds.CustomAd_Right_3 = 'unit';
  const game = await miniWorld('wx');
  const ad = { isUp: false, made: 0, style: {} as object, answer: () => {}, refuse: () => {} };
  const listeners: Record<string, (() => void) | undefined> = {};
  const on = (name: string) => (listener: () => void) => void (listeners[name] = listener);
  const off = (name: string) => () => void delete listeners[name];
  const create = (options: { style: object }): RuntimeCustomAd => {
    ad.made++;
    ad.style = options.style;
    return {
      style: options.style,
      show: () =>
        new Promise((resolve, reject) => {
          ad.answer = () => resolve((ad.isUp = true));
          ad.refuse = reject;
        }),
      hide: () => (ad.isUp = false),
      isShow: () => ad.isUp,
      destroy: () => void (ad.isUp = false),
      onLoad: on('load'),
      onError: on('error'),
      onClose: on('close'),
      onHide: on('hide'),
      offLoad: off('load'),
      offError: off('error'),
      offClose: off('close'),
      offHide: off('hide'),
    };
  };
  game.fake.runtime.createCustomAd = create as MiniGameRuntime['createCustomAd'];
  const heard: string[] = [];
  for (const name of ['CustomAdOk', 'CustomAdFail', 'CustomAdClose'] as const) {
    gg.eventManager.on(name, () => void heard.push(name));
  }
  const say = (name: string) => listeners[name]?.();
  return { ...game, ad, say, heard };
}

test('an ad stands at its edge; one whose panel has gone meanwhile hides again', async () => {
  const { ad, heard, pass, say } = await adWorld();
  void gg.customAdMgr.showCustomAd(true, request);
  expect(ad.style).toMatchObject({ left: 750 - 7 - 70, top: 150 * (800 / 720) });
  void gg.customAdMgr.showCustomAd(false, request);
  ad.answer();
  await pass(0);
  expect([ad.isUp, heard]).toEqual([false, ['CustomAdOk']]);
  // the runtime loads the next ad by itself, and shows it
  ad.isUp = true;
  say('load');
  expect(ad.isUp).toBe(false);
});

test('an ad that the player has closed, or that failed, is created again', async () => {
  const { ad, heard, pass, say } = await adWorld();
  for (const end of ['close', 'error'] as const) {
    void gg.customAdMgr.showCustomAd(true, request);
    ad.answer();
    await pass(0);
    say(end);
    say(end);
  }
  void gg.customAdMgr.showCustomAd(true, request);
  ad.refuse();
  await pass(0);
  expect(heard).toEqual(['CustomAdOk', 'CustomAdClose', 'CustomAdOk', 'CustomAdFail', 'CustomAdFail']);
  expect(ad.made).toBe(3);
});
