import { type BoxStyle, Button, Layout, type NodeSpec, use } from '#engine';
import { StarCom_Style } from '../badges/StarComm';
import { LeaderboardItem } from '../cells/LeaderboardItem';
import { RankPodium } from '../cells/RankPodium';
import { CustomSprite } from '../widgets/CustomSprite';
import { headIcon, starLevel } from './badges';
import { box, group, icon, type Place, pictureAt, text, withMore } from './basic';
import { cellStyle, plate, rarities } from './cards';
import { boxes, color, textSize } from './look';

const symbol = (name: string, side: number) => pictureAt(`resComm/textures/symbol/${name}`, side, side);

const grounds: readonly BoxStyle[] = [
  { ...boxes.row, fill: [0xfff1b8, 0xffdb7a], edge: { color: 0xeeb52e, width: 3 } },
  boxes.row,
  { ...boxes.ownRow, lip: { color: 0x37821c, height: 6 } },
  { ...boxes.row, fill: [0xe4f0ff, 0xb9d6f7], edge: { color: 0x7fa9d8, width: 3 } },
  { ...boxes.row, fill: [0xeef7e0, 0xcfe6b0], edge: { color: 0x9dbf72, width: 3 } },
];

const SLOTS = 5;
const SLOT = 62;

const slot = (i: number): NodeSpec =>
  plate(
    `_btPlant#${i}$`,
    [{ ...cellStyle(0), fill: color.sand, edge: { color: 0xe2c07c, width: 3 } }, ...rarities.map(cellStyle)],
    { size: [SLOT, SLOT], at: [(i - SLOTS + 1) * (SLOT + 5), 0], extra: [use(Button)] },
    [
      icon('icon', '', { size: [48, 48], at: [0, 3] }),
      starLevel('star', StarCom_Style.style1, { at: [17, -18], scale: 0.82 }),
    ],
  );

export interface RankRowOptions extends Place {
  size?: readonly [width: number, height: number];
  /** Whether to show the lineup that won the place, in place of how many places were won or lost. */
  plants?: boolean;
  /** How far the plate sticks out beyond the row at both ends. */
  wider?: number;
}

/** One player's line of a leaderboard. `getComponent(LeaderboardItem).init(rank, board)` fills it. */
export function rankRow(options: RankRowOptions = {}): NodeSpec {
  const { extra = [], plants = false, size = plants ? [746, 82] : [620, 76], wider = 0, ...place } = options;
  const scoreWidth = plants ? 142 : 110;
  const [width, height] = size;
  const left = -width / 2;
  const head = height - 20;
  const names = left + 100 + head;
  const room = plants ? 176 : 230;
  return group('row', { ...place, size, extra: [use(LeaderboardItem), ...extra] }, [
    plate('_rankBg', grounds, { size: [width + 2 * wider, height + wider / 4] }),
    icon('_rankIcon', '', {
      size: [52, 52],
      at: [left + 44, 0],
      extra: [use(CustomSprite, { spriteFrame: [1, 2, 3].map((n) => symbol(`medal${n}`, 52)) })],
    }),
    group('_rankNode', { at: [left + 44, 0] }, [text('_rankLabel', '', { font: textSize.big, box: [68, 40] })]),
    headIcon('_headIcon', { side: head, at: [left + 84 + head / 2, 0] }),
    withMore(
      icon('_helper', '', { size: [40, 40], at: [left + 84 + head, 6 - head / 2], active: false }),
      starLevel('star', StarCom_Style.style1, { at: [-15, -7], scale: 0.7 }),
    ),
    text('_nameLabel', '', { align: 'left', box: [room, 32], at: [names, height * 0.2] }),
    group(
      'score',
      {
        size: [32 + scoreWidth, 28],
        anchor: [0, 0.5],
        at: [names, -height * 0.2],
        extra: [use(Layout, { spacingX: 6 })],
      },
      [
        icon('_scoreIcon', '', { size: [26, 26] }),
        text('_cupLabel', '', { font: 22, align: 'left', color: color.softInk, box: [scoreWidth, 28] }),
      ],
    ),
    ...(plants
      ? [
          text('_rowTitle', '', { font: textSize.tiny, color: color.softInk, box: [40, 46], at: [-left - 380, 0] }),
          group(
            'CardList',
            { at: [-left - 48, 0] },
            Array.from({ length: SLOTS }, (_, i) => slot(i)),
          ),
        ]
      : [
          icon('_changeFlag', '', {
            size: [18, 18],
            at: [-left - 74, 0],
            extra: [use(CustomSprite, { spriteFrame: [symbol('rise', 18), symbol('fall', 18)] })],
          }),
          text('_changeLabel', '', { font: textSize.small, align: 'left', box: [32, 26], at: [-left - 60, 0] }),
          text('_more', '', {
            font: textSize.small,
            align: 'left',
            color: color.softInk,
            box: [190, 28],
            at: [names + 116, -height * 0.2],
          }),
        ]),
  ]);
}

/** The player's own line below the list; `init(rank, board, { isOwn: true })` fills it. */
export const ownRankRow = (name: string, options: RankRowOptions = {}): NodeSpec => ({ ...rankRow(options), name });

const step = (fill: readonly [number, number], lip: number): BoxStyle => ({
  fill: [...fill],
  radius: 12,
  lip: { color: lip, height: 6 },
});

/** Width of a name's plate: names stay legible on small podiums, too. */
const NAME = 148;

/** The steps of the podium, from the first place to the third. `aside` moves the name's plate outwards. */
const steps = [
  { x: 0, aside: 0, width: 154, height: 240, style: step([0xffdf7a, 0xf09a1a], 0xb85c10) },
  { x: -143, aside: -6, width: 140, height: 196, style: step([0xdfe6ee, 0x8d99aa], 0x667286) },
  { x: 143, aside: 6, width: 140, height: 172, style: step([0xf3bd97, 0xb9683a], 0x8a4420) },
];

function winner(place: number): NodeSpec {
  const { aside, height, style, width, x } = steps[place - 1]!;
  const top = height / 2;
  return box(`step${place}`, style, { size: [width, height], at: [x, height / 2] }, [
    text('number', String(place), { font: 46, outlined: true, at: [-34, top - 44] }),
    group(`_winner${place}`, { size: [width, height], active: false }, [
      headIcon(`_headIcon${place}`, { side: 58, at: [26, top - 44] }),
      box(`name`, boxes.pill, { size: [NAME, 34], at: [aside, top - 98] }, [
        text(`_nameLabel${place}`, '', { font: textSize.small, color: color.white, box: [NAME - 8, 28] }),
      ]),
      group(
        'score',
        { size: [width, 30], at: [0, top - 138], extra: [use(Layout, { align: 'center', spacingX: 3 })] },
        [
          icon(`_scoreIcon${place}`, '', { size: [28, 28] }),
          text(`_cupLabel${place}`, '', { font: textSize.small, outlined: true }),
        ],
      ),
    ]),
    group(`_plant${place}`, { at: [0, top - 4], scale: place === 1 ? 0.62 : 0.5 }),
    starLevel(`_star${place}`, StarCom_Style.style1, { at: [width / 2 - 22, top + 14] }),
  ]);
}

/**
 * The first three on their steps; `at` is the ground below them. `getComponent(RankPodium).init(ranks, board)` fills
 * it.
 */
export const podium = (name: string, place: Place = {}): NodeSpec =>
  group(name, { size: [430, 240], anchor: [0.5, 0], ...place, extra: [use(RankPodium), ...(place.extra ?? [])] }, [
    winner(2),
    winner(3),
    winner(1),
  ]);
