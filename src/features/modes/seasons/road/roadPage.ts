import { type BoxStyle, Button, type ComponentSpec, Mask, type NodeSpec, use } from '#engine';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { blueButton, symbolButton } from '#src/ui/kit/buttons';
import { plate } from '#src/ui/kit/cards';
import { list, row, rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { rankedGround, rankedLights } from '#src/ui/kit/rankedGrounds';
import { garden, sunset } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { page } from '#src/ui/kit/windows';
import { arenaCoins } from '../arenaCoins';
import { glow, prizeCell, takenMark } from '../prizeCells';
import { GAP } from './ScoreRoad';

const ROAD = -10;
const VIEW = [190, 120] as const;

/** Cards of the bands by division, from bronze to master. */
const cards = (
  [
    [0xf7e3cf, 0xe0b48a, 0xa8622e],
    [0xf6fafd, 0xcfdbe6, 0x7c93a8],
    [0xfff8dc, 0xffdf8a, 0xe0921e],
    [0xe6f6ff, 0xa6d8fb, 0x2f86d1],
    [0xf6e6ff, 0xcfa4f0, 0x7a3fb8],
  ] as const
).map(
  ([top, bottom, edge]): BoxStyle => ({
    fill: [top, bottom],
    radius: 26,
    edge: { color: edge, width: 6 },
    shadow: boxes.window.shadow,
  }),
);

const mark = (fill: readonly [number, number]): BoxStyle => ({
  fill: [...fill],
  radius: 22,
  edge: { color: color.cream, width: 4 },
});

const grounds = Object.keys(rankedLights).map((id) =>
  group(id, { size: [1280, 720], scale: VIEW[1] / 720, active: false }, rankedGround(Number(id))),
);

const band = row({ size: [196, 560], bare: true }, [
  group('_stand', {}, [
    icon('_division', '', { size: [128, 128], at: [0, 16] }),
    text('_name', '', { font: 25, outlined: true, at: [0, -66] }),
  ]),
  group('_award', {}, [
    plate('_card', cards, { size: [196, 190] }),
    rows('_prizes', { row: prizeCell('row'), gap: -10, at: [0, -4] }),
    group('_map', { at: [0, 10] }, [
      glow('_mapLing', VIEW),
      group('_grounds', { size: VIEW, extra: [use(Mask, { shape: 'rounded', radius: 16 })] }, grounds),
      box('_mapMask', { fill: color.dim, fillAlpha: 0.5, radius: 16 }, { size: VIEW }),
      takenMark('_mapGetOver', VIEW),
      icon('_mapLock', 'resComm/textures/symbol/lock', { size: [46, 46] }),
      text('_mapName', '', { font: 20, at: [0, -78] }),
      group('_btMap$', { size: VIEW, extra: [use(Button, { pressedScale: 1 })] }),
    ]),
  ]),
  plate('_mark', [mark([0xcbb9a0, 0xa08a6a]), mark([0xffe27a, 0xf6a51c])], { size: [96, 46], at: [0, ROAD + 14] }, [
    text('label', '', { font: 23, outlined: true, box: [88, 34] }),
  ]),
]);

const strip = (name: string, style: BoxStyle, height: number): NodeSpec =>
  box(name, style, { size: [1280, height], at: [0, ROAD], extra: [atEdge({ left: 0, right: 0 })] });

const way = (): NodeSpec => {
  const bands = list('_scrollView', { row: band, size: [1280, 560], gap: GAP, horizontal: true, at: [0, -14] });
  const [view] = bands.children!;
  const walked = box(
    '_bar',
    { fill: [0xffe27a, 0xf6a51c], radius: 8 },
    { size: [10, 16], at: [0, ROAD + 14], anchor: [0, 0.5] },
  );
  const walker = box('_spLevel', { ...boxes.pill, fillAlpha: 0.95 }, { size: [112, 40], at: [0, ROAD - 28] }, [
    icon('icon', 'resComm/textures/symbol/sword', { size: [24, 24], at: [-34, 0] }),
    text('_labBarLevel', '', { font: 22, color: color.white, box: [66, 30], at: [14, 0] }),
  ]);
  return {
    ...bands,
    components: [...bands.components!, atEdge({ left: 0, right: 0 })],
    children: [{ ...view!, children: [walked, ...view!.children!, walker] }],
  };
};

/** They stand in the grass and watch who passes. */
const onlookers = (
  [
    ['pear', -500],
    ['broccoli', -404],
    ['strawberry', 86],
    ['juzi', 346],
    ['sunFlower', 440],
  ] as const
).map(([look, x], i) => spirit(look, { at: [x, -350], scale: 0.56, extra: [atEdge({ bottom: 4 + 8 * (i % 2) })] }));

/** The look of every road of scores: `panel` is a `ScoreRoad`. */
export const roadPage = (panel: ComponentSpec): NodeSpec =>
  page('段位奖励', { panel, ground: garden({ light: sunset }) }, [
    strip('verge', { fill: 0xe3bd7c }, 74),
    strip('road', { fill: 0x8a6a45 }, 26),
    ...onlookers,
    way(),
    blueButton('_btAgain$', '重新加载', { font: textSize.normal, active: false }),
    arenaCoins('_labJJGold', { at: [430, 319], extra: [atEdge({ right: 96, top: 18 })] }),
    symbolButton('_btJump$', 'resMainUI/textures/mode/test', 'plain', {
      size: [52, 52],
      at: [590, 320],
      extra: [atEdge({ right: 24, top: 14 })],
    }),
  ]);
