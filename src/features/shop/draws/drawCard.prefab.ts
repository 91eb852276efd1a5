import { Button, type NodeSpec, ref, TouchBlocker, use } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { seasonBoxStrip } from '#src/features/collection/season/seasonBoxStrip';
import { currencyBadge } from '#src/ui/kit/badges';
import { atEdge, box, fill, group, icon, richText, text } from '#src/ui/kit/basic';
import { pictureButton, plainButton, redPoint, symbolButton, tabPages, tabs, yellowButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { glow, tintedHill, treePicture } from '#src/ui/kit/lights';
import { boxes, buttonShade, buttonStyles, color, textSize } from '#src/ui/kit/look';
import { badge, counter, progress } from '#src/ui/kit/meters';
import { page } from '#src/ui/kit/windows';
import { DrawCard } from './DrawCard';
import { DrawCardBox } from './DrawCardBox';
import { evening, tree } from './evening';
import { SummonTree } from './SummonTree';

const currencies = 'resComm/textures/currency';
const panel = use(DrawCard, { tree: ref('tree', SummonTree), list: tabPages('diamond', 'seed', 'season') });

const drawButton = (choice: string, caption: string, tone: 'blue' | 'yellow', x: number): NodeSpec =>
  box(`_btDraw#${choice}`, buttonStyles[tone], { size: [270, 72], at: [x, 50], extra: [use(Button)] }, [
    text('caption', caption, { font: 26, align: 'left', at: [-116, 1], edge: buttonShade[tone] }),
    box('price', { fill: color.dim, fillAlpha: 0.28, radius: 18 }, { size: [112, 38], at: [66, 1] }, [
      icon('icon', '', { size: [30, 30], at: [-36, 0] }),
      text('label', '', { font: 22, color: color.white, box: [68, 34], at: [16, 0] }),
    ]),
    ...(choice.endsWith('|10')
      ? [badge('discount', '9折', { font: 19, size: [58, 32], at: [112, 36], angle: -8 })]
      : []),
  ]);

const draws = (name: string, pool: number, more: readonly NodeSpec[] = []): NodeSpec =>
  group(name, {}, [
    drawButton(`${pool}|1`, '召唤1次', 'blue', -146),
    drawButton(`${pool}|10`, '召唤10次', 'yellow', 146),
    ...more,
  ]);

/** Says within how many draws a rare plant is certain. */
const floors = box('_floors', { ...boxes.pill, fill: 0x2a2038, fillAlpha: 0.82 }, { size: [420, 38], at: [0, 116] }, [
  richText('text', '', { font: 18, align: 'center', color: color.white }),
]);

const shelf = group('shelf', { size: [1280, 10], at: [0, -355], extra: [atEdge({ bottom: 0 })] }, [
  tintedHill('ground', 0x2b4c4b, { size: [2600, 220], at: [0, 12] }),
  treePicture('fern', 'sprig', { size: [110, 110], at: [-600, 40], tint: 0x4a6a62 }),
  treePicture('fern', 'sprig', { size: [84, 84], at: [-516, 24], tint: 0x4a6a62, scale: [-1, 1] }),
  group('draws', {}, [
    draws('diamondPage', 1, [floors]),
    draws('seedPage', 2),
    group('seasonPage', {}, [seasonBoxStrip('_season', { hasPreview: false, at: [0, 84] })]),
  ]),
]);

const plates = [
  { fill: 0x4a3a55, radius: 34, edge: { color: 0xfff3cf, width: 3, alpha: 0.7 } },
  { fill: 0xfff3c0, radius: 34, edge: { color: 0xf0b429, width: 4 } },
  { fill: 0x3a3140, radius: 34, edge: { color: 0xfff3cf, width: 3, alpha: 0.3 } },
];

const summonBox = (position: 1 | 2, points: number, picture: number, y: number): NodeSpec =>
  group(`_btBox${position}$`, { size: [76, 76], at: [0, y], extra: [use(Button)] }, [
    glow('shine', 0xffe27a, {
      size: [170, 170],
      extra: [endless(1.6, move('', 'scale', [0, 0.9, 'sineInOut'], [0.8, 1.12, 'sineInOut'], [1.6, 0.9]))],
    }),
    plate('plate', plates, { size: [68, 68] }),
    icon('icon', `resIconPic/award_item/itemaward${picture}`, { size: [46, 46] }),
    icon('check', 'resComm/textures/symbol/check', { size: [40, 40], active: false }),
    redPoint({ at: [26, 24], active: false }),
    text('needed', `/${points}`, { font: 22, outlined: true, align: 'right', at: [-42, 0] }),
    text(`_points${position}`, '0', { font: 22, outlined: true, align: 'right', at: [-80, 0] }),
  ]);

const BAR = { size: [300, 28], angle: 90, at: [0, 20] } as const;

const summonPoints = group(
  '_drawCardBox',
  { size: [150, 400], at: [556, 40], extra: [use(DrawCardBox), atEdge({ right: 10 })] },
  [
    box('_light', { fill: 0xfff3b0, radius: 22 }, { ...BAR, size: [316, 44], opacity: 0 }),
    progress('_progressBar', { ...BAR, tone: 'green', dark: true }),
    summonBox(1, 30, 5, 20),
    summonBox(2, 60, 4, 170),
    text('caption', '召唤值', { font: textSize.small, outlined: true, at: [0, -156] }),
  ],
);

const header = group('header', { size: [340, 60], at: [352, 320], extra: [atEdge({ right: 118, top: 10 })] }, [
  counter('_seed', `${currencies}/Seed`, { size: [162, 40], at: [-89, 0], plus: '_btAddGold$' }),
  currencyBadge('_diamond', CurrencyBadge.Diamond, { at: [89, 0] }),
  currencyBadge('_arenaCoins', CurrencyBadge.pvpGold, { at: [89, 0], active: false }),
]);

const corner = atEdge({ right: 22, top: 10 });

export default page('神树召唤', { panel, ground: evening, close: 'silent' }, [
  group('tree', { size: [1280, 720], extra: [fill, use(SummonTree)] }, [
    ...tree,
    box('word', { ...boxes.title, radius: 26 }, { size: [230, 62], at: [0, 286], opacity: 0 }, [
      text('label', '', { font: 32, edge: buttonShade.orange, box: [200, 48], at: [0, 1] }),
    ]),
    box('flash', { fill: [0xfff6cf, 0xffdf80] }, { size: [1280, 720], opacity: 0, extra: [fill] }),
  ]),
  shelf,
  tabs(
    '_toggleContainer',
    { diamond: '钻石召唤', seed: '种子召唤', season: '赛季宝箱' },
    {
      vertical: true,
      size: [172, 62],
      gap: 12,
      font: textSize.small,
      red: true,
      at: [-534, 84],
      icons: { diamond: `${currencies}/Jewel`, seed: `${currencies}/Seed`, season: `${currencies}/PVPGold` },
      extra: [atEdge({ left: 106 })],
    },
  ),
  summonPoints,
  header,
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'plain', { size: [54, 54], extra: [corner] }),
  plainButton('_btPreview', '卡池', {
    size: [128, 56],
    font: 22,
    icon: 'resMainUI/textures/button/btGba',
    extra: [atEdge({ right: 22, bottom: 22 })],
  }),
  pictureButton('_btFeature$', 'resComm/textures/loadSp/optional3', '概率提升', {
    size: [68, 68],
    at: [554, -222],
    extra: [atEdge({ right: 52, bottom: 112 })],
  }),
  // Above the way back, too: a player who left now would never see what was drawn.
  group('_spBlockInput', { size: [1280, 720], active: false, zIndex: 1, extra: [fill, use(TouchBlocker)] }),
  yellowButton('_btJump$', '跳过', { size: [92, 54], font: 22, active: false, zIndex: 1, extra: [corner] }),
]);
