import { type BoxStyle, Button, type ComponentSpec, type NodeSpec, use } from '#engine';
import { atEdge, box, fill, group, icon, type Place, text } from '#src/ui/kit/basic';
import { blueButton, greenButton, redPoint } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { list, row } from '#src/ui/kit/lists';
import { boxes, buttonShade, buttonStyles, cardStyle, color, textSize } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { prizeCell } from '../prizeCells';
import { HERE, MEDAL, STEP } from './PassView';

/** Distance of both tracks from the middle of the way. */
const UP = 122;
/** Size of the page, beside the tabs of the hub. */
const HUB_PAGE = [1090, 720] as const;
/** Height of both tracks together, and of the card beside them. */
const HEIGHT = 470;
/** Width of the tracks, between the card of the pass and the right edge. */
const LIST = 762;
const MIDDLE = 14;

const medal = (fill: readonly [number, number]): BoxStyle => ({
  fill: [...fill],
  radius: 26,
  edge: { color: color.cream, width: 5 },
});

/** Of a step that is ahead, of a reached one, and of the one at which the player stands. */
const medals = [medal([0xcbb9dd, 0x9b86b8]), medal([0xffe27a, 0xf6a51c]), medal([0x9be052, 0x4fa82b])];

const step = row({ size: [STEP, 440], bare: true }, [
  prizeCell('_free', { at: [0, UP], choose: true }),
  plate('_medal', medals, { size: [MEDAL, 52] }, [text('label', '', { font: 24, outlined: true, box: [74, 36] })]),
  prizeCell('_pay', { at: [0, -UP - 4], choose: true }),
]);

const stripe = (name: string, style: BoxStyle, y: number, height: number): NodeSpec =>
  box(name, style, { size: [LIST, height], at: [0, y], extra: [atEdge({ left: 0, right: 0 })] });

const track = (name: string, caption: string, fill: number, y: number): NodeSpec =>
  box(
    name,
    { fill, radius: 14, edge: { color: color.cream, width: 3 } },
    { size: [112, 40], at: [-LIST / 2 + 66, y], extra: [atEdge({ left: 10 })] },
    [text('label', caption, { font: textSize.normal, outlined: true })],
  );

const way = (): NodeSpec => {
  const steps = list('_scrollView', { row: step, size: [LIST, 440], gap: 0, horizontal: true });
  const [view] = steps.children!;
  const walked = box('_bar', { fill: [0xffe27a, 0xf6a51c], radius: 8 }, { size: [10, 16], anchor: [0, 0.5] });
  const here = box(
    '_here',
    { fill: color.green, radius: 19, edge: { color: color.white, width: 3 } },
    { size: [HERE, 38], active: false },
    [text('label', '', { font: 20, edge: buttonShade.green, box: [HERE - 10, 28] })],
  );
  return {
    ...steps,
    // Inside the edges of both tracks.
    components: [...steps.components!, atEdge({ left: 5, right: 5 })],
    children: [{ ...view!, children: [walked, here, ...view!.children!] }],
  };
};

/** What the page of a pass has of its own. */
export interface PassParts {
  /** On the card at the left: what the pass is bought for, and the button that sells it. */
  card: readonly NodeSpec[];
  /** Caption of the level, in place of the short one. */
  level?: string;
  /** In the plate with the level, from its middle. */
  points: readonly NodeSpec[];
  /** How points are earned. */
  note: string;
  paid: string;
  /** Nodes above everything else. */
  more?: readonly NodeSpec[];
}

/** The card of a pass, and the golden one of a book that is bought. */
export const cardStyles = (radius: number): readonly BoxStyle[] => [
  { ...cardStyle(3), radius },
  { ...cardStyle(3), radius, fill: [0xfff3b8, 0xffc848] },
];

