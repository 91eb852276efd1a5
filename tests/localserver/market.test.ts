import { expect, test } from 'vitest';
import { bosses } from '#content/battle/bosses/index';
import { plants } from '#content/battle/plants';
import { incomeFrom, type Lending, offerOf } from '#localserver/market/Lending';
import { priceOf } from '#localserver/market/terms';
import { ANY_SCHOOL } from '#src/enums/team';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import type { Fields } from '#src/network/messages/requests/index';
import { BossRun } from '#tools/balance/BossRun';
import { Desk } from './Desk';

type Query = Fields<'bossChallengeLease/getRentalStoreInfoPage'>;
const query = (wishes: Partial<Query> = {}): Query => ({ pageNum: 1, sortType: 3, ...wishes });

/** What a player does at the market. It has to be called within a change. */
function customer(desk: Desk, who = 'me') {
  const toRent = (wishes?: Partial<Query>) =>
    desk.ask(who, 'bossChallengeLease/getRentalStoreInfoPage', query(wishes))!.data;
  const toReserve = (wishes?: Partial<Query>) =>
    desk.ask(who, 'bossChallengeLease/getBookStoreInfoPage', query(wishes))!.data;
  type Listing = ReturnType<typeof toRent>['contentList'][number];
  return {
    toRent,
    toReserve,
    login: () => desk.ask(who, 'userInfo/login', { nickName: who, avatar: '' }),
    home: () => desk.ask(who, 'bossChallengeLease/homePageV1', {})!.data,
    rent: ({ cardId, id }: Listing) =>
      desk.ask(who, 'bossChallengeLease/lease', { leaserCardId: cardId, customId: String(id) })?.data,
    reserve: ({ cardId, id }: Listing) =>
      desk.ask(who, 'bossChallengeLease/book', { leaserCardId: cardId, customId: id })?.data,
    list: (cardId: number, automaticRenewal = false) =>
      desk.ask(who, 'bossChallengeLease/listing', { cardId, automaticRenewal })?.data.rentalCardInfo,
    withdraw: (cardId: number) => desk.ask(who, 'bossChallengeLease/delisting', { cardId })?.data.rewards,
    collect: () => desk.ask(who, 'bossChallengeLease/getIncome', {})!.data.rewards!,
    diamonds: () => desk.account(who).diamonds,
    own: (diamonds: number, cardId = 1, level = 1) =>
      desk.account(who, (account) => {
        account.diamonds = diamonds;
        account.userCardMap[cardId] = JSON.stringify({ id: cardId, level, excessCardsNum: 0 });
      }),
  };
}

test('every filter finds a plant, and the offers change from hour to hour', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const { toRent, toReserve } = customer(desk);
    for (let hour = 0; hour < 24; hour += 5, desk.now += 5 * HOUR) {
      const wishes: Partial<Query>[] = [
        ...[0, 1, 2, 3, 4, 5, 99].map((groupId) => ({ groupId })),
        ...[1, 2, 3].map((quality) => ({ quality })),
        ...(
          [
            [1, 3],
            [4, 6],
          ] as const
        ).map((rankRange) => ({ rankRange })),
        ...(
          [
            [0, 5],
            [6, 10],
            [11, 15],
          ] as const
        ).map((starRange) => ({ starRange })),
      ];
      for (const wish of wishes) expect(toRent(wish).contentList.length, JSON.stringify(wish)).toBeGreaterThan(0);
      expect([toRent().totalPage, toReserve().totalPage]).toEqual([6, 3]);
      const stars = toRent({ sortType: 2, starRange: [6, 10] }).contentList.map(({ cardLevel }) => cardLevel - 1);
      expect(stars).toEqual(stars.toSorted((a, b) => b - a));
      expect([Math.min(...stars) >= 6, Math.max(...stars) <= 10]).toEqual([true, true]);
    }
    const seen = (time: number) => {
      desk.now = time;
      return toRent().contentList.map(({ id }) => id);
    };
    const { now } = desk;
    expect(seen(now + HOUR)).not.toEqual(seen(now));
    expect(seen(now)).toEqual(seen(now));
  });
});

