import { Button, Layout, type NodeSpec, use } from '#engine';
import { PlantCategories } from '#src/enums/team';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { rarities, schoolPicture } from '#src/ui/kit/cards';
import { boxes, color, rarityColor } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { paper, paragraph } from './infoBox';

const CARD = 58;
const INFO_WIDTH = 224;

const column = (name: string, width: number, place: Partial<NodeSpec>, children: readonly NodeSpec[]): NodeSpec => {
  const layout = use(Layout, { kind: 'column', fit: true, spacingY: 7, padding: { top: 12, bottom: 13 } });
  const { components = [], ...rest } = place;
  return box(name, paper(0), { ...rest, size: [width, 0], active: false, extra: [layout, ...components] }, children);
};

const blessing = (slot: number): NodeSpec =>
  box(
    `_btBuffCard#${slot}$`,
    { ...boxes.row, radius: 14 },
    { size: [CARD, CARD], at: [-CARD / 2 - slot * (CARD + 12), 0], active: false, extra: [use(Button)] },
    [
      icon('buffCard_icon', '', { size: [44, 44], at: [0, 2] }),
      text('biffCard_count', '', { font: 17, outlined: true, at: [0, -26] }),
    ],
  );

/** The blessings of the run, below the scout. */
export const blessingBar: NodeSpec = group(
  'buffCards',
  { size: [INFO_WIDTH, CARD], at: [516, 92], extra: [atEdge({ right: 12 })] },
  [
    group('slots', { at: [INFO_WIDTH / 2, 0] }, [blessing(0), blessing(1)]),
    column('buffCardInfo', INFO_WIDTH, { at: [0, -40], anchor: [0.5, 1] }, [
      text('buffName', '', { font: 21, box: [INFO_WIDTH - 26, 28] }),
      paragraph('content', 17, INFO_WIDTH),
    ]),
  ],
);

const BOND = 42;
const BOND_INFO = 330;
const { Cai, Flower, Ghost, Guo, Ke } = PlantCategories;

const bond = (school: PlantCategories): NodeSpec =>
  group(`_btTrammels#${school}$`, { size: [BOND, BOND + 16], active: false, extra: [use(Button)] }, [
    box(
      'ring',
      { fill: color.dim, fillAlpha: 0.5, radius: BOND / 2, edge: { color: 0xfff3cf, width: 3 } },
      { size: [BOND, BOND], at: [0, 8] },
      [icon('icon', schoolPicture(school), { size: [28, 28] })],
    ),
    box(
      'lv',
      { fill: color.gold, radius: 9, edge: { color: color.white, width: 2 } },
      { size: [20, 18], at: [15, 22] },
      [text('label', '', { font: 13, color: color.white })],
    ),
    progress('progress', { size: [BOND, 10], at: [0, -20], dark: true, tone: 'green' }),
  ]);

/** By rarity, what a card of it brings to its school. */
const rule = (rarity: number, i: number): NodeSpec =>
  group(`${rarity}`, { at: [(i - 1) * 96, 0] }, [
    box(
      'card',
      { fill: rarityColor(rarity), radius: 5, edge: { color: color.white, width: 3 } },
      {
        ...{ size: [24, 30], at: [-22, 0] },
      },
    ),
    text('energy', '', { font: 18, align: 'left', at: [-4, 0] }),
  ]);

/** Tells about a bond; `tellBond` writes on it. Its rules are opened by `_onBtTrammelsRule` of the panel. */
export const bondInfo = (place: Partial<NodeSpec>): NodeSpec =>
  column('trammelsInfo', BOND_INFO, place, [
    group('head', { size: [BOND_INFO - 26, 32] }, [
      text('trammelsName', '', { font: 22, align: 'left', box: [190, 30], at: [13 - BOND_INFO / 2, 0] }),
      text('lv', '', { font: 19, color: color.softInk, align: 'right', at: [104, 0] }),
      symbolButton('_btTrammelsRule$', 'resComm/textures/symbol/question', 'blue', { size: [34, 32], at: [134, 1] }),
    ]),
    progress('progressBar', { size: [BOND_INFO - 30, 24], text: '', tone: 'green' }),
    paragraph('trammelsContent', 17, BOND_INFO),
    group('info', { size: [BOND_INFO - 26, 38], active: false }, rarities.map(rule)),
  ]);

/** The bonds of the schools, in the corner beside the buttons. */
export const bondBar: NodeSpec = group(
  'trammels',
  { size: [140, 122], at: [-562, -292], extra: [atEdge({ left: 8, bottom: 7 })] },
  [
    group(
      'trammelsNode',
      {
        size: [140, 122],
        extra: [use(Layout, { kind: 'grid', columns: 3, spacingX: 5, spacingY: 4, align: 'start' })],
      },
      [Guo, Flower, Ke, Cai, Ghost].map(bond),
    ),
    bondInfo({ at: [BOND_INFO / 2 - 66, 70], anchor: [0.5, 0] }),
  ],
);
