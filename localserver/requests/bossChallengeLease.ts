import type { Purse, WonPlant } from '#src/network/messages/requests/bossChallengeLease';
import type { Told } from '#src/network/messages/requests/index';
import { canReserve, collect, incomeOf, list, offersFor, ownRecord, rent, reserve, withdraw } from '../market/market';
import { pageOf } from '../market/pages';
import { beginWon } from '../market/Renting';
import { nextDraw } from '../market/terms';
import type { Call } from './Call';
import { type Requests, reads } from './Requests';

/** How many of the plants with the most reservations the client points out. */
const HOTTEST = 5;

const leases = ({ account }: Call): Told<'bossChallengeLease/lease'>['data']['userLeaseCardMap'] => {
  const { lease } = account.secrets.renting;
  return lease ? { [lease.listing]: lease.card } : {};
};

const won = ({ account }: Call): WonPlant[] => {
  const { lease, waiting } = account.secrets.renting;
  return [
    ...(lease?.isWon ? [{ id: lease.listing, cardId: lease.card.id, waits: false }] : []),
    ...waiting.map(({ cardId, id }) => ({ id, cardId, waits: true })),
  ];
};

const reserved = ({ account }: Call): string[] => account.secrets.renting.reserved.map(({ offer }) => offer.id);

function paid({ account }: Call, act: () => void): Purse {
  const before = account.diamonds;
  act();
  return { diamonds: account.diamonds, spent: before - account.diamonds, refunded: account.marketRefunds };
}

/** The market on which players lend each other plants for the boss challenge. */
export const bossChallengeLease: Requests = {
  'bossChallengeLease/homePageV1': reads((call, { unasked }) => {
    const { account, now } = call;
    if (unasked !== true) beginWon(account.secrets.renting, now);
    const { leasesToday, notBefore, reservedToday } = account.secrets.renting;
    return {
      data: {
        userLeaseCardMap: leases(call),
        dailyLeaseCount: leasesToday,
        canLeaseTime: notBefore,
        userBookedCards: reserved(call),
        reservedToday,
        dailyCanLeaseBook: canReserve(call),
        rentalCardInfo: ownRecord(call),
        lastIncome: incomeOf(call),
        nextUpdateBookTime: nextDraw(now),
        refunded: account.marketRefunds,
        won: won(call),
      },
    };
  }),

  'bossChallengeLease/getRentalStoreInfoPage': reads((call, query) => ({
    data: pageOf(offersFor(call, false), query),
  })),

  'bossChallengeLease/getBookStoreInfoPage': reads((call, query) => {
    const offers = offersFor(call, true);
    const hottest = offers.toSorted((a, b) => b.heat - a.heat).slice(0, HOTTEST);
    return { data: pageOf(offers, query), fiveBookIdList: hottest.map(({ id }) => id) };
  }),

  'bossChallengeLease/lease': (call, { customId, leaserCardId }) => {
    const purse = paid(call, () => rent(call, customId, leaserCardId));
    const canLeaseTime = call.account.secrets.renting.notBefore;
    return { data: { ...purse, userLeaseCardMap: leases(call), canLeaseTime } };
  },

  'bossChallengeLease/book': (call, { customId, leaserCardId }) => {
    const purse = paid(call, () => reserve(call, customId, leaserCardId));
    return { data: { ...purse, userBookedCards: reserved(call) } };
  },

  'bossChallengeLease/getIncome': (call) => ({ data: { rewards: collect(call) } }),

  'bossChallengeLease/listing': (call, { automaticRenewal, cardId }) => {
    list(call, cardId, automaticRenewal);
    return { data: { rentalCardInfo: ownRecord(call) } };
  },

  'bossChallengeLease/delisting': (call, { cardId }) => ({ data: { rewards: withdraw(call, cardId) } }),
};
