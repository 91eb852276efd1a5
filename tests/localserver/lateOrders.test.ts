import { expect, test } from 'vitest';
import { rechargeRhythm } from '#content/rewards/activities/recharge';
import { rhythms } from '#content/rewards/activities/rhythms';
import { serverTables } from '#content/serverTables';
import type { Account } from '#localserver/accounts/Account';
import { roundOf, seasonAt, weekAt } from '#localserver/calendar';
import { EAwardType } from '#src/enums/EAwardType';
import { GoodsId } from '#src/enums/GoodsId';
import { ERewardTypes } from '#src/enums/rewards';
import { findGoods } from '#src/features/shop/buying/findGoods';
import { rewardsOf } from '#src/features/shop/buying/rewards';
import type { ServerReward } from '#src/framework/data/rewards';
import { summed } from '#src/framework/data/summed';
import { DAY } from '#src/framework/data/TimeUtils';
import { BattleResult } from '#src/network/messages/requests/cup';
import { Desk } from './Desk';

const me = 'me';
const { JEWEL, PASSEXP } = EAwardType;
const [GOLD_PASS, LUXURY_PASS, ARENA_PASS, BOOK, CHEAP_BOOK, TOWER, TRACK] = [301, 302, 304, 10, 234, 214, 213];

async function customer(edit: (account: Account) => void = () => {}) {
  const desk = new Desk();
  const since = desk.now;
  const account = (change?: (account: Account) => void) => desk.change(() => desk.account(me, change));
  await account(edit);
  return {
    desk,
    account,
    roundOf: (rhythm: typeof rechargeRhythm, number: number) => roundOf(number, since, rhythm),
    /**
     * Orders goods: null when they aren't sold, else a function that pays for them and returns what the reply brings.
     */
    order: async (index: number) => {
      const configId = findGoods(serverTables, index)!.options[0]?.configId ?? 0;
      const order = await desk.change(() => desk.ask(me, 'shop/generateOrderV1', { index, configId }));
      const fields = { index, configId, cpOrderNo: order?.indent, sessionKey: '' };
      return order && (async () => rewardsOf((await desk.change(() => desk.ask(me, 'shop/shopBuyV1', fields)))!));
    },
    /** All that has come by mail since the welcome. */
    mailed: async () => (await account()).secrets.mails.slice(1).flatMap(({ rewardInfoBeans }) => rewardInfoBeans),
  };
}

const jewels = (rewardNum: number): ServerReward[] => [
  { rewardType: ERewardTypes.props, detailRewardType: JEWEL, rewardNum },
];

/** Sorts rewards so that they can be compared, and leaves out the levels that a pass brings itself. */
const sorted = (rewards: readonly ServerReward[]): string[] =>
  summed(rewards)
    .filter(({ detailRewardType }) => detailRewardType !== PASSEXP)
    .map((reward) => Object.values(reward).join(' '))
    .sort();

test.each([
  ['a gold pass', GOLD_PASS],
  ['a luxury pass', LUXURY_PASS],
  ['the arena’s gold pass', ARENA_PASS],
  ['the book, with the levels that it brings', BOOK],
  ['the book for a coupon', CHEAP_BOOK],
  ['the tower’s pass', TOWER],
  ['the track of an activity', TRACK],
])(
  '%s that is paid after its end brings what it would have brought, and opens nothing in the next season',
  async (_what, id) => {
    const live = async (isLate: boolean) => {
      const { account, desk, mailed, order, roundOf } = await customer((own) => {
        const { activities, passes } = own.secrets;
        own.pvePassCoupon = 1;
        Object.assign(passes.rooms!, { level: 25, free: { claimed: [1, 2], chosen: {} } });
        passes.adventure!.level = 9;
        passes.tower!.level = 4;
        activities.recharge!.record.score = 50;
      });
      const pay = (await order(id))!;
      const early = isLate ? [] : await pay();
      // Without the activities that reward payments themselves: money counts there whenever it comes.
      await account(({ secrets: { activities } }) => {
        activities.recharge!.record.yuan = 0;
        if (activities.slots) activities.slots.record.earned = 0;
      });
      const ends = { [TOWER]: weekAt(desk.now).end, [TRACK]: roundOf(rechargeRhythm, 1).end };
      desk.now = ends[id] ?? seasonAt(desk.now).end;
      await account();
      const late = isLate ? await pay() : [];
      const { monthlyCardState, pvePassCoupon, secrets } = await account();
      const opened = Object.values(secrets.passes).map(({ level, paid, points }) => [level, paid, points]);
      const hasTrack = !!secrets.activities.recharge?.record.hasTrack;
      return {
        brought: sorted([...early, ...late, ...(await mailed())]),
        next: { opened, hasTrack, pvePassCoupon, book: monthlyCardState.meleeBookPayState },
        talents: secrets.arena.talents,
      };
    };
    const inTime = await live(false);
    expect(await live(true)).toEqual(inTime);
  },
);

