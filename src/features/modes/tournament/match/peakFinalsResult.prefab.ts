import { Button, Clip, TouchBlocker, use, WayOut } from '#engine';
import { box, fill, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { clips, endless, move } from '#src/ui/kit/clips';
import { color } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { sadSpirit } from '#src/ui/kit/spirits';
import { dim } from '#src/ui/kit/windows';
import { PeakFinalsResult } from './PeakFinalsResult';

const plates = [
  { fill: [0xffc94a, 0xf48a1d], radius: 30, edge: { color: 0xfff2c9, width: 6 }, lip: { color: 0xb85c10, height: 9 } },
  { fill: [0x9aa7b8, 0x66758a], radius: 30, edge: { color: 0xe6ecf3, width: 6 }, lip: { color: 0x47536a, height: 9 } },
] as const;

const come = new Clip('come', 0.6, {
  tracks: [
    move('dim', 'opacity', [0, 0], [0.25, 255]),
    move('_plate', 'scale', [0, 0.2, 'backOut'], [0.35, 1]),
    move('_win/cup', 'y', [0, 60], [0.2, 60, 'backOut'], [0.55, 190]),
    move('_lost', 'y', [0, -40], [0.2, -40, 'backOut'], [0.55, 100]),
  ],
});

export default group('root', { size: [1280, 720], extra: [fill, use(PeakFinalsResult), clips(come)] }, [
  // Dark enough to read texts and rewards over the cards of the shop.
  dim('dim', { fillAlpha: 0.86 }),
  group('_win', {}, [
    turningRays(1400, { at: [0, 60], opacity: 150 }),
    icon('cup', 'bundle29/textures/peak/trophy', { size: [170, 170], at: [0, 190] }),
  ]),
  group('_lost', { at: [0, 100] }, [
    icon('cloud', 'resComm/textures/scene/cloud', { size: [200, 200], at: [0, 166], opacity: 120 }),
    sadSpirit({ scale: 1.3 }),
  ]),
  plate('_plate', plates, { size: [560, 136], at: [0, 30] }, [
    text('_title', '', { font: 70, edge: 0x6b4a2c, box: [500, 100] }),
  ]),
  text('tip', '点击继续', {
    font: 24,
    outlined: true,
    at: [0, -150],
    extra: [endless(1.4, move('', 'opacity', [0, 255, 'sineInOut'], [0.7, 90, 'sineInOut'], [1.4, 255]))],
  }),
  box(
    '_btGround$',
    { fill: color.white, fillAlpha: 0 },
    { size: [1280, 720], extra: [fill, use(Button, { pressedScale: 1 }), use(TouchBlocker), use(WayOut)] },
  ),
]);
