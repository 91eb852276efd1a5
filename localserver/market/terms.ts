import { plants } from '#content/battle/plants';
import { DAY, HOUR } from '#src/framework/data/TimeUtils';
import { PlantRareType } from '#src/tables/rows/rarities';
import { chanceOf } from '../chance';

export const LEASE = 6 * HOUR;
/** The wait before a player can rent the next plant. */
export const COOLDOWN = HOUR / 6;
/** How long a listing lasts that doesn't renew itself. */
export const LISTED = DAY;
/** How long a listing that renews itself goes on after its owner's last login. */
export const RENEWED = 7 * DAY;

/** The level (ten stars) from which on plants can only be reserved until the first draw. */
export const RESERVED_FROM = 11;
const BEST = 16;

const qualities = new Map(plants.map(({ id, quality }) => [id, quality]));

/** How good a plant is by its rarity and its stars, from 0 to 1. */
export function worthOf(cardId: number, level: number): number {
  const rarity = (qualities.get(cardId) ?? PlantRareType.ordinary) - PlantRareType.ordinary;
  return 0.4 * (rarity / 2) + (0.6 * (level - 1)) / (BEST - 1);
}

/** In diamonds: 10 to 60. */
export const priceOf = (cardId: number, level: number): number => 10 + Math.round(50 * worthOf(cardId, level));

/** What a plant's owner gets for each lease, in diamonds. */
export const incomeOf = (cardId: number, level: number): number => Math.round(priceOf(cardId, level) / 7);

/** Leases that a plant finds in a day. */
export const demandFor = (cardId: number, level: number): number => 1 + 3 * worthOf(cardId, level);

/** The hours of a day's draws, with yesterday's last and tomorrow's first. */
const DRAW_HOURS = [-2, 10, 14, 18, 22, 34];

function drawsAround(time: number): number[] {
  const date = new Date(time);
  const [year, month, day] = [date.getFullYear(), date.getMonth(), date.getDate()];
  return DRAW_HOURS.map((hour) => new Date(year, month, day, hour).getTime());
}

/** When reservations are drawn. */
export const nextDraw = (after: number): number => drawsAround(after).find((time) => time > after)!;
export const lastDraw = (before: number): number => drawsAround(before).findLast((time) => time <= before)!;

/** How many people have reserved a plant by now. The number grows until the draw. */
export function heatOf(listing: string, worth: number, begin: number, now: number): number {
  const all = 3 + 57 * worth * (0.4 + 0.6 * chanceOf(`${listing}/heat`)());
  const passed = now - begin < DAY ? (now - begin) / (nextDraw(begin) - begin) : 1;
  return Math.round(all * (0.3 + 0.7 * Math.min(1, Math.max(0, passed))));
}

/** Whether the player wins a reserved plant. The more people have reserved it, the smaller the chance. */
export const winsDraw = (player: string, listing: string, heat: number): boolean =>
  chanceOf(`${player}/${listing}/draw`)() < 1 / (1 + heat / 15);