test('people lend only plants that the shop against bosses offers, where alone they can be used', async () => {
  const run = new BossRun(new Map(plants.map(({ id }) => [id, 1])), bosses[0]!.id, ANY_SCHOOL, 1);
  const tierOf = (cardId: number): number => plants.find(({ id }) => id === cardId)!.tier;
  const offered = new Set<number>();
  for (let i = 0; i < 200; i++) {
    run.battle.left.refreshShop(true);
    for (const { plantData } of run.battle.left.shopPlants) offered.add(tierOf(plantData!.action));
  }
  run.battle.destroy();
  const desk = new Desk();
  await desk.change(() => {
    const { toRent, toReserve } = customer(desk);
    for (const ask of [toRent, toReserve]) {
      const pages = Array.from({ length: ask().totalPage }, (_, i) => ask({ pageNum: i + 1 }).contentList);
      const tiers = new Set(pages.flat().map(({ cardId }) => tierOf(cardId)));
      expect([...tiers].toSorted()).toEqual([...offered].toSorted());
    }
  });
});

test('a player rents one plant at a time, for six hours, and loses their reservations for it', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const { diamonds, home, own, rent, reserve, toRent, toReserve } = customer(desk);
    const [first, second] = toRent().contentList;
    own(first!.cardPrice - 1);
    expect(rent(first!)).toBeUndefined();
    own(1000);
    const [wished, other] = toReserve().contentList;
    expect(reserve(wished!)).toMatchObject({ userBookedCards: [wished!.id], diamonds: 1000 - wished!.cardPrice });
    expect(reserve(wished!)).toBeUndefined();
    expect(reserve(other!)!.userBookedCards).toHaveLength(2);

    const { canLeaseTime, diamonds: left, userLeaseCardMap } = rent(first!)!;
    expect(left).toBe(1000 - first!.cardPrice);
    expect(Object.keys(userLeaseCardMap)).toEqual([first!.id]);
    expect(home()).toMatchObject({ userBookedCards: [], dailyLeaseCount: 1, canLeaseTime, refunded: 0 });
    expect(diamonds()).toBe(left);
    expect(rent(second!)).toBeUndefined();
    desk.now = canLeaseTime;
    expect(Object.keys(rent(toRent().contentList[1]!)!.userLeaseCardMap)).toHaveLength(1);
    desk.now += 6 * HOUR;
    expect(home().userLeaseCardMap).toEqual({});
    expect(rent(first!)).toBeUndefined();
    expect(diamonds()).toBeLessThan(left);
  });
});

test('reservations are drawn once, popular plants are harder to win, and losers get their diamonds back', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const won: Record<'hot' | 'cool', number> = { hot: 0, cool: 0 };
    for (let i = 0; i < 150; i++) {
      for (const kind of ['hot', 'cool'] as const) {
        const { diamonds, home, own, reserve, toReserve } = customer(desk, `${kind}${i}`);
        own(1000);
        const all = [1, 2, 3].flatMap((pageNum) => toReserve({ sortType: 4, pageNum }).contentList);
        const wished = all.at(kind === 'hot' ? 0 : -1)!;
        reserve(wished);
        const { nextUpdateBookTime } = home();
        const { now } = desk;
        desk.now = nextUpdateBookTime + HOUR;
        const { refunded = 0, userLeaseCardMap } = home();
        const hasWon = Object.keys(userLeaseCardMap!).length === 1;
        if (hasWon) won[kind]++;
        expect(refunded).toBe(hasWon ? 0 : wished.cardPrice);
        expect(home()).toMatchObject({ userBookedCards: [], refunded });
        expect(diamonds()).toBe(1000 - wished.cardPrice + refunded);
        desk.now = now;
      }
    }
    expect(won.cool).toBeGreaterThan(won.hot + 15);
    expect(won.hot).toBeGreaterThan(10);

    const { home, own, reserve, toReserve } = customer(desk);
    own(1000);
    const tries = toReserve()
      .contentList.slice(0, 4)
      .map((listing) => !!reserve(listing));
    expect([...tries, home().dailyCanLeaseBook]).toEqual([true, true, true, false, false]);
    desk.now += DAY;
    expect(home().dailyCanLeaseBook).toBe(true);
  });
});

