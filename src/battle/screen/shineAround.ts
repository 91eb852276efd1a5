import { type Node, stopTweens, tween } from '#engine';

/** Lets the light around a talent's picture spread, if it has any: it has the colour of the talent's level. */
export function shineAround(picture: Node): void {
  const glow = picture.child('glow');
  if (!glow) return;
  stopTweens(glow);
  glow.active = true;
  glow.scale = 1;
  glow.opacity = 255;
  tween(glow)
    .to(0.7, { scale: 1.7, opacity: 0 }, 'sineOut')
    .call(() => {
      glow.active = false;
    })
    .start();
}
