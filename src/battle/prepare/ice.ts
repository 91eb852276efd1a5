import { type Node, stopTweens, tween } from '#engine';

/** Shows or hides the ice of a cell at once. */
export function drawIce(cell: Node, isFrozen: boolean): void {
  const ice = cell.need('suo');
  stopTweens(ice);
  ice.active = isFrozen;
  ice.scale = 1;
  ice.opacity = 255;
}

/** Lets ice grow over a card, or break off. */
export function freeze(cell: Node, isFrozen: boolean): void {
  const ice = cell.need('suo');
  if (ice.active === isFrozen) return;
  drawIce(cell, true);
  if (isFrozen) {
    ice.scale = 1.3;
    ice.opacity = 0;
    tween(ice).to(0.16, { scale: 0.97, opacity: 255 }, 'sineIn').to(0.1, { scale: 1 }).start();
  } else
    tween(ice)
      .to(0.2, { scale: 1.18, opacity: 0 }, 'sineOut')
      .call(() => drawIce(cell, false))
      .start();
}
