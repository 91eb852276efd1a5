import type { RichText } from '#engine';

/** Shrinks a text that came out higher than the room there is. */
export function fitText(text: RichText, height: number): void {
  text.node.scale = Math.min(1, height / Math.max(1, text.node.height));
}
