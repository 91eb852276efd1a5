import { Clip, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { BossArrive } from './BossArrive';

const SECONDS = 1.8;

const arrive = new Clip('arrive', SECONDS, {
  tracks: [
    move('', 'opacity', [0, 0], [0.15, 255], [1.5, 255], [SECONDS, 0]),
    move('band', 'scaleY', [0, 0, 'cubicOut'], [0.25, 1]),
    move('words', 'x', [0, -900, 'cubicOut'], [0.35, -30], [1.4, 30, 'cubicIn'], [SECONDS, 900]),
    move('words/left', 'scale', [0, 0.4, 'backOut'], [0.5, 1]),
    move('words/right', 'scale', [0, 0.4, 'backOut'], [0.5, 1]),
  ],
});

export default group(
  'root',
  { size: [1280, 720], opacity: 0, extra: [fill, use(TouchBlocker), use(BossArrive), clips(arrive)] },
  [
    box(
      'band',
      { fill: [0x5a1020, 0x2a0812], fillAlpha: 0.86 },
      { size: [1280, 190], extra: [atEdge({ left: -2, right: -2 })] },
    ),
    group('words', {}, [
      icon('left', 'resPreLoad/textures/curtain/swords', { size: [120, 120], at: [-260, 0] }),
      text('text', 'BOSS来袭', { font: 84, outlined: true, color: 0xff8a70 }),
      icon('right', 'resPreLoad/textures/curtain/swords', { size: [120, 120], at: [260, 0] }),
    ]),
  ],
);