/** The parts of a season's pass. */
export const seasonPass: PassParts = {
  card: [
    text('_season', '', { font: textSize.big, at: [0, 202] }),
    text('gift', '豪华黄金版大奖', { font: 21, color: color.softInk, at: [0, -64] }),
    plate(
      '_btWatch$',
      [buttonStyles.yellow, buttonStyles.gray],
      { size: [220, 70], at: [0, -172], extra: [use(Button)] },
      [text('label', '开通', { font: textSize.big, outlined: true, at: [0, 1] })],
    ),
  ],
  points: [text('_labGetProgress', '', { font: 20, color: color.white, at: [-30, 0], box: [220, 30] })],
  note: '*注：每天前三场胜利可获得大量通行证点数',
  paid: '黄金版',
};

/** Both tracks, with the way between them. */
export const passTracks = (paid: string, place: Place): NodeSpec =>
  group('way', { size: [LIST, HEIGHT], ...place }, [
    stripe('freeTrack', { fill: [0xfffdf2, 0xffeec2], radius: 26, edge: { color: color.wood, width: 5 } }, UP, 212),
    stripe('payTrack', { fill: [0xa678dc, 0x6b45a8], radius: 26, edge: { color: 0xf0b429, width: 5 } }, -UP, 212),
    stripe('road', { fill: 0x4a3466, radius: 10, edge: { color: color.cream, width: 4 } }, 0, 28),
    way(),
    track('freeName', '免费版', 0x6cb53a, UP + 112),
    track('payName', paid, 0xe0921e, -UP - 112),
    blueButton('_btAgain$', '重新加载', { font: textSize.normal, active: false }),
  ]);

/** The level, and what it takes to the next one. A `caption` of its own takes more room. */
export const passPoints = (points: readonly NodeSpec[], place: Place, caption?: string): NodeSpec =>
  box('points', boxes.pill, { ...place, size: [540, 52] }, [
    caption
      ? text('caption', caption, { font: textSize.small, color: color.white, at: [-204, 0], box: [106, 28] })
      : text('caption', '等级', { font: textSize.normal, color: color.white, at: [-232, 0] }),
    text('_labLevel', '', { font: 30, color: 0xffe27a, at: [caption ? -128 : -178, 0], box: [caption ? 42 : 60, 40] }),
    ...points,
  ]);

export const takeAll = (place: Place): NodeSpec =>
  group('take', { size: [242, 74], ...place }, [
    greenButton('_btGet$', '一键领取', { size: [242, 74], opacity: 150 }),
    redPoint({ at: [114, 30], active: false }, '_spRedpot'),
  ]);

/** The look of every pass: a page of their hub, whose `panel` is a `PassView`. */
export const passPage = (
  panel: ComponentSpec,
  { card, level, more = [], note, paid, points }: PassParts = seasonPass,
): NodeSpec =>
  group('root', { size: HUB_PAGE, extra: [fill, panel] }, [
    passTracks(paid, { at: [155, MIDDLE], extra: [atEdge({ left: 306, right: 22 })] }),
    plate('_card', cardStyles(26), { size: [282, HEIGHT], at: [-400, MIDDLE], extra: [atEdge({ left: 4 })] }, [
      turningRays(260, { at: [0, 54], opacity: 130 }, 40),
      group('_btCard$', { size: [200, 220], at: [0, 66], extra: [use(Button)] }, [
        icon('_gift', '', { size: [196, 196] }),
      ]),
      ...card,
    ]),
    // Right of the longest title.
    box('_clock', boxes.pill, { size: [420, 42], at: [-310, 319], extra: [atEdge({ left: 68, top: 20 })] }, [
      icon('icon', 'resComm/textures/symbol/clock', { size: [26, 26], at: [-188, 0] }),
      text('_labLeftTime', '', { font: textSize.normal, color: color.white, box: [370, 30], at: [15, 0] }),
    ]),
    text('note', note, {
      font: textSize.normal,
      outlined: true,
      align: 'right',
      at: [440, 319],
      extra: [atEdge({ right: 96, top: 28 })],
    }),
    passPoints(points, { at: [75, -304], extra: [atEdge({ right: 296, bottom: 30 })] }, level),
    takeAll({ at: [424, -304], extra: [atEdge({ right: 24, bottom: 18 })] }),
    ...more,
  ]);
