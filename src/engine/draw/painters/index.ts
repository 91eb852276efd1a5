import { Skeleton } from '../../motion/Skeleton';
import { Box } from '../../widgets/Box';
import { Digits } from '../../widgets/Digits';
import type { Drawable } from '../../widgets/Drawable';
import { Label } from '../../widgets/Label';
import { Particles } from '../../widgets/Particles';
import { RichText } from '../../widgets/RichText';
import { Sprite } from '../../widgets/Sprite';
import type { Painter, PainterClass, Studio } from '../Painter';
import { BoxPainter } from './BoxPainter';
import { DigitsPainter } from './DigitsPainter';
import { ParticlesPainter } from './ParticlesPainter';
import { SkeletonPainter } from './SkeletonPainter';
import { SpritePainter } from './SpritePainter';
import { TextPainter } from './TextPainter';

const painters = new Map<unknown, PainterClass>([
  [Sprite, SpritePainter],
  [Box, BoxPainter],
  [Label, TextPainter],
  [Digits, DigitsPainter],
  [RichText, TextPainter],
  [Particles, ParticlesPainter],
  [Skeleton, SkeletonPainter],
]);

/** A painter for the drawable's class or the nearest base class that has one. */
export function painterFor(drawable: Drawable, studio: Studio, repaint: () => void): Painter {
  for (let kind: unknown = drawable.constructor; typeof kind === 'function'; kind = Object.getPrototypeOf(kind)) {
    const found = painters.get(kind);
    if (found) return new found(drawable as never, studio, repaint);
  }
  throw new Error(`nothing draws a ${drawable.constructor.name}`);
}
