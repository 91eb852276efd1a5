import { expect, test, vi } from 'vitest';
import { Ecurrency } from '#src/enums/Ecurrency';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ERewardTypes } from '#src/enums/rewards';
import { type Bought, buy, type Sale } from '#src/features/shop/buying/buy';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { answer } from '#tests/kit/answer';
import { gold, openShop } from './fixture';

/** A sale in a shop that notes what happens. */
function counter(more: Partial<Sale> = {}) {
  const shop = openShop();
  const spent = vi.fn();
  answer({ userMgr: { changeCurrency: spent } });
  const events: string[] = [];
  const sale = (extra: Partial<Sale> = {}): Sale => ({
    price: 'free',
    take: async () => ({ rewards: [gold] }),
    bought: () => void events.push('bought'),
    failed: () => void events.push('failed'),
    redraw: () => void events.push('redrawn'),
    ...more,
    ...extra,
  });
  /** Reports that the reward popup has opened. */
  const show = () => (shop.panels.at(-1) as { callback?: () => void }).callback?.();
  return { ...shop, sale, events, spent, show };
}

test('the rewards are shown, the price is booked as the server took it, and the section is redrawn', async () => {
  const { sale, events, spent, panels, show } = counter();
  await buy(sale({ price: { currency: Ecurrency.JB, num: 500 }, reason: '喵喵点金', source: '随机商店' }));
  expect(panels).toMatchObject([{ panel: 'commonGotTips', source: '随机商店', items: [{ num: 100 }] }]);
  expect(events).toEqual(['bought']);
  show();
  expect(events).toEqual(['bought', 'redrawn']);
  await buy(sale({ price: { currency: Ecurrency.Jewel, num: 90 }, take: async () => ({ payType: 1, payNum: 80 }) }));
  expect(spent.mock.calls.map(([amount, currency, ...more]) => [amount, currency, more.at(-1)])).toEqual([
    [-500, Ecurrency.JB, '喵喵点金'],
    [-80, Ecurrency.Jewel, '商店购买'],
  ]);
});

test('one purchase runs at a time, and a refused one makes room for the next', async () => {
  const { sale, events, toasts, panels } = counter();
  let answer: (reply: Bought | null) => void = () => {};
  const first = buy(sale({ take: () => new Promise((resolve) => (answer = resolve)) }));
  await buy(sale());
  expect([events, toasts]).toEqual([[], ['操作频繁']]);
  answer(null);
  await first;
  expect([events, panels]).toEqual([['failed'], []]);
  await buy(sale());
  expect(events).toEqual(['failed', 'bought']);
});

test('a silent store doesn’t block the shop, and goods that arrive later belong to the player', async () => {
  const { sale, events, panels, pass } = counter({ price: { yuan: 6 } });
  let answer: (reply: Bought) => void = () => {};
  const section = { isValid: true };
  const end = vi.fn();
  void buy(sale({ take: () => new Promise((resolve) => (answer = resolve)) }), section).then(end);
  await pass(59_000);
  expect(end).not.toHaveBeenCalled();
  await pass(2000);
  expect(end).toHaveBeenCalledOnce();
  section.isValid = false;
  answer({});
  await pass(0);
  // the section is gone, so nothing is drawn
  expect([events, panels]).toEqual([['bought'], []]);
});

test.each([
  ['reward', ['bought'], []],
  ['skip', [], []],
  ['close', [], []],
  ['error', [], ['暂无视频，请稍后再试']],
] as const)('goods for a video are given only for a watched one: %s', async (end, heard, told) => {
  const { sale, events, toasts, platform } = counter();
  vi.spyOn(platform, 'showRewardedVideoAd').mockImplementation((ad) => void ad[end]?.());
  await buy(sale({ price: { video: eVideoPoint.mallRefresh } }));
  expect([events, toasts]).toEqual([heard, told]);
});

test('a player who shares the game in place of a missing video gets the goods', async () => {
  const { sale, events, pass, platform } = counter();
  let share = (): void => {};
  vi.spyOn(platform, 'showRewardedVideoAd').mockImplementation(({ error, reward }) => {
    share = () => reward?.();
    error?.();
  });
  await buy(sale({ price: { video: eVideoPoint.mallRefresh } }));
  expect(events).toEqual([]);
  share();
  await pass(0);
  expect(events).toEqual(['bought']);
});

test('goods with a choice are bought at the next press after choosing', async () => {
  const { sale, events, payments, sent, tables } = counter();
  const choice = { itemType: ERewardTypes.optionalCard, itemId: 2, itemNum: 5 };
  Object.assign(tables.giftPackConfig[0]!, { reward1: [choice, gold] });
  const choose = vi.fn();
  const press = (configId?: number) => buy(sale(goodsSale({ goodsId: 201, configId, choose })));
  await press();
  await press(1);
  expect([choose.mock.calls.length, payments.length, events]).toEqual([2, 0, []]);
  await press(42);
  expect([choose.mock.calls.length, payments.length, events]).toEqual([2, 1, ['bought', 'redrawn']]);
  expect(sent.at(-1)!.body).toMatchObject({ index: 201, configId: 42 });
});

test('two taps on a price pay once', async () => {
  const { sale, payments } = counter();
  const press = () => buy(sale(goodsSale({ goodsId: 105 })));
  await Promise.all([press(), press()]);
  expect(payments).toHaveLength(1);
});
