import { cardConfig } from '#content/battle/plantSheets';
import type { MarketSpan } from '#src/enums/market';
import type { MarketPage } from '#src/network/messages/requests/bossChallengeLease';
import type { Fields } from '#src/network/messages/requests/index';
import type { Offer } from './Offer';

type Query = Fields<'bossChallengeLease/getRentalStoreInfoPage'>;

const ON_PAGE = 10;

/** Ways to sort the offers, in the order of the client's `sortType`, which counts from 1. */
const orders: readonly ((a: Offer, b: Offer) => number)[] = [
  (a, b) => a.cardLevel - b.cardLevel,
  (a, b) => b.cardLevel - a.cardLevel,
  (a, b) => b.since - a.since,
  (a, b) => b.heat - a.heat || b.leases - a.leases,
];

const isIn = (span: MarketSpan | null | undefined, value: number): boolean =>
  !span || (value >= span[0] && value <= span[1]);

const is = (wanted: number | null | undefined, value: number): boolean => wanted == null || wanted === value;

/** Returns one page of the offers that fit the query, sorted as it asks. */
export function pageOf(offers: readonly Offer[], query: Query): MarketPage {
  const found = offers.filter(({ cardId, cardLevel }) => {
    const card = cardConfig.find(({ id }) => id === cardId);
    return (
      !!card &&
      is(query.plantId, cardId) &&
      is(query.groupId, card.type) &&
      is(query.quality, card.quality) &&
      isIn(query.rankRange, card.rank) &&
      isIn(query.starRange, cardLevel - 1)
    );
  });
  const totalPage = Math.max(1, Math.ceil(found.length / ON_PAGE));
  const currentPage = Math.min(totalPage, Math.max(1, Math.floor(query.pageNum) || 1));
  const contentList = found
    .sort(orders[query.sortType - 1])
    .slice((currentPage - 1) * ON_PAGE, currentPage * ON_PAGE)
    .map(({ cardId, cardLevel, cardPrice, heat, id, name }) => ({ id, cardId, cardLevel, cardPrice, name, heat }));
  return { contentList, currentPage, totalPage };
}
