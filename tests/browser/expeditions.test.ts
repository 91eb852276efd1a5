import { expect } from 'vitest';
import { plants } from '#content/battle/plants';
import type { Secrets } from '#localserver/accounts/Account';
import { toReserve } from '#localserver/market/people';
import { winsDraw } from '#localserver/market/terms';
import { luckIdOf } from '#localserver/services/player';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { MarketListing } from '#src/network/messages/requests/bossChallengeLease';
import { deployment } from '#src/platform/records/deployment';
import { browserTest } from '#tests/kit/browser';
import { openEyes, Player } from '#tools/Player';
import { playerKey } from '#tools/playerKey';
import { asRegular } from '#tools/regular';
import { loseReplies } from './lostReplies';
import { openVeteran } from './veteran';

/** A plant that others want to rent. */
const lent = plants.find(({ from, quality }) => from === 'tree' && quality === 3)!.id;

const owns = {
  diamonds: 1000,
  goldCoin: 1000,
  userExpInfo: { userRating: 9, userExp: 0, needExp: 500 },
  userCardMap: Object.fromEntries(
    plants
      .filter(({ id, quality }) => quality < 3 || id === lent)
      .map(({ id }) => [id, JSON.stringify({ id, level: 10, excessCardsNum: 0 })]),
  ),
};

/** Two boxes that a mission has earned on an earlier layer, and that haven't been claimed yet. */
const booked = [{ rewardType: ERewardTypes.props, detailRewardType: EAwardType.BOX1, rewardNum: 2 }];
const working = { layers: 1, since: new Date().setHours(11, 0), plants: [], booked, rest: {} };
const past = { missions: { byType: { 3: working }, quick: 0 } } as unknown as Secrets;

/** Opens the market directly, without the way over the map of the bosses. */
async function enterMarket(player: Player): Promise<void> {
  await player.sees('MainUI/btnMall');
  await player.page.evaluate(async (panel) => {
    await window.gg.panelRouter.loadAsync(panel);
    await window.gg.panelRouter.showAsync({ panel });
  }, PanelConfigs.GageMarket);
}

/** Turns the pages to a listing, from the first one on, and opens it. */
async function choose(player: Player, id: string): Promise<void> {
  const { page } = player;
  await player.reads('GageMarket/_pageNum', '1/3');
  for (;;) {
    const place = await page.evaluate(
      (wanted) =>
        window
          .findThing('GageMarket/_cells')!
          .children.findIndex((cell) => cell.active && (cell.data as MarketListing).id === wanted),
      id,
    );
    if (place >= 0) return player.tap(`GageMarket/_cells/${place}`);
    const number = await page.evaluate(() => window.textOf('GageMarket/_pageNum'));
    // A button that was clicked just now doesn't answer yet.
    await page.waitForFunction(() => window.findThing('GageMarket/_btRight')?.getComponent('Button')?.enabled);
    await player.tap('GageMarket/_btRight');
    await page.waitForFunction((before) => window.textOf('GageMarket/_pageNum') !== before, number);
  }
}

/** Taps on the ways out until there is only the page behind them. */
const leave = (player: Player, exits: readonly string[], behind: string): Promise<void> =>
  player.go(exits, () => player.page.evaluate((back) => !!window.placeOf(back), behind));

/** Closes the window of the rewards, and those of the plants that were in their boxes. */
async function thank(player: Player, behind: string): Promise<void> {
  await player.sees('commonGotTips/confirm');
  await leave(player, ['commonGotTips/confirm', 'CommonCardDetails/tiaoguo', 'CommonCardDetails/continue'], behind);
}

const known = ({ page }: Player) =>
  page.evaluate(() => {
    const { diamonds, userCardMap, userGoldSeed } = window.gg.userMgr.getServerData();
    return { diamonds, userCardMap, userGoldSeed, goldCoin: window.gg.userMgr.JB };
  });

