import { Clip, type NodeSpec, TouchBlocker, use } from '#engine';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { boxes, buttonShade, buttonStyles, color } from '#src/ui/kit/look';
import { Versus } from './Versus';

/** Announces the match while its players appear. The shop can be used meanwhile. */
export const roomOpening: NodeSpec = group(
  'opening',
  {
    at: [0, 60],
    active: false,
    extra: [
      clips(
        new Clip('opening', 1.7, {
          tracks: [
            move('rays', 'scale', [0, 0], [0.25, 0, 'backOut'], [0.6, 1], [1.45, 1.06, 'sineIn'], [1.7, 1.5]),
            move('rays', 'angle', [0, 0], [1.7, 26]),
            move('rays', 'opacity', [0, 150], [1.45, 150], [1.7, 0]),
            move('plate', 'scale', [0, 0], [0.2, 0, 'backOut'], [0.5, 1], [1.45, 1, 'sineIn'], [1.7, 1.25]),
            move('plate', 'opacity', [0, 255], [1.45, 255], [1.7, 0]),
          ],
        }),
      ),
    ],
  },
  [
    icon('rays', 'resComm/textures/scene/rays', { size: [760, 760], tint: 0xffe27a }),
    box('plate', boxes.title, { size: [440, 120] }, [
      text('words', '对局开始', { font: 66, edge: buttonShade.orange, box: [390, 96], at: [0, 2] }),
    ]),
  ],
);

const WIDTH = 560;
const CENTER = 304;

/** A player's plate: it comes in from its side, and recoils when the swords meet. */
const plate = (name: string, side: -1 | 1): NodeSpec =>
  box(
    name,
    { ...(side < 0 ? buttonStyles.blue : buttonStyles.red), radius: 30 },
    { size: [WIDTH, 124], at: [side * CENTER, 0] },
    [
      box('plate', { ...buttonStyles.plain, radius: 43 }, { size: [86, 86], at: [side * 208, 3] }),
      icon('talent', '', { size: [64, 64], at: [side * 208, 3] }),
      text('name', '', { font: 44, outlined: true, box: [280, 70], at: [side * 4, 3] }),
    ],
  );

const charge = (name: string, side: -1 | 1) =>
  move(
    name,
    'x',
    [0, side * 1300, 'cubicOut'],
    [0.28, side * CENTER],
    [0.42, side * CENTER, 'quadOut'],
    [0.5, side * (CENTER + 30), 'sineInOut'],
    [0.66, side * CENTER],
    [1.2, side * CENTER, 'cubicIn'],
    [1.4, side * 1300],
  );

/** The scene that shows the two players who are about to fight. */
export const versus: NodeSpec = group(
  'versus',
  {
    size: [1280, 560],
    at: [0, -80],
    active: false,
    extra: [
      atEdge({ left: 0, right: 0, top: 160, bottom: 0 }),
      use(TouchBlocker),
      use(Versus),
      clips(
        new Clip('versus', 1.4, {
          tracks: [
            charge('own', -1),
            charge('other', 1),
            move('band', 'opacity', [0, 0], [0.2, 255], [1.2, 255], [1.4, 0]),
            move('swords', 'scale', [0, 0], [0.24, 0], [0.25, 2.4, 'quadIn'], [0.42, 0.9, 'sineOut'], [0.52, 1]),
            move('swords', 'opacity', [0, 0], [0.24, 0], [0.3, 255], [1.2, 255], [1.36, 0]),
          ],
        }),
      ),
    ],
  },
  [
    // Wider than any screen.
    box('band', { fill: color.dim, fillAlpha: 0.55 }, { size: [2600, 196] }),
    plate('own', -1),
    plate('other', 1),
    icon('swords', 'resPreLoad/textures/curtain/swords', { size: [190, 190] }),
  ],
);
