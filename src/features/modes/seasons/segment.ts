import { type BoxStyle, type NodeSpec, use } from '#engine';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { endlessSlow, move } from '#src/ui/kit/clips';
import { boxes, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { SegmentUiCom } from './SegmentUiCom';
import { seriesMarks } from './series';

const MOST_STARS = 5;

const star = (i: number): NodeSpec =>
  group(`star${i}`, { active: false }, [
    icon('off', 'resComm/textures/symbol/starEmpty', { size: [48, 48], tint: 0x8f7fc0 }),
    icon('on', 'resComm/textures/symbol/starFull', { size: [52, 52], active: false }),
  ]);

const floats = endlessSlow(3, move('', 'y', [0, 0, 'sineInOut'], [1.5, 5, 'sineInOut'], [3, 0]));

/** The colours of the divisions, from bronze to master: above, below, and of the lower edge. */
const divisions = [
  [0xe0a06a, 0xb4692f, 0x7a431b],
  [0xb9cad9, 0x7f95aa, 0x566a7c],
  [0xffc94a, 0xf48a1d, 0xb85c10],
  [0x74c4f5, 0x2f8fdb, 0x1c67a6],
  [0xc58ef0, 0x8a4fd0, 0x5c2c94],
] as const;
const bars = divisions.map(([top, bottom]): BoxStyle => ({ fill: [top, bottom] }));
const names = divisions.map(
  ([top, bottom, lip]): BoxStyle => ({ ...boxes.title, fill: [top, bottom], lip: { ...boxes.title.lip, color: lip } }),
);

/** A player's place in a mode with divisions; `getComponent(SegmentUiCom).show(…)`. */
export const segment = (name: string, place: Place & { bar?: number } = {}): NodeSpec => {
  const { bar = -210, ...rest } = place;
  return group(name, { ...rest, extra: [use(SegmentUiCom), ...(rest.extra ?? [])] }, [
    icon('shield', '', { size: [196, 196], extra: [floats] }),
    group(
      'stars',
      {},
      Array.from({ length: MOST_STARS }, (_, i) => star(i)),
    ),
    group('place', { at: [0, bar] }, [
      progress('bar', { size: [400, 40], at: [30, 0], dark: true, looks: bars }),
      text('score', '0', { font: 26, outlined: true, at: [40, 0] }),
      plate('name', names, { size: [112, 56], at: [-184, 0] }, [
        text('divisionName', '', { font: 28, outlined: true, box: [92, 40], at: [0, 1] }),
      ]),
      box(
        'series',
        { fill: [0x8d66d6, 0x6a45b4], radius: 20, edge: { color: 0xfff2c9, width: 4 } },
        { size: [330, 42], at: [0, -52], active: false },
        [
          text('word', '', { font: 20, color: color.white, at: [-62, 0], box: [190, 30] }),
          seriesMarks({ at: [64, 0] }),
        ],
      ),
    ]),
  ]);
};
