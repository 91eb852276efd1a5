import { clamp, type ScrollView } from '#engine';

/** The height of what stands on the stall; it grows with the screen. */
export const STRIP_HEIGHT = 400;
const LARGEST = 1.4;

/** Scales the strip to the screen: on a high one the goods are larger. */
export function fitStrip(strip: ScrollView): void {
  strip.content.scale = clamp(strip.view.height / STRIP_HEIGHT, 1, LARGEST);
  strip.refresh();
}
