import { plants } from '#content/battle/plants';
import { adventureRounds } from '#content/modes/rounds';
import { BOSS_SHOP_ROUND } from '#src/enums/run';
import { PlantCategories } from '#src/enums/team';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { chanceOf } from '../chance';
import { groupOf } from '../ladders/groups';
import type { Rival } from '../ladders/Ladder';
import { peopleOf } from '../ladders/people';
import { ladders } from '../ladders/table';
import type { Offer } from './Offer';
import { heatOf, lastDraw, priceOf, RESERVED_FROM, worthOf } from './terms';

const TO_RENT = 60;
const TO_RESERVE = 30;

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
const schools = [Other, Guo, Flower, Ke, Cai, Ghost, Almighty];
/** The levels of 0 to 5, 6 to 10 and 11 to 15 stars. */
const levels = [
  [1, 6],
  [7, 11],
  [12, 16],
] as const;

/**
 * The highest tier that the shop offers in the boss challenge, the only place for rented plants. Those of the next tier
 * come there just for units that have become super: hardly anybody who rents one gets to see it.
 */
const { cardLV: HIGHEST } = adventureRounds[BOSS_SHOP_ROUND - 1]!;

/** Results of `peopleAt`, by day. */
const lenders = new Map<number, readonly Rival[]>();
const DAYS_KEPT = 4;

/** The people of the trophy ladder as the day began, those with the weakest cards first. */
function peopleAt(time: number): readonly Rival[] {
  const day = Math.floor(time / DAY);
  const known = lenders.get(day);
  if (known) return known;
  const groups = ladders.cups.starts.map((start) => groupOf('cups', start, day * DAY));
  const people = groups.flatMap((group) => peopleOf(group, day * DAY)).sort((a, b) => a.cardLevel - b.cardLevel);
  if (lenders.size >= DAYS_KEPT) lenders.delete(lenders.keys().next().value!);
  lenders.set(day, people);
  return people;
}

const FEWEST = 30;

/** Returns the name of somebody on the trophy ladder whose cards are good enough for a plant of this level. */
export function somebody(level: number, time: number, chance: number): string {
  const people = peopleAt(time);
  const first = people.findIndex(({ cardLevel }) => cardLevel >= level);
  const from = first < 0 ? people.length - FEWEST : Math.min(first, people.length - FEWEST);
  return people[from + Math.floor(chance * (people.length - from))]!.name;
}

const pick = <T>(from: readonly T[], chance: number): T => from[Math.floor(chance * from.length)]!;

/** Makes the listing for a place. Schools, rarities and stars are spread out, so that every search finds something. */
function lend(id: string, place: number, stars: readonly [number, number], since: number) {
  const chance = chanceOf(id);
  const ofSchool = plants.filter(({ school, tier }) => school === schools[place % schools.length] && tier <= HIGHEST);
  const ofRarity = ofSchool.filter(({ quality }) => quality === 1 + (Math.floor(place / schools.length) % 3));
  const { id: cardId } = pick(ofRarity.length > 0 ? ofRarity : ofSchool, chance());
  const cardLevel = stars[0] + Math.floor(chance() * (stars[1] - stars[0] + 1));
  const name = somebody(cardLevel, since, chance());
  const leases = Math.floor(40 * chance() * (0.3 + worthOf(cardId, cardLevel)));
  return { id, cardId, cardLevel, cardPrice: priceOf(cardId, cardLevel), name, since, leases };
}

/** What people lend. It changes all the time: each listing ends at its own hour, when somebody has rented the plant. */
export const toRent = (now: number): Offer[] =>
  Array.from({ length: TO_RENT }, (_, place) => {
    const stay = (2 + (place % 5)) * HOUR;
    const shift = (place / TO_RENT) * stay;
    const turn = Math.floor((now + shift) / stay);
    const listing = lend(`rent/${place}/${turn}`, place, levels[place % levels.length]!, turn * stay - shift);
    return { ...listing, isReserved: false, heat: 0 };
  });

/** Plants of people of the ladders that can be reserved: only good ones, and new ones after each draw. */
export const toReserve = (now: number): Offer[] => {
  const begin = lastDraw(now);
  return Array.from({ length: TO_RESERVE }, (_, place) => {
    const listing = lend(`reserve/${place}/${begin}`, place, [RESERVED_FROM, levels[2][1]], begin);
    const heat = heatOf(listing.id, worthOf(listing.cardId, listing.cardLevel), begin, now);
    return { ...listing, isReserved: true, heat };
  });
};
