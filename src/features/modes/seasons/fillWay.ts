import type { Node, ScrollView } from '#engine';

/**
 * Paints the golden part of a way that scrolls, up to the player: `walked` pixels from its beginning. Returns the
 * player's x on the view.
 */
export function fillWay(bar: Node, { offset, view }: ScrollView, walked: number): number {
  const left = -view.width / 2;
  const at = left + offset.x + walked;
  bar.x = left;
  bar.width = Math.min(view.width, Math.max(0, at - left));
  return at;
}
