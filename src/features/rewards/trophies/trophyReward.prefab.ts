import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { getFoodPicPath } from '#src/ui/cells/picturePaths';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { list } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { priceButton } from '#src/ui/kit/prices';
import { day, garden, turningRays } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { PayPage } from './PayPage';
import { roadStep } from './roadStep';
import { CARD_PROPS, TrophyReward } from './TrophyReward';

const ROAD = -26;
const CUP = 'resComm/textures/currency/cup';

const strip = (name: string, style: BoxStyle, height: number): NodeSpec =>
  box(name, style, { size: [1280, height], at: [0, ROAD], extra: [atEdge({ left: 0, right: 0 })] });

/** The bar that shows how far the player has come. It scrolls with the road and lies below its steps. */
const walked = group('_progressBar', { at: [0, ROAD] }, [
  box('_bar', { fill: [0xffe27a, 0xf6a51c], radius: 9 }, { size: [10, 18], anchor: [0, 0.5] }),
]);

const walker = group('_spLevel', { at: [0, ROAD] }, [
  spirit('strawberry', {
    at: [0, -14],
    scale: 0.9,
    extra: [endless(1.2, move('', 'angle', [0, -4, 'sineInOut'], [0.6, 4, 'sineInOut'], [1.2, -4]))],
  }),
  box('score', { ...boxes.pill, fillAlpha: 0.92 }, { size: [118, 42], at: [0, -54] }, [
    icon('icon', CUP, { size: [28, 28], at: [-34, 0] }),
    text('_labBarLevel', '', { font: textSize.normal, color: color.white, box: [66, 32], at: [16, 0] }),
  ]),
]);

const road = list('_scrollView', { row: roadStep, size: [1280, 600], gap: 35, horizontal: true });
const [view] = road.children!;
const scrolling: NodeSpec = {
  ...road,
  components: [...road.components!, atEdge({ left: 0, right: 0 })],
  children: [{ ...view!, children: [walked, ...view!.children!, walker] }],
};

const bubbles = [
  [-98, 142],
  [98, 142],
  [-104, -72],
  [104, -72],
] as const;

const bubble = ([x, y]: readonly [number, number], i: number): NodeSpec =>
  box(
    `_btProp#${i}$`,
    { fill: [0xffffff, 0xbfe9ff], fillAlpha: 0.92, radius: 38, edge: { color: color.white, width: 3 } },
    { size: [76, 76], at: [x, y], extra: [use(Button)] },
    [icon('icon', getFoodPicPath(CARD_PROPS[i]!), { size: [50, 50] })],
  );

/** What the advanced guide brings. */
const card = box(
  '_card',
  { fill: [0xa678dc, 0x6b45a8], radius: 28, edge: { color: 0xf0b429, width: 6 }, shadow: boxes.window.shadow },
  { size: [316, 552], at: [-452, -6], active: false, extra: [atEdge({ left: 30 })] },
  [
    turningRays(300, { at: [0, 36], opacity: 120 }, 40),
    text('title', '高级奖杯指南', { font: textSize.big, outlined: true, at: [0, 232] }),
    group('_btPlant$', { size: [150, 160], at: [0, 30], extra: [use(Button)] }, [group('_plant', { at: [0, -66] })]),
    ...bubbles.map(bubble),
    text('hint', '每一步的紫色奖励都归你', { font: 19, color: 0xf3e2ff, box: [280, 28], at: [0, -140] }),
    priceButton('_btBuyGuide$', { size: [220, 72], at: [0, -208] }),
  ],
);

const payPage = group('_payPage', { size: [1280, 720], active: false, extra: [fill, use(PayPage)] }, [
  box(
    '_btClosePayPage',
    { fill: color.dim, fillAlpha: 0.3 },
    { size: [1280, 720], active: false, extra: [fill, use(Button, { pressedScale: 1 })] },
  ),
  group('edge', { size: [760, 150], at: [0, -285], extra: [atEdge({ bottom: 0 })] }, [
    group('_paper', {}, [
      symbolButton('_btPull$', 'resComm/textures/symbol/arrow', 'orange', { size: [84, 52], at: [0, 88], turn: 90 }),
      box('paper', { ...boxes.window, radius: 26 }, { size: [760, 176], at: [0, -14] }),
      box('seal', { ...boxes.title, radius: 40 }, { size: [150, 100], at: [-276, 4] }, [
        text('_labValue', '', { font: 38, outlined: true, at: [0, 14] }),
        text('worth', '超值', { font: 22, outlined: true, at: [0, -24] }),
      ]),
      icon('icon', 'resComm/textures/currency/Jewel', { size: [84, 84], at: [-100, 4] }),
      text('_labRewardNum', '', { font: 36, align: 'left', at: [-44, 4] }),
      priceButton('_btPay$', { size: [210, 74], at: [240, 2] }),
    ]),
  ]),
]);

export default page('奖杯指南', { panel: use(TrophyReward), ground: garden() }, [
  // On high screens the valley between the hills lies below the road.
  box(
    'meadow',
    { fill: day.grass },
    { size: [1280, 334], extra: [atEdge({ left: 0, right: 0, top: '53%', bottom: 0 })] },
  ),
  strip('verge', { fill: 0xe3bd7c }, 94),
  strip('road', { fill: 0xf6dba4 }, 72),
  strip('track', { fill: 0xc99a58 }, 24),
  scrolling,
  card,
  payPage,
  box('clock', boxes.pill, { size: [430, 42], at: [0, 319], extra: [atEdge({ top: 20 })] }, [
    icon('icon', 'resComm/textures/symbol/clock', { size: [28, 28], at: [-190, 0] }),
    text('_endTime', '', { font: textSize.small, color: color.white, box: [360, 30], at: [14, 0], isLively: true }),
    text('_manyReward', '赢得奖杯，领取丰厚奖励', {
      font: textSize.small,
      color: color.white,
      box: [360, 30],
      at: [14, 0],
    }),
  ]),
  group('tools', { size: [120, 52], at: [560, 320], extra: [atEdge({ right: 22, top: 14 })] }, [
    symbolButton('_btJump$', 'resMainUI/textures/mode/test', 'plain', { size: [52, 52], at: [-34, 0] }),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'plain', { size: [52, 52], at: [34, 0] }),
  ]),
]);
