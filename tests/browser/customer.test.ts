import { expect } from 'vitest';
import { DAY } from '#src/framework/data/TimeUtils';
import { browserTest } from '#tests/kit/browser';
import { loseReplies } from './lostReplies';
import { openVeteran } from './veteran';

const SETTLED_MS = 400;

browserTest(
  'over two days a player buys for money, gold, diamonds and videos, though every answer is lost once',
  async (open) => {
    const owns = { goldCoin: 20_000, diamonds: 1000, monthlyCardState: {} };
    const { account, passTime, player } = await openVeteran(open, loseReplies, owns);
    const goods = (section: string, i: number) => `ShopEntrance/${section}/_goods/${i}/_btBuy`;
    /** A tab may vanish with its section, and the goods begin to scroll a little after the tap. */
    const go = async (caption: string, first: string) => {
      const isThere = async () => {
        const find = () => player.page.evaluate((path) => window.placeOf(path)?.x ?? 0, first);
        const before = await find();
        await player.page.waitForTimeout(SETTLED_MS);
        return before > 120 && before < 1280 && before === (await find());
      };
      do {
        await player.turnTo('ShopEntrance/_pages/_tabs', caption);
      } while (!(await isThere()));
    };
    const thanks = 'commonGotTips/confirm';
    const enter = async () => {
      await player.tap('MainUI/btnMall');
      await player.sees('ShopEntrance/MallDiscount');
    };

    await enter();
    const monthly = goods('MallDiscount', 1);
    await player.tap(monthly, 'DiscountPopup/plants/content/1', 'DiscountPopup/_btConfirm');
    await player.tap(monthly, thanks);
    await player.reads(monthly, '领取');
    await player.tap(monthly, thanks);
    await player.reads(monthly, '已领取');

    const harvest = goods('MallDay', 3);
    await go('每日礼包', harvest);
    await player.tap(harvest, 'CommonChosePlantPopup/plants/content/2', 'CommonChosePlantPopup/_btConfirm');
    await player.tap(harvest, thanks);

    const chosen = goods('MallCustom', 0);
    await go('自选礼包', chosen);
    await player.tap(chosen, 'MallCustomPopup/plants/content/0', 'MallCustomPopup/_btConfirm', chosen, thanks);

    await go('随机商店', goods('MallShop', 0));
    await player.tap(goods('MallShop', 0), thanks);
    await player.reads(goods('MallShop', 0), '已售罄');
    await player.tap(goods('MallShop', 1));
    // A plant that the player has, or a new one.
    const offer = await player.page.waitForFunction(() =>
      ['MallPayPlanted/_btBuy', 'MallPayPlant/_btBuy'].find((button) => window.placeOf(button)),
    );
    await player.tap((await offer.jsonValue())!, thanks);
    await player.reads(goods('MallShop', 1), '已售罄');
    await player.tap('ShopEntrance/MallShop/_btRefresh');
    await player.reads('ShopEntrance/MallShop/_left', '4/5');

    await go('钻石商店', goods('MallJewel', 0));
    await player.tap(goods('MallJewel', 0), 'nomalTipWIndow/leftButton', thanks);

    passTime(DAY);
    await player.page.reload();
    await enter();
    await player.reads(monthly, '领取');
    await player.tap(monthly, thanks);
    await player.reads(monthly, '已领取');

    const known = await player.page.evaluate(() => {
      const { diamonds, diamondsOneDrawTicket, userGoldSeed, userCardMap } = window.gg.userMgr.getServerData();
      return { diamonds, diamondsOneDrawTicket, userGoldSeed, goldCoin: window.gg.userMgr.JB, userCardMap };
    });
    const owned = await account();
    const { diamonds, diamondsOneDrawTicket, userGoldSeed, goldCoin, userCardMap } = owned;
    expect(known).toEqual({ diamonds, diamondsOneDrawTicket, userGoldSeed, goldCoin, userCardMap });
    expect(Object.values(owned.secrets.bought)).toEqual([1, 1, 1, 1]);
  },
);
