import { plants } from '#content/battle/plants';
import { DAY } from '#src/framework/data/TimeUtils';
import { PlantRareType } from '#src/tables/rows/rarities';
import { chanceOf } from '../chance';

export const HOUR = DAY / 24;
export const LEASE = 6 * HOUR;
/** Before the next plant can be rented. */
export const COOLDOWN = HOUR / 6;
/** A listing ends then, or goes on. */
export const LISTED = DAY;
/** It goes on by itself for so long after its owner's last login. */
export const RENEWED = 7 * DAY;

/** Plants with ten stars are reserved first. */
export const RESERVED_FROM = 11;
const BEST = 16;

const qualities = new Map(plants.map(({ id, quality }) => [id, quality]));

/** Rarity and stars of a plant, from 0 to 1. */
export function worthOf(cardId: number, level: number): number {
  const rarity = (qualities.get(cardId) ?? PlantRareType.ordinary) - PlantRareType.ordinary;
  return 0.4 * (rarity / 2) + (0.6 * (level - 1)) / (BEST - 1);
}

/** In diamonds: 10 to 60. */
export const priceOf = (cardId: number, level: number): number => 10 + Math.round(50 * worthOf(cardId, level));

/** What its owner has of each lease. */
export const incomeOf = (cardId: number, level: number): number => Math.round(priceOf(cardId, level) / 7);

/** Leases that a plant finds in a day. */
export const demandFor = (cardId: number, level: number): number => 1 + 3 * worthOf(cardId, level);

/** From the last one of yesterday to the first one of tomorrow. */
const DRAW_HOURS = [-2, 10, 14, 18, 22, 34];

function drawsAround(time: number): number[] {
  const date = new Date(time);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  return DRAW_HOURS.map((hour) => new Date(year, month, day, hour).getTime());
}

/** When reservations are drawn. */
export const nextDraw = (after: number): number => drawsAround(after).find((time) => time > after)!;
export const lastDraw = (before: number): number => drawsAround(before).findLast((time) => time <= before)!;

/** How many have reserved a plant by now, of those who will until the draw. */
export function heatOf(listing: string, worth: number, begin: number, now: number): number {
  const all = 3 + 57 * worth * (0.4 + 0.6 * chanceOf(`${listing}/heat`)());
  const passed = now - begin < DAY ? (now - begin) / (nextDraw(begin) - begin) : 1;
  return Math.round(all * (0.3 + 0.7 * Math.min(1, Math.max(0, passed))));
}

/** The hotter a plant, the harder it is to get. */
export const winsDraw = (player: string, listing: string, heat: number): boolean =>
  chanceOf(`${player}/${listing}/draw`)() < 1 / (1 + heat / 15);