test('two players rent from each other, and each gets a share of the price', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const players = ['me', 'you'].map((who) => customer(desk, who));
    const [mine, yours] = [plants[0]!.id, plants[1]!.id];
    for (const [i, { list, own }] of players.entries()) {
      own(500, [mine, yours][i], 8);
      expect(list([mine, yours][i]!)).toMatchObject({ state: 1, leaseHolders: [], canDelisting: true });
      expect(list([mine, yours][i]!)).toBeUndefined();
    }
    for (const [i, { diamonds, home, rent, toRent }] of players.entries()) {
      const foreign = [yours, mine][i]!;
      const newest = toRent().contentList[0]!;
      expect(newest).toMatchObject({ cardId: foreign, cardLevel: 8, cardPrice: priceOf(foreign, 8) });
      rent(newest);
      expect(Object.values(home().userLeaseCardMap!)).toMatchObject([{ id: foreign, level: 8 }]);
      expect(diamonds()).toBe(500 - newest.cardPrice);
    }
    for (const { collect, diamonds, home, withdraw } of players) {
      const { lastIncome, rentalCardInfo } = home();
      expect(rentalCardInfo).toMatchObject({ leaseCount: 1, leaseHolders: [{}], canDelisting: false });
      expect(withdraw(rentalCardInfo!.cardId)).toBeUndefined();
      const before = diamonds();
      expect(collect()).toMatchObject([{ rewardNum: lastIncome }]);
      expect([collect(), diamonds()]).toEqual([[], before + lastIncome]);
    }
  });
});

test('a good plant earns some 20 diamonds a day, a poor one little, and the earnings outlast the listing', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const superRare = plants.find(({ quality }) => quality === 3)!.id;
    const daily = (who: string, cardId: number, level: number): number => {
      const { home, list, login, own } = customer(desk, who);
      own(0, cardId, level);
      expect(list(cardId, true)).toMatchObject({ state: level > 10 ? 0 : 1 });
      const { now } = desk;
      for (let day = 0; day < 50; day += 5, desk.now += 5 * DAY) login();
      const { lastIncome, rentalCardInfo } = home();
      expect(rentalCardInfo!.leaseCount).toBeGreaterThan(20);
      desk.now = now;
      return lastIncome / 50;
    };
    const [poor, good] = [daily('poor', plants[0]!.id, 1), daily('good', superRare, 11)];
    expect([poor < 5, good > 14, good < 30]).toEqual([true, true, true]);

    const { collect, home, list, own } = customer(desk);
    own(0, superRare, 11);
    // In a single day perhaps nobody rents the plant.
    list(superRare, true);
    desk.now += 8 * DAY;
    const { lastIncome, rentalCardInfo } = home();
    expect([rentalCardInfo, lastIncome > 0]).toEqual([null, true]);
    list(superRare);
    expect(home().lastIncome).toBe(lastIncome);
    expect(collect()).toMatchObject([{ rewardNum: lastIncome }]);
  });
});

test('a listed plant that is raised is offered with its new stars, and keeps what it has earned', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const { home, list, login, own } = customer(desk, 'owner');
    const cardId = plants[0]!.id;
    own(0, cardId, 5);
    list(cardId, true);
    desk.now += 6 * DAY;
    const { lastIncome, rentalCardInfo } = home();
    expect(lastIncome).toBeGreaterThan(0);
    own(0, cardId, 8);
    login();
    const { leaseCount } = rentalCardInfo!;
    expect(home()).toMatchObject({ lastIncome, rentalCardInfo: { cardStar: 8, leaseCount } });
    const [newest] = customer(desk).toRent({ plantId: cardId }).contentList;
    expect(newest).toMatchObject({ cardLevel: 8, cardPrice: priceOf(cardId, 8) });
  });
});

