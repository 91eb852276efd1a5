import { Button, Layout, type NodeSpec, use } from '#engine';
import { PlantCategories } from '#src/enums/team';
import { atEdge, box, fill, group, icon, richText, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { rarities, schoolPicture } from '#src/ui/kit/cards';
import { boxes, buttonShade, color, rarityColor, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { besideBoard, paper, paragraph } from './infoBox';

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

/** The position of the blessings' slots: beside the guide's button. */
const BESIDE = [INFO_WIDTH / 2 - 90, 26] as const;

/** The blessings of the run, below the scout. */
export const blessingBar: NodeSpec = group(
  'buffCards',
  { size: [INFO_WIDTH, CARD], at: [516, 92], extra: [atEdge({ right: 12, top: 239 })] },
  [
    group('slots', { at: BESIDE }, [blessing(0), blessing(1)]),
    column('buffCardInfo', INFO_WIDTH, { at: [0, -40], anchor: [0.5, 1] }, [
      text('buffName', '', { font: 21, box: [INFO_WIDTH - 26, 28] }),
      paragraph('content', 17, INFO_WIDTH),
    ]),
  ],
);

/** Size of a bond's ring: large enough for a finger. */
const BOND = 56;
const BOND_GAP = 6;
const { Cai, Flower, Ghost, Guo, Ke } = PlantCategories;

/** The level of a bond. */
const levelBadge = (at: readonly [number, number]): NodeSpec =>
  box('lv', { fill: color.gold, radius: 11, edge: { color: color.white, width: 2 } }, { size: [24, 22], at }, [
    text('label', '', { font: textSize.tiny, edge: buttonShade.orange }),
  ]);

const bond = (school: PlantCategories): NodeSpec =>
  group(`_btTrammels#${school}$`, { size: [BOND, BOND + 18], active: false, extra: [use(Button)] }, [
    box(
      'ring',
      { fill: color.dim, fillAlpha: 0.5, radius: BOND / 2, edge: { color: 0xfff3cf, width: 3 } },
      { size: [BOND, BOND], at: [0, 9] },
      [icon('icon', schoolPicture(school), { size: [38, 38] })],
    ),
    levelBadge([18, 27]),
    progress('progress', { size: [BOND, 11], at: [0, -28], dark: true, tone: 'green' }),
  ]);

/** What a card of each rarity adds to the bond of its school. */
const rule =
  (step: number) =>
  (rarity: number, i: number): NodeSpec =>
    group(`${rarity}`, { at: [(i - 1) * step, 0] }, [
      box(
        'card',
        { fill: rarityColor(rarity), radius: 5, edge: { color: color.white, width: 3 } },
        { size: [22, 28], at: [-25, 0] },
      ),
      text('energy', '', { font: textSize.tiny, align: 'left', at: [-11, 0] }),
    ]);

/** A box that explains a bond; `tellBond` fills it in, and the panel's `_onBtTrammelsRule` opens the rules on it. */
export const bondInfo = (width: number, place: Partial<NodeSpec>): NodeSpec =>
  column('trammelsInfo', width, place, [
    group('head', { size: [width - 26, 32] }, [
      text('trammelsName', '', { font: 22, align: 'left', box: [width - 134, 30], at: [13 - width / 2, 0] }),
      levelBadge([width / 2 - 73, 0]),
      symbolButton('_btTrammelsRule$', 'resComm/textures/symbol/question', 'blue', {
        size: [34, 32],
        at: [width / 2 - 31, 1],
      }),
    ]),
    progress('progressBar', { size: [width - 30, 24], text: '', tone: 'green' }),
    paragraph('trammelsContent', textSize.small, width),
    group('info', { size: [width - 26, 0], active: false, extra: [use(Layout, { kind: 'column', fit: true })] }, [
      richText('how', '更多同系精灵、合成超级精灵、更高品质和星级，都会提升羁绊值', {
        font: 17,
        width: width - 26,
        lineHeight: 22,
        at: [13 - width / 2, 0],
      }),
      group('cards', { size: [width - 26, 38] }, rarities.map(rule((width - 42) / 3))),
    ]),
  ]);

/** The bonds of the schools, in the corner beside the buttons. What is told about them covers no card. */
export const bondBar: NodeSpec = group('trammels', { size: [1280, 720], extra: [fill] }, [
  group(
    'trammelsNode',
    {
      size: [2 * BOND + BOND_GAP, 3 * (BOND + 18 + BOND_GAP)],
      extra: [
        use(Layout, { kind: 'grid', columns: 2, spacingX: BOND_GAP, spacingY: BOND_GAP, align: 'start' }),
        atEdge({ left: 16, bottom: 14 }),
      ],
    },
    [Guo, Flower, Ke, Cai, Ghost].map(bond),
  ),
  bondInfo(228, { anchor: [0.5, 1], components: [besideBoard] }),
]);
