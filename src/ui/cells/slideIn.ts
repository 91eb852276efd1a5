import { type Node, stopTweens, tween } from '#engine';
import { fade } from '#src/framework/effects/listEntrance';

const BELOW = -545;

/** Rows of a new list slide in from below, one after the other. With a negative `turn` a row stands still. */
export function slideIn(face: Node, turn: number, seconds = 0.5): void {
  stopTweens(face);
  face.y = turn < 0 ? 0 : BELOW;
  face.opacity = turn < 0 ? 255 : 0;
  if (turn >= 0)
    tween(face)
      .delay(turn * 0.05)
      .to(seconds, { y: 0, opacity: 255 }, fade)
      .start();
}
