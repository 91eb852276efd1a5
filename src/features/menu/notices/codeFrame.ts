import type { NodeSpec } from '#engine';
import { box, icon, type Place } from '#src/ui/kit/basic';
import { boxes } from '#src/ui/kit/look';

const SIDE = 300;

/** A white field for a code that is scanned. */
export const codeFrame = (name: string, { side = SIDE, ...place }: Place & { side?: number } = {}): NodeSpec =>
  box(`${name}Frame`, { ...boxes.field, fill: 0xffffff }, { ...place, size: [side, side] }, [
    icon(name, '', { size: [side - 24, side - 24] }),
  ]);
