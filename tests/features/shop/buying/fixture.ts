import { vi } from 'vitest';
import { ERewardTypes } from '#src/enums/rewards';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { MallRequest } from '#src/features/shop/buying/MallRequest';
import type { PurchaseRequest } from '#src/features/shop/buying/PurchaseFlow';
import { gg } from '#src/framework/gg';
import type { vq_common_user_payinfo } from '#src/platform/adapters/requests';
import type { Host } from '#src/platform/host';
import { vq_common } from '#src/platform/vq_common';
import type { I_UserServerData } from '#src/player/record/ServerRecord';
import { type ServerTables, serverTables } from '#src/tables/server/index';
import { answer } from '#tests/kit/answer';
import { scriptedServer } from '#tests/network/fixture';

export const runtimes = {
  browser: {},
  wxAndroid: { runtime: 'wxgame', os: 'android' },
  wxIos: { runtime: 'wxgame', os: 'ios' },
  byteDance: { runtime: 'ttgame', os: 'android' },
  qq: { runtime: 'wxgame', os: 'android', qq: {} },
  huawei: { runtime: 'huaweigame', os: 'android' },
  nativeIos: { runtime: 'native', os: 'ios' },
  nativeAndroid: { runtime: 'native', os: 'android' },
} satisfies Record<string, Partial<Host>>;

const goods = (fields: object) => ({ name: '礼包', goodsInfo: '', payNum: 6, reward: [], dailyReward: [], ...fields });

export const gold = { itemType: ERewardTypes.props, itemId: 2, itemNum: 100 };

/** A shop on one runtime, whose players pay at once. */
export function openShop(runtime: keyof typeof runtimes = 'browser') {
  const game = scriptedServer({ host: runtimes[runtime], platform: { isWeb: runtime === 'browser' } });
  const tables = {
    shopConfig: [goods({ goodsId: 105, shopType: 1 }), goods({ goodsId: 106, shopType: 11 })],
    giftPackConfig: [goods({ id: 201, type: [23] }), goods({ id: 202, type: [99, 4] })],
    customizedConfig: [goods({ id: 301 })],
    triggerPackConfig: [goods({ id: 401 })],
    cardConfig: [
      { id: 1, quality: 1, wayArray: [] },
      { id: 42, quality: 2, wayArray: [] },
    ],
  };
  serverTables.allConfigData = tables as unknown as ServerTables;
  game.answer('shop/generateOrderV1', { error: 0, indent: '1_105_1' });
  game.answer('shop/generateHwOrderV1', { error: 0, indent: '1_105_1' });
  game.answer('shop/getPreOrderV1', { error: 0, indent: '1_105_1', prePayId: 'pre' });

  const record = {} as I_UserServerData;
  const panels: object[] = [];
  answer({
    userMgr: { getServerData: () => record },
    navigation: {
      showResViewWindow: ({ prefabPath }, _shown, data) =>
        void panels.push({ panel: prefabPath.split('/').pop(), ...(data as object) }),
    },
  });
  const overlay = { isUp: false, changes: [] as [isUp: boolean, requests: number][] };
  const setOverlay = (isUp: boolean) => {
    if (isUp !== overlay.isUp) overlay.changes.push([isUp, game.sent.length]);
    overlay.isUp = isUp;
  };
  Object.assign(gg.tzUtils, { showWindowLoading: () => setOverlay(true), hideWindowLoading: () => setOverlay(false) });

  const platform = vq_common.platform;
  vq_common.platform._init();
  const payments: vq_common_user_payinfo[] = [];
  vi.spyOn(platform, 'requestGamePayment').mockImplementation((info) => {
    payments.push(info);
    info.success?.('token');
  });
  vi.spyOn(platform, 'getCurrentSessionKey').mockResolvedValue('platform-key');
  const owned = vi.spyOn(platform, 'obtainOwnedPurchases').mockResolvedValue({ inAppPurchaseDataList: [] });
  vi.spyOn(platform, 'getUnfinishedOrders').mockResolvedValue([]);
  const consumed = vi.spyOn(platform, 'consumeOwnedPurchase').mockReturnValue();
  const finished = vi.spyOn(platform, 'finishOrder').mockResolvedValue();

  const mall = new MallRequest();
  /** Buys and waits for the end. */
  async function buy(request: Partial<PurchaseRequest> = {}, ms = 30_000) {
    const [success, fail] = [vi.fn(), vi.fn()];
    mall.toPay({ goodsId: 105, channel: EShopChannel.mall, success, fail, ...request });
    await game.pass(ms);
    return { success, fail, ends: success.mock.calls.length + fail.mock.calls.length };
  }
  return { ...game, tables, platform, mall, buy, payments, record, panels, overlay, owned, consumed, finished };
}
