import { type BoxStyle, Clip, type NodeSpec, Skeleton, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { boxes } from '#src/ui/kit/look';
import { LoopRotation } from '#src/ui/widgets/LoopRotation';

/** Announces that the fight begins. */
export const beginNode: NodeSpec = group(
  'begin',
  {
    active: false,
    at: [0, 30],
    extra: [
      clips(
        new Clip('idle', 1.1, {
          tracks: [
            move(
              'swords',
              'scale',
              [0, 2.6, 'quadIn'],
              [0.22, 0.92, 'sineOut'],
              [0.32, 1],
              [0.85, 1, 'quadIn'],
              [1.1, 1.5],
            ),
            move('swords', 'opacity', [0, 0], [0.14, 255], [0.85, 255], [1.1, 0]),
            move('word', 'scale', [0, 0], [0.18, 0, 'backOut'], [0.42, 1], [0.85, 1, 'quadIn'], [1.1, 1.3]),
            move('word', 'opacity', [0, 255], [0.85, 255], [1.1, 0]),
          ],
        }),
      ),
    ],
  },
  [
    icon('swords', 'resPreLoad/textures/curtain/swords', { size: [230, 230] }),
    text('word', '开战!', { font: 84, outlined: true, at: [0, -6] }),
  ],
);

const PLATE = [600, 128] as const;

const shine = (fill: BoxStyle['fill'], edge: number, lip: number): BoxStyle => ({
  fill,
  radius: 26,
  edge: { color: edge, width: 6 },
  lip: { color: lip, height: 9 },
});

const plate = (name: string, word: string, style: BoxStyle, shade: number): NodeSpec =>
  box(name, style, { size: PLATE, at: [0, 75] }, [text('word', word, { font: 78, edge: shade, box: [560, 110] })]);

/** The plate springs up, then the heroes behind it. */
const entrance = (name: string): Clip =>
  new Clip(name, 0.7, {
    tracks: [
      move('dim', 'opacity', [0, 0], [0.25, 255]),
      move('rays', 'opacity', [0, 0], [0.2, 0], [0.5, name === 'win' ? 130 : 0]),
      move(name, 'scale', [0, 0.2, 'backOut'], [0.3, 1]),
      move(name, 'opacity', [0, 0], [0.1, 255]),
      move('heroes', 'y', [0, 20], [0.2, 20, 'backOut'], [0.55, 138]),
      move('heroes', 'opacity', [0, 0], [0.2, 0], [0.24, 255]),
      move('under', 'scale', [0, 0], [0.3, 0, 'backOut'], [0.6, 1]),
    ],
  });

const hero = (name: string): NodeSpec => ({ name, scale: 1.25, components: [use(Skeleton)] });

/** How a fight ended; `under` stands below the plate. */
export const resultNode = (under: readonly NodeSpec[]): NodeSpec =>
  group(
    'result',
    { size: [1280, 720], active: false, extra: [fill, clips(entrance('lose'), entrance('equal'), entrance('win'))] },
    [
      box('dim', boxes.dim, { size: [1280, 720], extra: [atEdge({ left: -2, right: -2, top: -2, bottom: -2 })] }),
      icon('rays', 'resComm/textures/scene/rays', {
        size: [1900, 1900],
        at: [0, 75],
        tint: 0xffe27a,
        extra: [use(LoopRotation, { speed: 0.15 })],
      }),
      group('heroes', {}, [hero('first'), hero('second')]),
      plate('win', '胜利!', shine([0xffb63b, 0xf48a1d], 0xfff2c9, 0xb85c10), 0x99480b),
      plate('equal', '平局', shine([0x69c7f7, 0x2f93de], 0xe4f6ff, 0x1c67a6), 0x17558a),
      plate('lose', '失败', shine([0x9aa7b8, 0x66758a], 0xe6ecf3, 0x47536a), 0x3b4558),
      group('under', { size: [1280, 720], at: [0, -76], extra: [atEdge({ left: 0, right: 0 })] }, under),
    ],
  );
