import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { list, row } from '#src/ui/kit/lists';
import { boxes, color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';

export const pictures = 'bundleChallenge/textures';
export const STEP = 188;
const HEIGHT = 440;
/** How far the road goes up and down, in pixels. */
const WAVE = 34;
export const heightAt = (place: number): number => Math.round(WAVE * Math.sin(place * 1.15)) - 96;

const STARS = 3;
const stamps = endless(1.6, move('', 'scaleY', [0, 1, 'sineInOut'], [0.8, 1.04, 'sineInOut'], [1.6, 1]));

/** One place of the road. What lies ahead is dark, the next boss stands in the light. */
const place = row({ size: [STEP, HEIGHT], bare: true }, [
  box(
    '_road',
    { fill: [0xf7dfa0, 0xe7c27a], radius: 18, edge: { color: 0xb98a45, width: 5 } },
    { size: [STEP, 40], anchor: [0, 0.5] },
  ),
  group('_stand', {}, [
    group('_light', { at: [0, 76] }, [turningRays(330, { opacity: 190 })]),
    box('_stone', { fill: [0xfff0b8, 0xe9bf63], radius: 26, edge: { color: 0xb98a45, width: 5 } }, { size: [128, 52] }),
    icon('_flag', '', { size: [84, 84], at: [14, 58] }),
    icon('_boss', '', { size: [104, 104], anchor: [0.5, 0], at: [0, 4], extra: [stamps] }),
    group(
      '_stars',
      { at: [0, -46] },
      Array.from({ length: STARS }, (_, i) => icon(`${i}`, '', { size: [34, 34] })),
    ),
    box('_number', { ...boxes.pill, radius: 18 }, { size: [58, 36], at: [0, -8] }, [
      text('label', '', { font: 22, color: color.white, box: [50, 30] }),
    ]),
    redPoint({ at: [34, 12], scale: 1.2 }, '_red'),
    group('_btPlace$', { size: [156, 210], at: [0, 46], extra: [use(Button, { pressedScale: 1 })] }),
  ]),
]);

export const road = (name: string, options: Omit<Parameters<typeof list>[1], 'row' | 'size'>): NodeSpec =>
  list(name, { ...options, row: place, size: [1280, HEIGHT], gap: 0, horizontal: true });
