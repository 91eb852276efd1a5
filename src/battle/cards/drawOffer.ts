import type { RandomSource } from '#engine';
import { getRandomIndexByWeight } from '#src/framework/data/random';
import type { BuffRow } from '#src/tables/rows/index';
import type { BuffCardMgr } from './BuffCardMgr';

type Offer = readonly BuffRow[];

/**
 * Draws two blessings by weight. At most one of them is a school's, and not one that the run holds already. Drawn
 * again, both places change if there is enough to choose from; otherwise the offer is smaller or stays.
 */
export function drawOffer(unlocked: Offer, cards: BuffCardMgr, before: Offer, random: RandomSource): Offer {
  const isOfSchool = ({ buffid }: BuffRow): boolean => cards.isRefreshBuff(buffid);
  const candidates = unlocked.filter((row) => !isOfSchool(row) || !cards.getBuff(row.buffid));
  const pairs = candidates.flatMap((first) =>
    candidates.filter((row) => row !== first && !(isOfSchool(first) && isOfSchool(row))).map((row) => [first, row]),
  );
  const isNew = (pair: Offer): boolean =>
    pair.every((row, i) => row !== before[i]) && !pair.every((row) => before.includes(row));
  const fresh = pairs.filter(isNew);
  const best: readonly Offer[] = fresh.length > 0 ? fresh : pairs.length > 0 ? pairs : candidates.map((row) => [row]);
  const weights = best.map((offer) => offer.reduce((product, { weight }) => product * weight, 1));
  return best[getRandomIndexByWeight(weights, random)] ?? [];
}
