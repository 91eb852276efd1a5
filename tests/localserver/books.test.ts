import { expect, onTestFinished, test } from 'vitest';
import { BOOK_DAY } from '#content/shop/meleeBook';
import { bossChallengePass } from '#localserver/requests/bossChallengePass';
import { Call } from '#localserver/requests/Call';
import { cup } from '#localserver/requests/cup';
import { levelRank } from '#localserver/requests/levelRank';
import { meleeBook } from '#localserver/requests/meleeBook';
import { pve } from '#localserver/requests/pve';
import { shop } from '#localserver/requests/shop';
import { passOf } from '#localserver/standings/passes';
import { Store } from '#localserver/store';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import { folder } from './client';

const NOON = new Date(2026, 4, 20, 12).getTime();

function newcomer(now = NOON) {
  const store = new Store(folder());
  onTestFinished(() => store.close());
  const call = new Call(store, now, ['1', 'me', '201']);
  call.register();
  const buy = (index: number) => {
    const { indent } = shop['shop/generateOrderV1']!(call, { index, configId: 0 });
    return shop['shop/shopBuyV1']!(call, { index, configId: 0, cpOrderNo: indent, sessionKey: '' });
  };
  /** Plays an adventure with ten victories. */
  const adventure = (asks = true): void => {
    // with full stamina
    call.account.physicalStrengthData.userPhysicalStrength = 30;
    pve['pve/startBattleV1']!(call, {} as never);
    for (let i = 0; i < 10; i++)
      cup['cup/roundSettlementV1']!(call, { battleResult: BattleResult.win, plantIds: [] } as never);
    if (asks) pve['pve/getPveRewardV1']!(call, {} as never);
    cup['cup/settlementV1']!(call, { type: SettlementType.finished } as never);
  };
  return { call, account: call.account, buy, adventure };
}

test('adventures fill the book up to the limit of the day', () => {
  const { call, adventure } = newcomer();
  // whether the client asks for the reward before it takes it, or not
  for (let i = 0; i < 7; i++) adventure(i % 2 > 0);
  const home = meleeBook['meleeBook/homepageV1']!(call, {});
  // 600 points: three levels of 200
  expect(home).toMatchObject({ level: 3, magicCrystalNum: 0, dailyMagicCrystalNum: BOOK_DAY, payState: 0 });
});

test('a book brings each reward once, those of its second track when it is bought', () => {
  const { call, account, buy } = newcomer();
  const { free, pay } = passOf(account, 'adventure');
  const taken = () => free.claimed.length + pay.claimed.length;
  const claim = () => {
    const before = taken();
    const { rewards } = meleeBook['meleeBook/getRewardsV1']!(call, { collectionMethod: 1, rewardId: 0 });
    const kinds = rewards.map(({ detailRewardType, rewardType }) => `${rewardType} ${detailRewardType}`);
    // Equal ones are added up.
    expect(new Set(kinds).size).toBe(rewards.length);
    return taken() - before;
  };
  passOf(account, 'adventure').level = 3;
  expect(claim()).toBe(3);
  expect(claim).toThrow();
  // what it costs with a coupon isn't for everybody
  expect(() => buy(234)).toThrow();
  account.pvePassCoupon = 1;
  expect(buy(234)).toMatchObject({ meleeBookPayState: 1, pvePassCoupon: 0 });
  expect(() => buy(10)).toThrow();
  // the purchase itself has brought two levels
  expect(claim()).toBe(3 + 2 * 2);
  expect(claim).toThrow();
});

test('a boss gives its star once, in the order of the road, and stars fill their book', () => {
  const { call, account } = newcomer();
  const pass = (id: number) => levelRank['levelRank/updateBossStarV1']!(call, { id });
  for (const id of [1002, 1101, 2002, 5, Number.NaN]) expect(() => pass(id)).toThrow();
  for (const id of [1001, 1001, 1101, 1002]) pass(id);
  expect(bossChallengePass['bossChallengePass/homePageV1']!(call, {})).toMatchObject({ bossChallengeStarNum: 3 });
  expect(passOf(account, 'bosses').level).toBe(1);
  const gold = account.goldCoin;
  const claim = (id: number) => levelRank['levelRank/getFirstRewardV1']!(call, { id });
  expect(claim(1001).rewards).toHaveLength(2);
  expect(account.goldCoin).toBeGreaterThan(gold);
  for (const id of [1001, 1003]) expect(() => claim(id)).toThrow();
});
