import { clamp } from '../core/math';

/** One direction of a scrolled content: how far it is scrolled, how fast, and how far it can be. */
export interface Glide {
  at: number;
  /** Units a second. */
  speed: number;
  max: number;
}

const FRICTION = 3;
const PULL = 12;
const SLOWEST = 15;

/** Rolls on by `dt` seconds, slower and slower, and comes back from beyond an edge. True while it moves. */
export function rollOn(glide: Glide, elastic: boolean, dt: number): boolean {
  const edge = clamp(glide.at, 0, glide.max);
  const over = glide.at - edge;
  glide.speed *= Math.exp(-(over === 0 ? FRICTION : PULL) * dt);
  glide.at = edge + over * Math.exp(-PULL * dt) + glide.speed * dt;
  if (!elastic) {
    const inside = clamp(glide.at, 0, glide.max);
    if (inside !== glide.at) glide.speed = 0;
    glide.at = inside;
  }
  if (Math.abs(glide.speed) > SLOWEST) return true;
  const rest = clamp(glide.at, 0, glide.max);
  if (Math.abs(glide.at - rest) > 0.5) return true;
  glide.at = rest;
  return false;
}
