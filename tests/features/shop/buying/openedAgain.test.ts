import { expect, test } from 'vitest';
import { raffleOf } from '#localserver/accounts/raffle';
import { EVideoScene } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RequestPath } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { textsOn } from '#tests/kit/pages';
import { servedWorld } from '#tests/kit/servedWorld';
import { regular } from '#tools/regular';

/** The texts of the panel, and the names of all nodes that it shows. */
const seen = (panel: PanelRecord): string[] => {
  const nodes = [...gg.panelRouter.getPanel(panel)!.walk()];
  return [...textsOn(panel), ...nodes.filter(({ activeInTree }) => activeInTree).map(({ name }) => name)];
};

test.each<[what: string, panel: unknown, path: RequestPath, button?: string]>([
  ['the mall', PanelConfigs.mall, 'shop/shopBuyV1'],
  ['the window of the first charge', PanelConfigs.firstCharge, 'shop/giftPackBuyV1'],
  ['the packs for styles of play', PanelConfigs.GbaGifts, 'shop/giftPackBuyV1'],
  ['the pack for levels', PanelConfigs.levelPackage, 'shop/shopBuyV1', '_btPay'],
  ['the trophy road', PanelConfigs.trophyReward, 'shop/shopBuyV1', '_btBuyGuide'],
  ['the tower’s shop', PanelConfigs.towerShop, 'demonTower/runeShopBuyV1'],
  ['stamina', PanelConfigs.getTL, 'physicalStrength/diamondsBuyPhysicalStrengthV1', '_btDiamonGet'],
  ['the sign-in week', PanelConfigs.sevenView, 'signIn/signInV1', '_btDay'],
  ['the rooms’ road', PanelConfigs.pvpLevelAward, 'pvpScore/getRewardV1', '_btCell'],
  ['a plant’s proficiency', PanelConfigs.cultivateProficiency, 'card/getCardProficientRewardV1', '_btTake'],
  ['the monthly card', PanelConfigs.normalCardPopup, 'monthlyCard/getDailyRewardV1'],
  ['the newcomers’ tasks', PanelConfigs.newPlayerTaskNew, 'task/getNewPlayerTaskRewardV2', '_btGet'],
  ['the ten wins', PanelConfigs.TenWin, 'commercialActivity/getFlRaffleTicketRewardV1', '_btGet'],
  ['what videos bring', PanelConfigs.getDiamond, 'sevenDayActivity/getWatchVideoTotalActivityRewardV1', '_btNext'],
])(
  '%s, opened again before the goods have come, then shows them as taken',
  async (_what, record, path, button = '_btBuy') => {
    const panel = record as PanelRecord;
    const { open, run, server, tap, user } = await servedWorld({
      save: { ...regular, newPlayerTaskDataNew: { taskId: 3 } },
      own: (account) => {
        account.diamonds = 1000;
        account.physicalStrengthData.userPhysicalStrength = 0;
        account.monthlyCardState.normalMCState = 1;
        account.cardProficientMap = { 1: 999 };
        raffleOf(account).wins = 10;
        account.videoNumMap = { [EVideoScene.WatchMovie]: 99 };
      },
    });
    const { cardProficientMap, cardProficientRewardStateMap } = user.getServerData();
    CultivateMgr.Inst.initCardProficientData(cardProficientRewardStateMap, cardProficientMap);
    vq_common.platform.requestGamePayment = ({ success }) => success?.();
    await gg.panelRouter.loadAsync(PanelConfigs.commonGotTips);
    const reopen = async () => {
      gg.panelRouter.hide({ panel });
      await run(0.5);
      const node = await open(panel, { cardId: 1 });
      await run(2);
      return node;
    };
    server.spoil(path, 'drop');
    tap([...(await reopen()).walk()].find(({ activeInTree, name }) => activeInTree && name === button)!);
    await run(0.5);
    await reopen();
    const before = seen(panel);
    await run(12);
    const after = seen(panel);
    expect(after).not.toEqual(before);
    await reopen();
    expect(after).toEqual(seen(panel));
  },
);