browserTest(
  'missions earn overnight, and plants are lent, rented and reserved, though every answer is lost once',
  async (open) => {
    const { account, now, passTime, player } = await openVeteran(open, loseReplies, { ...owns, secrets: past });
    const { page } = player;
    const mission = (i: number, part: string) => `Dispatch/content/${i}/${part}`;
    const hurry = () =>
      page.evaluate(() => {
        window.pace = 6;
      });
    const wake = async (after: number) => {
      passTime(after);
      await page.reload();
      await player.sees('MainUI/btnDispatch');
      await hurry();
    };
    const fight = async (i: number) => {
      await player.tap('dispatchSelectPlant/_btStart');
      await player.sees('GameFighting_dispatch/_btClose');
      await leave(player, ['GameFighting_dispatch/_btClose'], mission(i, '_btRaise'));
    };

    await player.sees('MainUI/btnDispatch');
    await hurry();
    await player.tap('MainUI/btnDispatch');
    for (const i of [0, 1]) {
      await player.tap(mission(i, 'btnOpen'));
      for (const plant of [0, 1, 2]) await player.tap(`dispatchSelectPlant/_list/content/${plant}`);
      await fight(i);
      await player.reads(mission(i, '_bar'), '已挂机');
    }
    await player.tap('Dispatch/_btClose');

    await enterMarket(player);
    await player.tap('GageMarket/_cells/0', 'GageChoosePop/_btConfirm');
    await player.tap('GageMarket/_tabs/Subscribe');
    await player.reads('GageMarket/_counterValue', '0/3');
    const me = luckIdOf(playerKey(deployment.debugOpenId));
    const offers = toReserve(now());
    // Their heat rises a little until they are reserved.
    const [won, lost] = [
      offers.find(({ heat, id }) => winsDraw(me, id, heat + 3))!,
      offers.find(({ heat, id }) => !winsDraw(me, id, heat))!,
    ];
    for (const [i, { id }] of [lost, won].entries()) {
      await choose(player, id);
      await player.tap('GageChoosePop/_btConfirm');
      await player.reads('GageMarket/_counterValue', `${i + 1}/3`);
    }
    const paid = (await known(player)).diamonds;

    // The plant that the player has won waits until the rented one has to go back.
    await wake(7 * HOUR);
    await enterMarket(player);
    await player.tap('GageMarket/_tabs/Subscribe');
    await player.reads('GageMarket/_counterValue', '2/3');
    expect((await known(player)).diamonds).toBe(paid + lost.cardPrice);
    await player.tap('GageMarket/_tabs/myHire');
    await player.reads('GageMarket/_lessor', won.name.slice(0, 8));
    // Not earlier: the next visit would tell of an income, but only if somebody had rented the plant by then.
    await player.tap('GageMarket/_tabs/hire', 'GageMarket/_btChooseHire');
    await player.tap('GageChoosePlant/_tabs/superRare', 'GageChoosePlant/_list/content/0');
    await player.tap('GageChoosePlant/_btConfirm', 'GageChoosePlantListing/_btListing');
    await player.reads('GageMarket/_counterValue', '1/1');

    await wake(6 * HOUR);
    await player.tap('MainUI/btnDispatch');
    await player.reads(mission(0, '_bar'), '可领取');
    await player.tap('Dispatch/_btGetAll');
    await thank(player, mission(0, '_btRaise'));
    await player.tap(mission(0, '_btRaise'));
    await fight(0);
    await player.reads(mission(0, '_layer'), '2层');

    await wake(3 * DAY);
    await enterMarket(player);
    await thank(player, 'GageMarket/_btClose');

    const sums = await known(player);
    const { diamonds, goldCoin, secrets, userCardMap, userGoldSeed } = await account();
    expect(sums).toEqual({ diamonds, goldCoin, userCardMap, userGoldSeed });
    expect(Object.values(secrets.missions.byType).map(({ layers }) => layers)).toEqual([2, 1, 1]);
  },
);

browserTest('two players rent plants from each other', async (open) => {
  const { errors, player: first } = await openVeteran(open, undefined, owns);
  const { page } = await open({
    path: `${first.page.url()}?player=second`,
    before: async (page) => {
      await page.addInitScript(openEyes);
      await asRegular(page);
    },
  });
  const players = [first, new Player(page)];
  for (const player of players) {
    await enterMarket(player);
    await player.tap('GageMarket/_tabs/hire', 'GageMarket/_btChooseHire', 'GageChoosePlant/_list/content/0');
    await player.tap('GageChoosePlant/_btConfirm', 'GageChoosePlantListing/_btListing');
    await player.reads('GageMarket/_counterValue', '1/1');
  }
  for (const player of players) {
    await player.tap('GageMarket/_tabs/Borrow');
    // The other player's listing is among the newest, which are shown first. Ids of invented players' listings begin
    // with `rent`.
    const place = await player.page.waitForFunction(() => {
      const cells = window.findThing('GageMarket/_cells')?.children ?? [];
      const found = cells.findIndex(({ active, data }) => active && !/^rent/.test(String((data as MarketListing).id)));
      return found < 0 ? null : String(found);
    });
    await player.tap(`GageMarket/_cells/${await place.jsonValue()}`);
    await player.tap('GageChoosePop/_btConfirm');
    // The first player owns this plant with as many stars, and is asked once more.
    if (player === first) await player.tap('nomalTipWIndow/leftButton');
    await player.tap('GageMarket/_tabs/myHire');
    await player.reads('GageMarket/_leaseTime', '05:');
  }
  for (const player of players) {
    await player.tap('GageMarket/_btClose');
    await enterMarket(player);
    // The player's share of the lease.
    await thank(player, 'GageMarket/_btClose');
    await player.tap('GageMarket/_tabs/hire');
    await player.reads('GageMarket/_holders', '正在租用该精灵的玩家');
  }
  expect(errors).toEqual([]);
});
