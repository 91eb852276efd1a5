import { MOTIONS } from '#engine';
import type { Flight } from '#src/battle/units/effects';
import { spiritAnimations } from '#src/battle/units/skeletonAnimations';

/**
 * The motions that all units share, with their seconds: lunge, return, recoil, flight, the flight of a poisoned unit,
 * withering, growing to super, a flight over the field, and one through it.
 */
export const CLIPS = {
  attack_gj: 0.5,
  attack_hl: 0.3,
  zw_zd: 0.35,
  attack_fei: 0.6,
  fly_up: 0.3,
  sw_dl: 0.9,
  plantLevel: 0.57,
  hover: 2.6,
  dash: 3,
} as const;
export type ClipName = keyof typeof CLIPS;

/** Seconds for which cards show what units are given. */
export const GIFTS = 1.8;

/** Seconds that a unit's own animation takes when it is played once. */
export function skeletonLength(animation: string): number {
  const found = spiritAnimations[animation];
  return found ? (found.length ?? MOTIONS[found.motion].length) : 1;
}

/** Seconds in which a unit aims at a plant of the shop, throws its rope, and gets what the rope has caught. */
export const GRAB = { aim: 0.83, rope: 0.35, back: 0.8 } as const;

/** Seconds in which a helper flies onto the field. */
export const VISIT = 0.5;

/** Units slide this far in a second. */
export const SLIDE_SPEED = 600;
export const PLACE_WIDTH = 113;

/** Pixels that a shot flies in a second, and what rushes straight on. */
const SHOT_SPEED = 140 / 0.15;
const RUSH_SPEED = 400 / 0.15;

/** Seconds that a shot flies, at `pace` times the usual speed. Over longer distances shots are a little quicker. */
export function flightLength(distance: number, pace: number, flight: Flight = {}): number {
  const { rate = 1, rushes = false, turns = !rushes } = flight;
  const way = Math.abs(distance);
  const speed = pace * (rushes ? RUSH_SPEED : SHOT_SPEED);
  const seconds = way / (speed + 100 * (Math.floor(way / 140) - 1));
  return ((seconds > 0 ? seconds : 0.15) + (turns ? 0.2 : 0)) * rate;
}