test('a won reservation lasts six hours from when its player comes, or from the end of a running lease', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const superRare = plants.find(({ quality }) => quality === 3)!.id;
    const owner = customer(desk, 'owner');
    owner.own(0, superRare, 11);
    owner.list(superRare);
    const listing = customer(desk, 'guest').toReserve().contentList[0]!;
    const { nextUpdateBookTime: draw } = owner.home();

    const all = Array.from({ length: 60 }, (_, i) => customer(desk, `guest${i}`));
    for (const guest of all) {
      guest.own(1000);
      guest.reserve(listing);
    }
    desk.now = draw;
    const shares = owner.home().rentalCardInfo!.leaseCount;
    const winners = all.filter((guest) => guest.diamonds() < 1000);
    expect(shares).toBe(winners.length);
    expect(winners.length).toBeGreaterThan(3);

    // The listing is over, and another one stands in its place.
    desk.now += 2 * DAY;
    owner.list(superRare);
    const earned = owner.home().lastIncome;
    const [winner, busy] = winners as [(typeof all)[0], (typeof all)[0]];
    const { userLeaseCardMap, won } = winner.home();
    expect(won).toEqual([{ id: listing.id, cardId: superRare, waits: false }]);
    expect(userLeaseCardMap![listing.id]!.leaseExpirationTime).toBe(desk.now + 6 * HOUR);
    expect(winner.home().won).toEqual(won);
    expect(owner.home().lastIncome).toBe(earned);

    desk.account(`guest${all.indexOf(busy)}`, ({ secrets: { renting } }) => {
      const card = { id: 1, level: 1, leaseExpirationTime: desk.now + HOUR, leaseCount: 1, lessorName: '' };
      renting.lease = { listing: 'other', card };
    });
    expect([Object.keys(busy.home().userLeaseCardMap!), busy.home().won![0]!.waits]).toEqual([['other'], true]);
    desk.now += HOUR;
    expect(busy.home().userLeaseCardMap![listing.id]!.leaseExpirationTime).toBe(desk.now + 6 * HOUR);
    desk.now += 6 * HOUR;
    expect(busy.home()).toMatchObject({ userLeaseCardMap: {}, won: [] });
  });
});

test('a year-old listing is computed only from yesterday on, and ends a week after its owner’s last visit', async () => {
  const desk = new Desk();
  const { now } = desk;
  const [cardId, year] = [plants[0]!.id, now + 365 * DAY];
  const listed: Lending = {
    id: 'old',
    name: '小苗',
    cardId,
    cardLevel: 9,
    since: now,
    renews: true,
    bookings: 0,
    tenants: Array.from({ length: 365 }, (_, day) => ({ name: '访客', since: now + day * DAY })),
    collected: { time: now, tenants: 0 },
  };
  await desk.change(() => desk.store.lendings.put(['1', 'owner', '201'], listed));
  for (desk.now = now; desk.now <= year; desk.now += 5 * HOUR)
    await desk.change(() => {
      desk.store.carryOut(desk.now);
      desk.ask('owner', 'userInfo/login', { nickName: '小苗', avatar: '' });
    });
  const own = (): Lending => desk.store.lendings.get(['1', 'owner', '201'])!;
  const { counted, tenants } = own();
  expect([year - counted!.time < 1.5 * DAY, tenants.length < 3]).toEqual([true, true]);
  expect(offerOf(own(), year)).toEqual(offerOf(listed, year));
  expect(incomeFrom(own(), year)).toBe(incomeFrom(listed, year));
  // Leases that are noted aren't counted again.
  const marked = { ...own(), counted: { ...counted!, people: counted!.people + 10_000 } };
  expect(offerOf(marked, year).leases).toBe(offerOf(listed, year).leases + 10_000);

  await desk.change(() => {
    const { home, login } = customer(desk, 'owner');
    login();
    desk.now += 7 * DAY - 1;
    expect(home().rentalCardInfo).toMatchObject({ cardId });
    desk.now += 1;
    login();
    expect(home().rentalCardInfo).toBeNull();
  });
});