test('two late orders of one pass bring it once, and diamonds for the second payment', async () => {
  const { account, desk, mailed, order } = await customer(({ secrets }) => {
    secrets.passes.rooms!.level = 25;
  });
  const [first, second] = [(await order(GOLD_PASS))!, (await order(GOLD_PASS))!];
  desk.now = seasonAt(desk.now).end;
  await first();
  const before = await mailed();
  expect(await second()).toEqual([]);
  expect((await mailed()).slice(before.length)).toEqual(jewels(300));
  expect((await account()).secrets.passes.rooms!.paid).toBe(0);
});

test('many open orders of an expired pass don’t bloat the player’s record', async () => {
  const { account, desk, mailed, order } = await customer(({ secrets }) => {
    secrets.passes.rooms!.level = 60;
  });
  const first = (await order(GOLD_PASS))!;
  for (let i = 0; i < 80; i++) await order(GOLD_PASS);
  const length = async () => JSON.stringify((await account()).secrets.orders).length;
  const before = await length();
  desk.now = seasonAt(desk.now).end;
  expect(await length()).toBeLessThan(2 * before);
  await first();
  expect((await mailed()).length).toBeGreaterThan(5);
});

test.each([
  ['a gold pass after the luxury one', GOLD_PASS, LUXURY_PASS],
  ['a book', BOOK, BOOK],
  ['the card for life', 21, 21],
  ['the level package', 14, 14],
  ['the guide to the trophies', 249, 249],
  ['the raffle’s second track', 1053, 1053],
  ['a pack that pays by the day', 1055, 1055],
])(
  '%s that the player owns by the time it is paid comes as diamonds, and changes nothing else',
  async (_what, id, other) => {
    const { account, mailed, order } = await customer();
    const [pay, payOther] = [(await order(id))!, (await order(other))!];
    await payOther();
    const facts = ({ monthlyCardState, secrets }: Account) => [monthlyCardState, secrets.passes, secrets.cardTimes];
    const before = facts(await account());
    expect(await pay()).toEqual([]);
    expect(await mailed()).toEqual(jewels(findGoods(serverTables, id)!.payNum * 10));
    expect(facts(await account())).toEqual(before);
  },
);

test('a luxury pass that is paid after the gold one upgrades it', async () => {
  const { account, order } = await customer();
  const [gold, luxury] = [(await order(GOLD_PASS))!, (await order(LUXURY_PASS))!];
  expect([(await gold()).length, (await luxury()).length]).toEqual([3, 6]);
  expect((await account()).secrets.passes.rooms!.paid).toBe(2);
});

test('a monthly card that is paid twice lasts twice as long', async () => {
  const { account, desk, order } = await customer();
  const orders = [(await order(GoodsId.normalCard))!, (await order(GoodsId.normalCard))!];
  for (const pay of orders) {
    await pay();
    desk.now += DAY;
  }
  const isOwned = async (days: number) => {
    desk.now += days * DAY;
    return (await account()).monthlyCardState.normalMCState;
  };
  expect([await isOwned(58), await isOwned(1)]).toEqual([1, 0]);
});

test('a monthly card that is paid twice on a day brings that day’s reward once', async () => {
  const { desk, order } = await customer();
  const orders = [(await order(GoodsId.normalCard))!, (await order(GoodsId.normalCard))!];
  const claimed = [];
  for (const pay of orders) {
    await pay();
    claimed.push(
      await desk.change(() => desk.ask(me, 'monthlyCard/getDailyRewardV1', { goodsId: GoodsId.normalCard })),
    );
  }
  expect(claimed).toEqual([expect.anything(), null]);
});

test('a chest that is paid after its round is for sale in the next one', async () => {
  const { desk, order, roundOf } = await customer();
  const [chest] = serverTables.giftPackConfig.filter(({ intraClassId, type }) => type[0] === 13 && intraClassId === 1);
  desk.now = roundOf(rhythms.treasure, 2).begin;
  const pay = (await order(chest!.id))!;
  desk.now = roundOf(rhythms.treasure, 3).begin;
  expect((await pay()).length).toBeGreaterThan(0);
  expect(await order(chest!.id)).not.toBeNull();
});

test('an order that an older server has left open arrives when it is paid', async () => {
  const { account, desk } = await customer(({ secrets }) => {
    secrets.orders = { '1_101_1': 'open' };
  });
  const { diamonds } = await account();
  const pay = () =>
    desk.change(() => desk.ask(me, 'shop/shopBuyV1', { index: 101, cpOrderNo: '1_101_1', sessionKey: '' }));
  expect([await pay(), await pay()].map(Boolean)).toEqual([true, false]);
  expect((await account()).diamonds).toBe(diamonds + 120);
});

test('an adventure that began on an older server counts as paid', async () => {
  const { account, desk } = await customer();
  await desk.change(() => desk.ask(me, 'pve/startBattleV1', {}));
  await account(({ physicalStrengthData, secrets }) => {
    physicalStrengthData.userPhysicalStrength = 0;
    delete (secrets as Partial<typeof secrets>).paidAhead;
  });
  const won = { battleResult: BattleResult.win, plantIds: [] };
  expect(await desk.change(() => desk.ask(me, 'cup/roundSettlementV1', won as never))).not.toBeNull();
});
