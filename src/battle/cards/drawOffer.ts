import type { RandomSource } from '#engine';
import { getRandomIndexByWeight } from '#src/framework/data/random';
import type { BuffRow } from '#src/tables/rows/index';
import type { BuffCardMgr } from './BuffCardMgr';

type Offer = readonly BuffRow[];

/** An offer that may come up, and how likely it is. */
interface Chance {
  offer: Offer;
  weight: number;
}

/**
 * Draws two blessings by weight, one after the other, but none that the run holds already and can't use twice. At most
 * one of them is a school's. Drawn again, both places change if there is enough to choose from; otherwise the offer is
 * smaller or stays.
 */
export function drawOffer(unlocked: Offer, cards: BuffCardMgr, before: Offer, random: RandomSource): Offer {
  const isOfSchool = ({ buffid }: BuffRow): boolean => cards.isRefreshBuff(buffid);
  const candidates = unlocked.filter((row) => cards.isWorthPicking(row));
  const pairs = candidates.flatMap((first): Chance[] => {
    const others = candidates.filter((row) => row !== first && !(isOfSchool(first) && isOfSchool(row)));
    const all = others.reduce((sum, { weight }) => sum + weight, 0);
    return others.map((second) => ({ offer: [first, second], weight: (first.weight * second.weight) / all }));
  });
  const isNew = ({ offer }: Chance): boolean =>
    offer.every((row, i) => row !== before[i]) && !offer.every((row) => before.includes(row));
  const fresh = pairs.filter(isNew);
  const single = candidates.map((row): Chance => ({ offer: [row], weight: row.weight }));
  const chances = fresh.length > 0 ? fresh : pairs.length > 0 ? pairs : single;
  const drawn = getRandomIndexByWeight(
    chances.map(({ weight }) => weight),
    random,
  );
  return chances[drawn]?.offer ?? [];
}
