import { type BoxStyle, Button, Clip, TouchBlocker, use, WayOut } from '#engine';
import { box, fill, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { clips, endless, move } from '#src/ui/kit/clips';
import { color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { dim } from '#src/ui/kit/windows';
import { PVPResult } from './PVPResult';
import { seriesStrip } from './series';

const PLATE = [620, 128] as const;
const shine = (fill: readonly [number, number], edge: number, lip: number): BoxStyle => ({
  fill: [...fill],
  radius: 30,
  edge: { color: edge, width: 6 },
  lip: { color: lip, height: 9 },
});
/** Plates for the places: gold, silver, bronze, and one for all others. */
const plates = [
  shine([0xffc94a, 0xf48a1d], 0xfff2c9, 0xb85c10),
  shine([0xdfe6ee, 0x8d99aa], 0xffffff, 0x667286),
  shine([0xf3bd97, 0xb9683a], 0xffe9d6, 0x8a4420),
  shine([0x9aa7b8, 0x66758a], 0xe6ecf3, 0x47536a),
];

const come = new Clip('come', 0.7, {
  tracks: [
    move('dim', 'opacity', [0, 0], [0.25, 255]),
    move('_plate', 'scale', [0, 0.2, 'backOut'], [0.35, 1]),
    move('_medal', 'y', [0, 60], [0.2, 60, 'backOut'], [0.5, 186]),
    move('under', 'scale', [0, 0], [0.3, 0, 'backOut'], [0.65, 1]),
    move('_awards', 'opacity', [0, 0], [0.3, 0], [0.65, 255]),
  ],
});

export default group('root', { size: [1280, 720], extra: [fill, use(PVPResult), clips(come)] }, [
  // Dark enough to read texts and rewards over the cards of the shop.
  dim('dim', { fillAlpha: 0.86 }),
  group('_rays', { at: [0, 100] }, [turningRays(1400, { opacity: 150 })]),
  icon('_medal', '', { size: [150, 150], at: [0, 186] }),
  plate('_plate', plates, { size: PLATE, at: [0, 62] }, [
    text('_title', '', { font: 66, edge: 0x6b4a2c, box: [560, 96] }),
  ]),
  group('under', {}, [
    text('_score', '', { font: 44, outlined: true, at: [0, -44] }),
    seriesStrip('_series', { at: [0, -96] }),
  ]),
  text('_tip', '点击继续', {
    font: 24,
    outlined: true,
    at: [0, -290],
    active: false,
    extra: [endless(1.4, move('', 'opacity', [0, 255, 'sineInOut'], [0.7, 90, 'sineInOut'], [1.4, 255]))],
  }),
  box(
    '_btGround',
    { fill: color.white, fillAlpha: 0 },
    {
      size: [1280, 720],
      extra: [fill, use(Button, { pressedScale: 1 }), use(TouchBlocker), use(WayOut)],
    },
  ),
  // Outside `under`, which grows: the count of a reward gets its size as soon as the cell appears. A tap on a reward
  // tells what it is.
  group('_awards', { size: [860, 110], at: [0, -176] }),
]);
